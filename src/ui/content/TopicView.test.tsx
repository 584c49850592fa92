/*
 * Renders `TopicView` into a DOM along each of its ways, text, pictures only and no question, and
 * checks the arithmetic of `topicPictureSize` by itself.
 */
import { act, render, screen, waitFor } from '@testing-library/react';
import * as images from '@/platform/media/imageSize';
import { topicPictureSize } from './TopicImgView';
import { TopicView } from './TopicView';

/**
 * Has an `&` on purpose, since that is written `&amp;` in HTML and must come out decoded.
 */
const address = 'https://host/a.png?x=1&y=2';

test('shows a text with its formulas, and nothing in it acts', async () => {
  const { container } = render(
    <TopicView
      maxWidth={300}
      html={`<p>求 $\\sqrt{2}$ 的值<script>alert(1)</script><img src="${address}" onerror="x()"></p>`}
    />,
  );
  expect(container.textContent).toContain('的值');
  expect(container.querySelector('script, [onerror]')).toBeNull();
  expect(container.querySelector('img')?.getAttribute('src')).toBe(address);
  // The formula may be set after the first render, hence the wait.
  await waitFor(() => expect(screen.getByRole('math').querySelector('.sqrt')).toBeTruthy());
});

// Without text the pictures are measured in an effect. The async `act` lets that promise settle
// first; then 25% of 800 gives the 200 looked for.
test('sizes the pictures of a question without text by what they measure', async () => {
  const size = jest.spyOn(images, 'imageSize').mockResolvedValue({ width: 800, height: 400 });
  const html = `<p><img src="${address.replace('&', '&amp;')}"/></p>`;
  const { container } = await act(async () => render(<TopicView maxWidth={300} zoomScale={25} html={html} />));
  expect(container.querySelector('[style*="width: 200px"]')).toBeTruthy();
  expect(size).toHaveBeenCalledWith(address);
});

test('shows the placeholder only where there is no question', async () => {
  const { container, rerender } = render(<TopicView maxWidth={300} placeholder="无" />);
  expect(container.textContent).toBe('无');
  // An empty string is a question without content, so the placeholder has to go.
  await act(async () => rerender(<TopicView maxWidth={300} placeholder="无" html="" />));
  expect(container.textContent).toBe('');
});

test.each([
  [{ zoomScale: 50 }, { width: 400, height: 200 }],
  [
    { zoomScale: 50, showFullImage: true },
    { width: 300, height: 150 },
  ],
  [{ uri: 'unknown' }, { width: 0, height: 0 }],
])('a picture of 800 by 400 with %p measures %p', (props, size) => {
  const totalImgInfo = { a: { width: 800, height: 400 } };
  // `props` comes last so that a row can replace `uri`. Half of 800 is 400, which `showFullImage`
  // cuts to 300, and the height follows to 150.
  expect(topicPictureSize({ uri: 'a', totalImgInfo, maxWidth: 300, ...props })).toEqual(size);
});
