/*
 * Checks the size a page gets in a room and the scroll offset to a line on it.
 */
import { layOutPage, scrollToLine } from './pageLayout';

const a4 = { width: 2480, height: 3508 };
const room = { width: 360, height: 500 };

test('a page is as wide as its room, or as high when it is fitted', () => {
  const wide = layOutPage(a4, room, false);
  // 3508 / 2480 × 360 is about 509, above the room's 500; fitting turns this round to 2480 / 3508
  // × 500, about 353.
  expect([wide.isTooTall, wide.width, Math.round(wide.height)]).toEqual([true, 360, 509]);
  const fitted = layOutPage(a4, room, true);
  expect([fitted.isTooTall, Math.round(fitted.width), fitted.height]).toEqual([true, 353, 500]);
  expect(fitted.scale).toBeCloseTo(fitted.width / a4.width);
  expect(layOutPage({ width: 3508, height: 2480 }, room, true).width).toBe(360);
  expect(layOutPage({}, room, true)).toEqual({ width: 360, height: 0, isTooTall: false, scale: 1 });
});

test.each([
  [150, 1000, 600, 0],
  [200, 1000, 600, 600],
  [151, 2000, 800, 800],
])('a line at %d mm of a page %d high on a screen of %d scrolls by %d', (y, shown, screen, offset) => {
  expect(scrollToLine(y, a4.height, shown, screen)).toBe(offset);
});
