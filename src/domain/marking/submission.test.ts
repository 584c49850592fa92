/*
 * Checks what is posted for a student when new marks meet what is already saved in their boxes.
 * `submitData` makes one record for a marked box in `totalData`, and puts the flags of stamps in
 * `earlyData` or `sfsData`. Tests of a second save pass the first one's records through
 * `boxesAfter`, with an answer id added by `named` where the school is to have replied, and submit
 * again on the boxes that result.
 */
import { mayBeSaved } from './canvasData';
import type { MarkItem, QuestionBox } from './mark';
import { boxesAfter } from './savedRecord';
import { addAutoCorrect, generatedMarks, otherCorrectData, submitData } from './submission';
import { boxOf, drawn } from './testBoxes';
import { Tool } from './tools';
import type { UserMarkDomain } from './userMark';

const [tick, cross, half, excellent, typical] = [Tool.tick, Tool.cross, Tool.half, Tool.excellent, Tool.typical].map(
  (tool) => drawn(tool)!,
) as [MarkItem, MarkItem, MarkItem, MarkItem, MarkItem];
const comment = { ...drawn(Tool.text)!, text: '好' };

/**
 * The full score of 5 is what a plain tick earns; boxes refer to this question by its id.
 */
const marked = (boxes: QuestionBox[] = [boxOf()]) => ({
  studentId: 'student',
  boxes: { page: boxes },
  questions: [{ id: 'question', topicId: 'topic', score: 5 }],
});
const answered = (isCorrect: number, userScore: number, types: string[] = [], remark?: string) =>
  boxOf('box', 'question', {
    userMarkCanvasDatas: types.map((type) => ({ id: 'box', className: 'Mark', type })),
    studentFlawSweeperDomain: { id: 'answer', questionBankTopicId: 'question', isCorrect, userScore, remark },
  });

/** As the school has replied to them. */
const named = (records: UserMarkDomain[]) => records.map((record) => ({ ...record, sfsId: 'answer' }));

// prettier-ignore
test.each([
  ['a comment',               [comment],                                      boxOf(),        9, 5],
  ['a comment on an answer',  [comment],                                      answered(1, 2), 1, 2],
  ['a tick, then a cross',    [tick, cross],                                  boxOf(),        1, 0],
  ['a cross, then a tick',    [cross, tick],                                  boxOf(),        0, 0],
  ['a tick on a wrong answer', [tick],                                        answered(1, 2), 0, 5],
  ['a tick with a score',     [{ ...tick, score: 3 }],                        boxOf(),        0, 3],
  ['a half mark',             [half],                                         boxOf(),        1, 2.5],
  ['one on an unknown question', [{ ...half, info: boxOf('box', 'unknown') }], boxOf(),       1, 0.5],
  ['stamps',                  [typical, excellent],                           boxOf(),        0, 5],
])('%s', (_, marks, box, isCorrect, userScore) => {
  // The later verdict decides `isCorrect`, yet a cross before a tick still leaves the score at 0.
  // A comment alone keeps an existing answer's values. Half of 5 is 2.5, and a question that is
  // not in the list counts as if its full score were 1.
  expect(submitData(marks, marked([box])).totalData).toMatchObject([{ markId: 'box', isCorrect, userScore }]);
});

test('marks are posted in page pixels, from the page and from their box', () => {
  const written = { ...drawn(Tool.text, [[42, 40]], { scale: 5 })!, text: '好' };
  const stroke = drawn(Tool.brush, [
    [60, 70],
    [80, 90],
  ])!;
  // The comment's touch falls on 210, 200; a width of 195 centred there begins at 112.5, which is
  // 12.5 from the box's edge at 100. A stroke's `px` is the box's corner instead, and its points
  // count from there, because `brushPath` adds the two: 100 + 20 = 120.
  expect(submitData([written, stroke], marked()).totalData[0]!.canvasDatas).toMatchObject([
    {
      className: 'Text',
      px: 112.5,
      x: 12.5,
      py: 167.5,
      y: 67.5,
      width: 195,
      fontSize: 65,
      content: '好',
      fontColor: '#0000FF',
    },
    {
      className: 'Brush',
      px: 100,
      x: 20,
      y: 40,
      lineWidth: 1,
      pointArray: [
        { x: 20, px: 120 },
        { y: 80, py: 180 },
      ],
    },
  ]);
});

