/*
 * Checks the pure functions behind picking questions, choosing an area and building paper
 * requests, each called directly on small hand-made data. Boxes and options that lack required
 * fields are cast to their types, so a case fills in little beyond what it depends on.
 */
import { afterTurn, areaWheels } from './areas';
import { basketRequest, MakeType, reelsRequest, type PaperOptions } from './paperOptions';
import { isAllPicked, pageAfterSwipe, pickableBoxes, rowsOfPage } from './picking';
import type { PictureBox } from './questionBank';

// A swipe of exactly 100 turns nothing. Beyond that its sign decides: 101 on page 2 gives 2 - 1 =
// 1, and -101 on page 3 gives 4, clamped to 3.
test.each([
  [2, 100, undefined],
  [2, 101, 1],
  [1, 101, 1],
  [2, -101, 3],
  [3, -101, 3],
])('from page %i of 3, a swipe of %i', (qbPage, distance, page) => {
  expect(pageAfterSwipe({ qbPages: [1, 2, 3], qbPage, minPage: 1, maxPage: 3 }, distance)).toBe(page);
  expect(pageAfterSwipe({ qbPage }, distance)).toBeUndefined();
});

test('a group is headed only where it says so', () => {
  const group = (name: string, isShowOwn: number) => ({
    name,
    isShowOwn,
    questionBankTopicDomains: [{ id: name, topicId: '' }],
  });
  expect(rowsOfPage({ detailList: [group('甲', 0), group('乙', 1)] }, true)).toMatchObject([
    { isTitle: 99, showQbtContent: '甲' },
    { id: '甲' },
    { id: '乙' },
  ]);
});

test('headings and broken boxes are not picked', () => {
  const box = (question?: object, width = 9) =>
    ({ px: 0, py: 0, width, height: 9, questionBankTopicDomain: question }) as PictureBox;
  // One box for each reason to be left out: a heading, no question, no width; only the last can be
  // picked.
  const boxes = [box({ id: 'a', isTitle: 0 }), box(), box({ id: 'b' }, 0), box({ id: 'c' })];
  expect(pickableBoxes(boxes)).toEqual([boxes[3]]);
  expect([isAllPicked(boxes, new Set()), isAllPicked(boxes, new Set(['c'])), isAllPicked([], new Set())]).toEqual([
    false,
    true,
    false,
  ]);
});

test('an empty entry stands for the whole area, and a turn puts the later wheels back', () => {
  const area = (name: string, ...children: { id: string; name: string }[]) => ({ id: name, name, children });
  const tree = [area('浙', area('杭', area('西湖'))), area('苏')];
  expect(
    [areaWheels(tree, [0, 0, 0]), areaWheels(tree, [0, 1, 0]), areaWheels(tree, [0, 1, 1])].map(({ area }) => area?.id),
  ).toEqual(['浙', '杭', '西湖']);
  // The turn gives [1, 0, 0]; the second area has no children, so its wheel holds the empty entry
  // alone.
  expect(areaWheels(tree, afterTurn([0, 1, 1], 0, 1)).wheels).toEqual([['浙', '苏'], ['']]);
  expect(areaWheels([], [0, 0, 0])).toEqual({ wheels: [], area: undefined });
});

test('requests carry the time of the answers where it counts, and rates in percent', () => {
  const options = {
    answerTime: 5,
    isShowAnswer: 4,
    beginCorrectRate: 0.29,
    endCorrectRate: 1,
    layereds: [0, 100],
  } as PaperOptions;
  expect(basketRequest(options)).not.toHaveProperty('answerTime');
  expect(basketRequest({ ...options, isShowAnswer: 2 })).toMatchObject({ answerTime: 5, qbtRedisKeyType: 3 });
  // In floating point 0.29 * 100 falls just short of 29, so cutting off the decimals would give
  // 28.
  expect(reelsRequest({ ...options, makeType: MakeType.individual })).toMatchObject({
    beginCorrectRate: 29,
    endCorrectRate: 100,
    layereds: null,
    questionRegroupDomain: { beginCorrectRate: 0.29, layereds: null },
  });
});
