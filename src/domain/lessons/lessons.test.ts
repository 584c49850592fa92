/*
 * Checks what goes with a lesson video and how lessons and questions are worded: the subject sent,
 * the length and progress of an upload, the ids gathered below a knowledge point, and the titles
 * and texts shown. Each case passes plain objects to one function, so the tests don't depend on
 * their order.
 */
import { lessonSubject, pickedSeconds, uploadProgress } from './lessonUpload';
import { idsUnder, lessonPlace, playedTitle, type KnowledgePoint, type MicroLesson } from './microLesson';
import { textWithStem } from './questionRows';

test('a question of a period is sent under the period', () => {
  expect(lessonSubject({ qbId: 'aid', periodId: 'period', isQbOrQbr: 1, topicId: 'topic', qbTypeId: 'row' })).toEqual({
    qbId: 'period',
    isQbOrQbr: 3,
    topicId: 'topic',
    qbTypeId: 'row',
    isQbt: 0,
  });
});

// Minutes may pass 59: 62 * 60 + 5 is 3725. Part seconds are cut off, and lengths that aren't
// finite become 0.
test.each([
  [4999, 4],
  ['62:05', 3725],
  [undefined, 0],
  [Infinity, 0],
  ['NaN:NaN', 0],
])('a picked length of %p is %p s', (time, seconds) => expect(pickedSeconds(time)).toBe(seconds));

/**
 * Divided by 1048576 this is 12.34. With all bytes sent and half taken by the server, the fraction
 * is (1 + 0.5) / 2 = 0.75.
 */
const size = 12_940_000;
test.each([
  [0, 0, undefined, 0, '0M/0M'],
  [0, size, undefined, 0, '0M/12.34M'],
  [size, size, undefined, 0.5, '6.17M/12.34M'],
  [size, size, { readBytes: size / 2, size }, 0.75, '9.26M/12.34M'],
])('%p of %p bytes sent, the server at %j', (sent, total, server, fraction, text) =>
  expect(uploadProgress([sent, total], server)).toEqual({ fraction, text }),
);

test('the ids under a point end at its grandchildren', () => {
  const point = (id: string, ...children: KnowledgePoint[]) => ({ id, name: id, children });
  expect(idsUnder(point('a', point('b', point('c', point('deep'))), point('d')))).toEqual(['a', 'b', 'c', 'd']);
});

// The number loses its trailing dot, and the closing 题 appears only if a page or a number is
// known.
test.each([
  [{ qbOrQbrName: '周测', questionBankTopicDomain: { page: 12, questionNumber: '3.' } }, '《周测》    P12    3题'],
  [{ questionBankTopicDomain: { page: 12 } }, '    P12题'],
  [{ questionBankTopicDomain: { questionNumber: 17 } }, '    17题'],
  [{}, ''],
])('the place of %j', (lesson, place) => expect(lessonPlace(lesson as MicroLesson)).toBe(place));

test('a lesson without a time is shared under its teacher, if it has one', () => {
  expect([playedTitle({ teacher: { name: '王芳' } }), playedTitle({})]).toEqual(['未知时间 (王芳)', '未知时间']);
});

test('a question comes after the stem that it shares', () => {
  const stem = { id: '1', topicId: 'stem', topicContent: '材料' };
  const question = { id: '2', topicId: 'own', showQbtContent: '问题' };
  // An unknown head adds nothing, and an empty one must not match the title row, whose topic id is
  // empty as well.
  const texts = ['stem', 'gone', ''].map((headId) =>
    textWithStem({ ...question, headId }, [{ id: '0', topicId: '', topicContent: '标题' }, stem]),
  );
  expect(texts).toEqual(['材料问题', '问题', '问题']);
});
