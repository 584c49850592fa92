import { waitFor } from '@testing-library/react';
import { delay } from '@/domain/time/time';
import type { PageViewInputs } from '@/platform/pen/pointCanvas';
import { keep } from '@/platform/pen/store/keeping';
import { pointsIn, type StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { writingOf } from '@/platform/pen/store/testWriting';
import { PageDrawing } from './pageDrawing';

/** A page view that shows the 20 points on page 1203, and what it tells of a replay. */
async function openPage() {
  await keep([writingOf(1, 20), writingOf(100, 3, { pi: 1204 })]);
  const drawn: StrokeRecord[] = [];
  const onPlayChange = jest.fn();
  const page = (pageId: number) =>
    ({ pageInfo: { userId: 'child', pageId, pageTypeInt: 5 }, onPlayChange }) as unknown as PageViewInputs;
  const drawing = new PageDrawing(page(1203));
  drawing.update(page(1203));
  drawing.drawOn({ clear: () => void drawn.splice(0), draw: (records) => void drawn.push(...records) });
  const shows = (points: number) => waitFor(() => expect(pointsIn(drawn)).toBe(points));
  await shows(20);
  return { drawing, onPlayChange, shows, turnTo: (pageId: number) => drawing.update(page(pageId)) };
}

test('a page that is turned just after the press is not replayed on the next one', async () => {
  const { drawing, onPlayChange, shows, turnTo } = await openPage();
  const pressed = drawing.playBack(1, false);
  turnTo(1204);
  await pressed;
  await shows(3);
  expect(onPlayChange).not.toHaveBeenCalled();
});

test('two quick presses begin one replay, which a pause stops', async () => {
  const { drawing, onPlayChange } = await openPage();
  await Promise.all([drawing.playBack(5, false), drawing.playBack(5, false)]);
  await drawing.playBack(5, true);
  await delay(200);
  expect(onPlayChange).not.toHaveBeenCalledWith(false, 20, 20);
});
