/** @jest-environment node */
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { workId } from '../../seed/works/workId';
import type { TestDevice } from '../../testDevice';
import { classSet, day, forbidden, pagesOf, publishPath, seededSchool, worksOf } from '../cycleFixture';

/**
 * Checks what a pupil's family can learn from the replies about a work: answer keys, scores, other
 * children and questions before their time. Where a setting matters, the teacher first publishes
 * the work to class 35 with it. The family's replies are then joined into one text and searched,
 * so a leak shows at whatever depth it is nested.
 */
const { teacher, family } = seededSchool();
const class35 = classId(organIds.first, 35);
const child = studentId(organIds.first, 35, 7);
/** Wholly marked for 陈晨, with a model answer. */
const test = workId('九年级数学阶段检测');
/** He has not handed it in. */
const open = workId('二次函数的图象与性质');

/** All that a family can ask about a work, as one text. */
async function everythingOf(parent: TestDevice, qbId: string) {
  // A work missing from the list gives undefined, which JSON.stringify writes as null inside an
  // array, so the search still runs.
  const replies = [
    (await worksOf(parent)).find(({ id }) => id === qbId),
    await parent.get('/qbms/appQbRest/queryAppQbts', { qbId }),
    await parent.get('/qbms/appQbRest/queryAppQbts', { qbId, qbPage: 1 }),
    await parent.get('/qbms/qbRest/queryQuestionRegroupToCheck', { questionRegroupId: qbId }),
    await parent.get('/qbms/qbRest/queryQuestionRegroupToJobCheck', { questionRegroupId: qbId, isReport: 1 }),
    await parent.get('/qbms/questionRegroupRest/exportQuestionRegroupToWord', { id: qbId }),
  ];
  // Marks are asked for page by page: a work of two pages adds two replies to the six above.
  for (const page of await pagesOf(parent, qbId))
    replies.push(await parent.get('/qbms/userMarkCanvasData/queryUserMarkCanvasDatas', page));
  return JSON.stringify(replies);
}

/**
 * Without the g flag test() remembers no position, so one case cannot affect the next.
 */
const keys = /answerContent|"parse"|answerUrl|modelUrl/;

// Settings 3 and 4 are each tried on a work that meets the condition and on one that does not. The
// times lie a whole day away, so a slow run cannot cross them.
it.each([
  ['after marking, marked', test, { isShowAnswer: 4 }, true],
  ['after marking, not marked', open, { isShowAnswer: 4 }, false],
  ['after handing in, handed in', test, { isShowAnswer: 3 }, true],
  ['after handing in, not handed in', open, { isShowAnswer: 3 }, false],
  ['at once', open, { isShowAnswer: 5 }, true],
  ['from a time that has come', open, { isShowAnswer: 2, answerTime: Date.now() - day }, true],
  ['from a time to come', test, { isShowAnswer: 2, answerTime: Date.now() + day }, false],
])('gives keys %s', async (_, qbId, settings, areOpen) => {
  await (await teacher()).get(publishPath, { qbId, qbrClassSets: [classSet(class35, settings)] });
  expect(keys.test(await everythingOf(await family(), qbId))).toBe(areOpen);
});

it("withholds the child's scores, also in the marks, and leaves the class's figures", async () => {
  const parent = await family();
  // The last pattern wants backslashes before the quotes, as they stand when a mark is JSON text
  // inside the JSON reply.
  const scores = [/"userScore"/, /"userTotalScore"/, /"className":"Score"/, /\\"score\\"/];
  const shown = await everythingOf(parent, test);
  // Each pattern must be found first, or its absence below would prove nothing.
  for (const score of scores) expect(shown).toMatch(score);

  await (await teacher()).get(publishPath, { qbId: test, qbrClassSets: [classSet(class35, { isShowScore: 1 })] });
  const withheld = await everythingOf(parent, test);
  for (const score of scores) expect(withheld).not.toMatch(score);
  expect(withheld).toMatch(/"avgUserSocre":[1-9]/);
});

it('names no other child, and no other class', async () => {
  const { baseReports } = await (
    await teacher()
  ).get<{ baseReports: { id: string; name: string }[] }>('/qbms/bbbRest/queryOneQbClassBbbStudentV2s', {
    questionBankId: test,
    ctchClassId: class35,
  });
  const others = baseReports.filter(({ id }) => id !== child).flatMap(({ id, name }) => [id, name]);
  // An id and a name for each of 41 classmates. An empty list would let the last check pass
  // without a search.
  expect(others).toHaveLength(82);
  const parent = await family();
  const replies = (await everythingOf(parent, test)) + (await everythingOf(parent, open));
  expect([...others, '34班'].filter((trace) => replies.includes(trace))).toEqual([]);
});

it('lists a work before its start, but gives its questions only from then on, and never those of others', async () => {
  const qbId = workId('一元二次方程巩固练习');
  const parent = await family();
  const questions = (id: string) => parent.post('/qbms/appQbRest/queryAppQbts', { qbId: id });
  for (const id of [qbId, workId('勾股定理及其应用'), workId('期中错题个性卷')])
    expect((await questions(id)).errCode).toBe(forbidden);

  const later = classSet(class35, { startTime: Date.now() + day, finishTime: Date.now() + 2 * day });
  await (await teacher()).get(publishPath, { qbId, qbrClassSets: [later] });
  const [card] = await worksOf(parent);
  expect([card!.id, card!.wordUrl]).toEqual([qbId, undefined]);
  // Once published, the same work is refused for its time and no longer as forbidden.
  expect((await questions(qbId)).errMsg).toBe('还没有到交作业的时间');
});
