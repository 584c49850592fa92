/*
 * Draws marks with touches on test boxes, then checks their areas, scores and labels, and also how
 * boxes are found and how far a region grows. The default box reaches from 100, 100 to 500, 300 in
 * page pixels. Touches are in units of the view, 2 pixels each, so one at 100, 100 falls on 200,
 * 200.
 */
import { boxesOn, boxesUnderPen } from './boxes';
import { pageFrame, questionFrame } from './frames';
import type { MarkItem } from './mark';
import { imageList } from './markShapes';
import { grownRegion } from './region';
import { scoreFault, withRange, withScore } from './scoring';
import { boxOf, drawn } from './testBoxes';
import { Tool } from './tools';
import { readTopicInfo } from './topicInfo';

/**
 * Back to units of the view, as marks keep page pixels; no mark stays undefined.
 */
const areaOf = (mark?: MarkItem) => mark && [mark.left, mark.top, mark.width, mark.height].map((length) => length / 2);
/**
 * Here an ellipse from 60, 100 to 160, 140 needs 20 free below it: 140 + 20 passes the box's end
 * at 150, so its top moves to 110.
 */
const byQuestion = { frame: questionFrame };
/**
 * In the view this box is 20.5 high, so a tick of 31 shrinks to 20, and its corner is pushed from
 * 43, 45 to 50, 50.
 */
const low = { boxes: [{ ...boxOf(), bottomy: 141 }] };

// prettier-ignore
test.each([
  ['a tick around the touch',           Tool.tick,    [[100, 100]],                         {},         [84.5, 84.5, 31, 31]],
  ['pushed into a low box',             Tool.tick,    [[53, 55]],                           low,        [50, 50, 20, 20]],
  ['larger on a turned screen',         Tool.cross,   [[245, 145]],     { ...byQuestion, growth: 1.5 }, [160, 60, 90, 90]],
  ['nothing on an edge',                Tool.tick,    [[50, 100]],                          {},         undefined],
  ['nothing where boxes overlap',       Tool.tick,    [[100, 100]], { boxes: [boxOf(), boxOf('other')] }, undefined],
  ['a line at its left end',            Tool.line,    [[200, 60], [100, 148]],              {},         [100, 145, 100, 5]],
  ['a line up to the edge',             Tool.line,    [[200, 60], [400, 90]],               {},         [200, 60, 50, 5]],
  ['an ellipse hung from its left end', Tool.ellipse, [[60, 120], [160, 80]],               {},         [60, 120, 100, 40]],
  ['an ellipse with room below',        Tool.ellipse, [[60, 100], [160, 140]],              byQuestion, [60, 110, 100, 20]],
  ['a rectangle dragged backwards',     Tool.rect,    [[200, 140], [100, 90], [10, 10]],    {},         [100, 90, 100, 50]],
  ['no stroke from outside',            Tool.brush,   [[10, 10], [100, 100]],               {},         undefined],
  ['no drag without a way sideways',    Tool.brush,   [[100, 60], [110, 140]],              byQuestion, undefined],
])('%s', (_, tool, way, surface, area) => expect(areaOf(drawn(tool, way, surface))).toEqual(area));

// A point outside moves only the touch's end, and one with NaN changes nothing, so the stroke goes
// on at the next point inside.
test('a stroke keeps only its points inside the box', () => {
  const stroke = drawn(Tool.brush, [
    [60, 60],
    [10, 60],
    [NaN, 1],
    [70, 80],
  ]);
  expect(stroke!.point).toEqual([
    { x: 120, y: 120 },
    { x: 140, y: 160 },
  ]);
});

test('every verdict has ten shapes', () => {
  expect(new Set(imageList.values()).size).toBe(30);
  expect(imageList.has(drawn(Tool.half)!.type)).toBe(true);
});

describe('scores', () => {
  const tick = drawn(Tool.tick)!;
  const cross = drawn(Tool.cross)!;
  const inOtherBox = { ...tick, info: boxOf('other') };

  test('are asked for beside another verdict, or as the settings say', () => {
    expect(withRange(pageFrame, cross, [inOtherBox], [], 5)).toMatchObject({ asks: true, mark: { maxScore: 4.99 } });
    expect(withRange(questionFrame, cross, [inOtherBox], [])).toMatchObject({ asks: false, mark: { maxScore: 10 } });
    // Any entry in the settings switches off the search for a contradicting verdict, so only the
    // tick asks, whose setting is listed.
    expect([tick, cross].map((mark) => withRange(pageFrame, mark, [tick, cross], [1]).asks)).toEqual([true, false]);
    const lone = withRange(pageFrame, tick, [], [1], 20).mark;
    expect([0, 20, 25].map((score) => scoreFault(lone, score))).toEqual([undefined, undefined, '该题最大分为20']);
  });

  test('make two verdicts of a box wrong, and leave a lone tick right', () => {
    const scored = (marks: MarkItem[]) => withScore(questionFrame, marks, 3, '#FF0000', Math.random);
    // The cross comes last and shares its score with the tick in its box; the other box keeps
    // `noScore`. The fourth entry is the label, which has no `isCorrect`.
    expect(scored([inOtherBox, tick, cross]).map(({ score, isCorrect }) => [score, isCorrect])).toEqual([
      [-1, 0],
      [3, 1],
      [3, 1],
      [3, undefined],
    ]);
    const [lone, label] = scored([tick]);
    expect(lone).toMatchObject({ score: 3, isCorrect: 0 });
    // The tick's left end, 84.5, plus a tenth of the box's width of 200; a side of 50 makes the
    // label 40 high.
    expect(areaOf(label)).toEqual([104.5, 84.5, 50, 40]);
  });
});

test('boxes without size and an unreadable question are passed over', () => {
  const broken = [{ ...boxOf('flat'), bottomy: 100 }, { id: 'bare', yqId: '' } as never, boxOf()];
  expect(boxesOn({ A4_1: broken }, { paperType: 'A4', pageId: 1 }).map(({ id }) => id)).toEqual(['box']);
  for (const text of ['', '{"topicId', 'null']) expect(readTopicInfo(text).qbTypeId).toBe('');
});

test('the pen on another print of the paper is tested against the page on show', () => {
  const page = { pageId: 2, paperType: 'A4', paperTypeInt: 5, width: 2100, height: 2970 };
  const boxes = { A4_1: [boxOf('first')], A4_2: [boxOf('second')] };
  const under = (pi: number, x: number) =>
    boxesUnderPen(boxes, page, { pi, x, y: 20, pw: 210, ph: 297 } as never)[0]?.id;
  // At 10 pixels to a unit, 20 falls on 200, inside the box, and 10 on 100, its very edge. Page 9
  // has no boxes, so the page on show stands in.
  expect([under(1, 20), under(9, 20), under(1, 10)]).toEqual(['first', 'second', undefined]);
});

test('a region only grows, as far as its limit', () => {
  const paper = { width: 2000, height: 3000, millWidth: 200, millHeight: 300 };
  const edges = { right: 1500, bottom: 500 };
  expect(grownRegion(edges, 20, 84, paper, 1)).toEqual({ right: 1500, bottom: 1000 });
  expect(grownRegion(edges, 20, 14, paper, 1)).toEqual(edges);
  // 3070 pixels less the grace of 60 still pass the paper's 3000; twice the paper has room.
  expect(grownRegion(edges, 20, 307, paper, 1)).toBeUndefined();
  expect(grownRegion(edges, 20, 307, paper, 2)).toBeDefined();
});
