/*
 * Checks how a comment is set in its box while it is typed, and how a saved one is laid out in the
 * view. The first table calls `textWidthCal` directly in page pixels; the next tests draw a
 * comment and type into it through `withText`. The last table scales saved marks by 0.2 against a
 * right edge at 400.
 */
import { canvasDataOf } from './canvasData';
import { layOutComment, textWidthCal } from './comment';
import { withText } from './drawing';
import { boxOf, drawn } from './testBoxes';
import { Tool } from './tools';

/** 400 by 200 page pixels, 100 from the page's corner. */
const box = boxOf();
/**
 * Each such letter is one unit wide, so at size 26 ten of them fill a line; a full last line of
 * several adds another, which makes 20 letters three lines.
 */
const han = (letters: number) => '好'.repeat(letters);

// prettier-ignore
test.each([
  ['a hint',                      { x: 422, y: 150 }, '',                       26, [422, 150, 78, 26]],
  ['a line moved off the edge',   { x: 422, y: 150 }, han(10),                  26, [240, 150, 260, 26]],
  ['three lines moved off both',  { x: 422, y: 290 }, han(20),                  26, [240, 222, 260, 78]],
  ['a line more for a comma',     { x: 110, y: 110 }, `${han(10)}，${han(8)}`,  26, [110, 110, 260, 78]],
  ['fewer lines of latin letters', { x: 110, y: 110 }, 'Watch the tense: went, not goed.', 26, [110, 110, 260, 52]],
  ['a formula that goes on to the next line', { x: 110, y: 110 }, '再算一遍AB=CD', 55, [110, 110, 385, 110]],
  ['lines as they were typed',    { x: 110, y: 110 }, `${han(2)}\n\n${han(5)}`, 26, [110, 110, 130, 78]],
  ['lines no wider than the box', { x: 110, y: 110 }, han(7),                   60, [110, 110, 360, 120]],
  ['no more than fits',           { x: 110, y: 110 }, han(70),                  26, undefined],
])('%s', (_, place, text, fontSize, area) => {
  // No area is found when several lines are higher than the box: 70 letters need 8 lines, 208
  // against 200.
  const found = textWidthCal(box, place, text, fontSize);
  expect(found && [found.left, found.top, found.width, found.height]).toEqual(area);
});

// The phones get 13 * scale * growth; on the tablet that is only 26, so the smallest legible size
// applies.
test.each([
  ['a phone', 6, 1, 78],
  ['a turned phone', 2.5, 2.2, 71.5],
  ['a tablet', 2, 1, 59],
])('letters typed on %s are large enough on the page', (_, scale, growth, fontSize) => {
  const large = { ...box, bottomx: 2000, bottomy: 2000 };
  const comment = drawn(Tool.text, [[200, 200]], { boxes: [large], scale, growth })!;
  expect(comment.fontSize).toBeCloseTo(fontSize, 0);
  const typed = withText(comment, '写单位');
  expect(canvasDataOf(typed)).toMatchObject({ content: '写单位', fontSize: comment.fontSize });
  expect(typed.width).toBeCloseTo(3 * comment.fontSize!);
});

// 69 letters take 7 lines, 182 high; a 70th would fill the last line and call for an eighth.
test('of a text that has no room the beginning stays', () => {
  const comment = { ...drawn(Tool.text)!, fontSize: 26 };
  const { text, height } = withText(comment, `写${han(80)}`);
  expect([text, height]).toEqual([`写${han(68)}`, 182]);
});

// prettier-ignore
test.each([
  ['a saved comment stands as it was typed', { px: 100, width: 800 }, 80,        { left: 20, fontSize: 16, width: 164 }],
  ['one that left the page is moved back',   { px: 1800, width: 800 }, 80,       { left: 240, fontSize: 16 }],
  ['one of the fixed size keeps it',         { px: 1000, width: 39 }, 13,        { left: 200, fontSize: 13, width: 42.25 }],
  ['one without a size has the usual one',   { px: 1900 },            undefined, { left: 270, fontSize: 13 }],
])('%s', (_, mark, fontSize, layout) =>
  expect(layOutComment({ id: '1', className: 'Text', ...mark }, { fontSize }, 0.2, 400)).toMatchObject(layout));
