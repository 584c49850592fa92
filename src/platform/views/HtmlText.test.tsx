/*
 * Renders one formula twice, first with a failing `katex` import and then with a working one, to
 * show that the raw text appears meanwhile and that a failed load doesn't last.
 */
import { render, screen } from '@testing-library/react';
import { HtmlText } from './HtmlText.web';

/**
 * Jest lifts `jest.mock` above the other code and lets its factory use outer variables only if
 * their names begin with "mock".
 */
let mockIsOffline = true;
jest.mock('katex', () => {
  if (mockIsOffline) throw new Error('Loading failed');
  return jest.requireActual<object>('katex');
});

test('a formula can be read without its engine, and is set as soon as that can be had', async () => {
  const show = () => render(<HtmlText html="已知 $x^2=4$" width={300} maxHeight={300} />);
  const { unmount } = show();
  expect(screen.getByText('x^2=4').style.opacity).toBe('0');
  await screen.findByText(
    (_, element) => element?.textContent === 'x^2=4' && getComputedStyle(element).opacity === '1',
  );
  unmount();
  mockIsOffline = false;
  show();
  expect((await screen.findByRole('math')).textContent).toContain('x2=4');
});