// prettier-ignore
test.each([
  ['a tick',            tick,      'right1', 2],
  ['a tick',            tick,      'fault1', 1],
  ['a cross',           cross,     'fault1', 1],
  ['a model answer',    excellent, 'right1', 2],
  ['a model answer',    excellent, 'fault1', 1],
  ['a typical mistake', typical,   'error1', 2],
])('%s joins or replaces a saved verdict, case %#', (_, mark, saved, count) => {
  // A model answer treats saved verdicts as a tick does, and a typical mistake goes along with a
  // saved cross.
  expect(submitData([mark], marked([answered(9, 0, [saved])])).totalData[0]!.canvasDatas).toHaveLength(count);
});

test('a tick and a cross with one score stay together, also when a comment follows', () => {
  const both = [tick, cross].map((mark) => ({ ...mark, score: 3, isCorrect: 1 }));
  const boxes = { page: [answered(9, 0)] };
  const first = submitData(both, { ...marked(), boxes }).totalData;
  expect(first[0]!.canvasDatas).toHaveLength(2);
  const after = boxesAfter(boxes, named(first));
  // The comment brings no verdict of its own, so neither saved one is replaced.
  expect(submitData([comment], { ...marked(), boxes: after }).totalData[0]!.canvasDatas).toHaveLength(3);
});

test('a changed verdict drops the marks and the flag that contradict it', () => {
  const other = { ...answered(0, 5, ['right1']), id: 'other' };
  // The box `other` comes first and must not be mistaken for the one that was marked, though both
  // belong to the same question.
  const { totalData, earlyData } = submitData([tick], marked([other, answered(1, 0, ['error2', 'fault3'])]));
  expect(totalData[0]!.canvasDatas.map(({ type }) => type)).toEqual([tick.type]);
  expect(earlyData).toMatchObject([{ isModel: 0, sfsId: 'answer', questionBankTopicId: 'question', modelUrl: '' }]);
  // The answer was right before, so the tick changes nothing and no flag has to be cleared.
  expect(submitData([tick], marked([answered(0, 5)])).earlyData).toEqual([]);
});

test('a comment beside one of two boxes leaves its verdict and its score, whatever the whole question got', () => {
  const saved = (type: string, score?: number) => ({
    id: 'box',
    className: 'Mark',
    fullJson: JSON.stringify({ type, score }),
  });
  const wrong = { id: 'answer', questionBankTopicId: 'question', isCorrect: 1, userScore: 0 };
  const submitted = (...marks: object[]) => {
    const one = boxOf('box', 'question', { userMarkCanvasDatas: marks as never, studentFlawSweeperDomain: wrong });
    return submitData([comment], marked([one, { ...one, id: 'other' }]));
  };
  // Empty objects match anything, so this pair only demands that the saved verdict and the comment
  // are both there.
  const kept = { earlyData: [], totalData: [{ isCorrect: 0, userScore: 5, canvasDatas: [{}, {}] }] };
  expect(submitted(saved('right1'))).toMatchObject(kept);
  expect(submitted(saved('fault2', 3)).totalData).toMatchObject([{ isCorrect: 1, userScore: 3 }]);
  // Without a verdict in the box, the answer to the whole question is all there is to go by.
  expect(submitted().totalData).toMatchObject([{ isCorrect: 1, userScore: 0 }]);
});

