/*
 * Puts an array in the place of a surface and checks that reading, replaying, clearing and live
 * writing don't spoil each other when they overlap. Each test opens a page of its own writer and
 * waits until its 20 points are drawn. Those that need the store's news also call start, and call
 * what it gave them at the end.
 */
import { waitFor } from '@testing-library/react';
import { delay } from '@/domain/time/time';
import type { PageViewInputs } from '@/platform/pen/pointCanvas';
import { store } from '@/platform/pen/store/inbox';
import { keep } from '@/platform/pen/store/keeping';
import { written } from '@/platform/pen/store/news';
import { clearPoints } from '@/platform/pen/store/pointStore';
import { pointsIn, type StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { fromSchool, writingOf } from '@/platform/pen/store/testWriting';
import { PageDrawing } from './pageDrawing';

/**
 * A new writer and pen for each call, so that nothing kept by an earlier test shows up.
 */
let count = 0;

/** A page view that shows the 20 points on page 1203, and what it tells of a replay. */
async function openPage() {
  const owner = `child ${++count}`;
  const own = { owner, mac: `pen ${count}` };
  await keep([writingOf(1, 20, own), writingOf(100, 3, { ...own, pi: 1204 })]);
  const drawn: StrokeRecord[] = [];
  const onPlayChange = jest.fn();
  // There is neither a download address nor a token, so download returns at once and only the
  // store feeds the page.
  const page = (pageId: number) =>
    ({ pageInfo: { userId: owner, pageId, pageTypeInt: 5 }, onPlayChange }) as unknown as PageViewInputs;
  const drawing = new PageDrawing(page(1203));
  // The constructor only keeps the inputs; update is what sets the page and begins to read it, and
  // drawOn then waits for that reading.
  drawing.update(page(1203));
  const surface = {
    clear: () => void drawn.splice(0),
    draw: (records: readonly StrokeRecord[]) => void drawn.push(...records),
  };
  drawing.drawOn(surface);
  const shows = (points: number) => waitFor(() => expect(pointsIn(drawn)).toBe(points));
  await shows(20);
  return { own, drawing, surface, onPlayChange, shows, turnTo: (pageId: number) => drawing.update(page(pageId)) };
}

test('a page that is turned just after the press is not replayed on the next one', async () => {
  const { drawing, onPlayChange, shows, turnTo } = await openPage();
  // Not awaited: playBack is still reading when the page is turned, sees another page afterwards
  // and makes no replay.
  const pressed = drawing.playBack(1, false);
  turnTo(1204);
  await pressed;
  await shows(3);
  expect(onPlayChange).not.toHaveBeenCalled();
});

test('two quick presses begin one replay, which a pause stops', async () => {
  const { drawing, onPlayChange } = await openPage();
  // Both presses read, but the later one finds the replay of the first, and play asks for no
  // second frame while one is due.
  await Promise.all([drawing.playBack(5, false), drawing.playBack(5, false)]);
  await drawing.playBack(5, true);
  // At 5 milliseconds a point the 20 points take about 100, so a replay still running would have
  // told its end by now.
  await delay(200);
  expect(onPlayChange).not.toHaveBeenCalledWith(false, 20, 20);
});

test('strokes that arrive while their page is being redrawn are drawn once', async () => {
  const { own, drawing, surface, shows } = await openPage();
  const stop = drawing.start();
  // Not awaited, so that the new surface is drawn while the strokes are on their way; 20 and 5
  // points make 25.
  const stored = store([fromSchool(50, 5, own)]);
  drawing.drawOn(surface);
  await stored;
  await shows(25);
  stop();
});

test('what another window has stored is not drawn if it tells of it only after the page was cleared', async () => {
  const { own, drawing, shows } = await openPage();
  const stop = drawing.start();
  const late = writingOf(50, 5, own);
  await keep([late]);
  await clearPoints([late], true);
  // The points 50 to 54 are heard of after their clear and must count as seen; only the three from
  // 60 on remain.
  written.emit([late]);
  written.emit([fromSchool(60, 3, own)]);
  await shows(3);
  stop();
});