test('a score that is given anew is the only one on the page', () => {
  const scored = (score: number): MarkItem[] => [
    { ...half, score },
    { ...half, className: 'Score', type: undefined, score },
  ];
  const boxes = boxesAfter(marked().boxes, named(submitData([...scored(3), comment], marked()).totalData));
  const labels = (marks: MarkItem[]) =>
    submitData(marks, { ...marked(), boxes }).totalData[0]!.canvasDatas.flatMap(({ className, score }) =>
      className === 'Score' ? score : [],
    );
  // A new score replaces the old label, a tick without a score removes it, and a comment leaves it
  // alone.
  expect([scored(4), [tick], [comment]].map(labels)).toEqual([[4], [], [3]]);
});

test("a stamp's flag waits for the reply only where there is no answer yet", () => {
  expect(submitData([typical], marked())).toMatchObject({ earlyData: [], sfsData: [{ isModel: 2, id: 'box' }] });
  const early = { earlyData: [{ isModel: 1, sfsId: 'answer' }], sfsData: [] };
  // With an answer id at hand the flag can go out at once. Of two stamps only the later one's flag
  // is sent.
  expect(submitData([typical, excellent], marked([answered(1, 0)]))).toMatchObject(early);
});

test('a second save builds on the first, and repeats no mark of it', () => {
  const first = submitData([{ ...tick, score: 3 }], marked()).totalData;
  const boxes = boxesAfter(marked().boxes, named(first));
  const second = (marks: MarkItem[]) => submitData(marks, { ...marked(), boxes }).totalData[0];
  expect(second([comment])).toMatchObject({
    userScore: 3,
    canvasDatas: [{ className: 'Mark' }, { className: 'Text' }],
  });
  // The same tick is already among the saved marks, so it is not added again.
  expect(second([{ ...tick, score: 3 }])!.canvasDatas).toHaveLength(1);
});

test('a comment that is changed after its save has failed stands there once, though that had arrived', () => {
  // These records are not passed through `named`: no reply came, although the marks did arrive.
  const boxes = boxesAfter(marked().boxes, submitData([comment], marked()).totalData);
  // `mayBeSaved` has to see the comment before its text changes, so that the form already sent can
  // be recognised and replaced. Otherwise both texts would stand in the box.
  const changed = { ...mayBeSaved(comment), text: '好的' };
  const { canvasDatas } = submitData([changed], { ...marked(), boxes }).totalData[0]!;
  expect(canvasDatas.map(({ content }) => content)).toEqual(['好的']);
});

test('a page is filled with what the machine found, and on request with ticks', () => {
  // One box judged wrong by the machine, one that already shows its verdict, and one without any
  // answer. The second is passed over both times; the third gets a tick only from
  // `otherCorrectData`.
  const boxes = [answered(1, 0, [], 'autoCorrect'), answered(1, 0, ['error1'], 'autoCorrect'), boxOf()];
  // Chance fixed at 0 makes shape and place repeatable; 300 is the middle of a box from 100 to
  // 500.
  const filled = (fill: typeof addAutoCorrect) =>
    generatedMarks(boxes, fill, marked(boxes), 2, () => 0).map(({ mark, record }) => [
      mark.type,
      mark.left,
      record.userScore,
    ]);
  expect(filled(addAutoCorrect)).toEqual([['error1', 300, 0]]);
  expect(filled(otherCorrectData)).toEqual([
    ['error1', 300, 0],
    ['right1', 300, 5],
  ]);
});

test('a page that is filled keeps its stamps and comments', () => {
  const holding = (className: string) =>
    boxOf('box', 'question', { userMarkCanvasDatas: [{ id: 'box', className, type: 'saved' }] });
  const boxes = [holding('Mark4Rect'), holding('Text')];
  const filled = generatedMarks(boxes, otherCorrectData, marked(boxes), 2, () => 0);
  // One record for two boxes: a stamp keeps its box from being filled, while a comment does not
  // and stays beside the new tick.
  expect(filled.map(({ record }) => record.canvasDatas.map(({ className }) => className))).toEqual([['Mark', 'Text']]);
});
