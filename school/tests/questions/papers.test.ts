/** @jest-environment node */
import type { PickableQuestion } from '@/domain/papers/picking';
import type { PaperDocument } from '@/domain/works/paperDocument';
import { classId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { workId } from '../../seed/works/workId';
import type { TestDevice } from '../../testDevice';
import { classSet, day, forbidden, seededSchool, worksOf } from '../cycleFixture';

/**
 * Turns picked questions, or the wrong answers of a class, into papers and checks who receives
 * which questions. The usual path reads the questions of `exam`, puts some into the basket with
 * `pick`, makes a paper with `addOwnQbtRedisToDb` and reads it back by the `qbrId` in the reply.
 * The basket stays on the server between these calls, so picking and making must send the same
 * kind and subject. Layered and individual papers skip the basket and send the `screening`
 * conditions instead.
 */
const school = seededSchool();
const at = (name: string) => `/qbms/qbRest/${name}`;
const exam = workId('九年级数学阶段检测');
const class35 = classId(organIds.first, 35);
const basket = { qbtRedisKeyType: 1, subjectId: '2' };
const screening = {
  ...classSet(class35),
  ctchClassIds: [class35],
  subjectId: '2',
  gradeId: '109',
  questionBankIds: [exam],
};

/**
 * Keeps only rows whose `isTitle` is 1, so headings drop out and a position in the result is a
 * position among the questions.
 */
async function questionsOf(device: TestDevice, questionRegroupId: string) {
  const { detailList } = await device.get<{ detailList: PickableQuestion[] }>(at('queryQuestionRegroupToCheck'), {
    questionRegroupId,
  });
  return detailList.filter(({ isTitle }) => isTitle === 1);
}
/**
 * Papers are compared by topic, because that is the id by which a question in a paper can be
 * matched with the one it was picked from.
 */
const topicsOf = (questions: PickableQuestion[]) => questions.map(({ topicId }) => topicId);

const pick = (device: TestDevice, questions: { id: string }[]) =>
  device.get(at('addOwnQbtToRedis'), {
    ...basket,
    qbtRedisDomains: questions.map(({ id }) => ({ questionBankTopicId: id })),
  });

test('a paper is sent with the settings that it was made with, once, and only by its owner', async () => {
  const teacher = await school.teacher();
  const [first, second] = await questionsOf(teacher, exam);
  // Picked in reverse on purpose: the paper must number its questions in the order of picking, so
  // the second one becomes '1.'.
  await pick(teacher, [second!, first!]);
  const settings = classSet(class35, { isShowAnswer: 2, answerTime: Date.now() + day, isShowScore: 1 });
  // Both bad requests come before the valid one, and nothing is picked in between, so a refusal
  // must leave the basket filled. A finish time equal to the start time is already refused.
  for (const wrong of [{ outFuseSet: '111113' }, { finishTime: settings.startTime }])
    expect(await teacher.post(at('addOwnQbtRedisToDb'), { ...basket, ...settings, ...wrong })).toMatchObject({
      errCode: 200400,
    });
  const { qbrId: id } = await teacher.get<PaperDocument>(at('addOwnQbtRedisToDb'), {
    ...basket,
    ...settings,
    outFuseSet: '111110',
  });
  expect(await questionsOf(teacher, id)).toMatchObject([
    { questionNumber: '1.', topicId: second!.topicId },
    { questionNumber: '2.', topicId: first!.topicId },
  ]);

  // Only the paper and the class are sent. The score, answer and finish settings expected below
  // can therefore come only from what was stored when the paper was made.
  const send = { id, ctchClassIds: [class35] };
  expect(await (await school.teacher('刘洋')).post(at('addClassStudentsUnifyReels'), send)).toMatchObject({
    errCode: forbidden,
  });
  // Sent twice, yet the class must have a single entry: `toMatchObject` on an array also compares
  // its length.
  for (let time = 0; time < 2; time++) await teacher.get(at('addClassStudentsUnifyReels'), send);
  expect(await teacher.get('/qbms/qbrClassRest/queryOwnOneQbrClassDetails', { qbId: id })).toMatchObject([
    { qbrClassSet: { isShowScore: 1, isShowAnswer: 2, finishTime: settings.finishTime } },
  ]);
});

test('a paper asks its questions as they read now, though they were picked before', async () => {
  const teacher = await school.teacher();
  const [question] = await questionsOf(teacher, exam);
  await pick(teacher, [question!]);
  // Its topic has a place in a paper now, so the question gets one of its own when it is rewritten.
  await teacher.get(at('addOwnQbtRedisToDb'), basket);
  // The question enters the basket before it is rewritten, so a basket that kept the old text
  // would show it in the paper made below.
  await pick(teacher, [question!]);
  await teacher.get('/qbms/qbtNeatenRest/updateAppQbts', [{ id: question!.id, topicContent: '改正后的题目' }]);
  const { qbrId } = await teacher.get<PaperDocument>(at('addOwnQbtRedisToDb'), basket);
  expect(await questionsOf(teacher, qbrId)).toMatchObject([{ topicContent: '改正后的题目' }]);
});

// The two codes differ only in their first digit. With 1 the original stays and the similar
// question follows it; with 0 the similar question takes its place.
test.each([
  ['110110', true],
  ['010110', false],
])('the code %s brings a similar question', async (outFuseSet, keepsOriginal) => {
  const teacher = await school.teacher();
  // Needs a question that has at least one similar topic; an absent list and an empty one are both
  // passed over.
  const question = (await questionsOf(teacher, exam)).find(({ topicMatchDomains }) => topicMatchDomains?.length)!;
  await pick(teacher, [question]);
  const { qbrId } = await teacher.get<PaperDocument>(at('addOwnQbtRedisToDb'), { ...basket, outFuseSet });
  const similar = question.topicMatchDomains![0]!.matchId;
  expect(topicsOf(await questionsOf(teacher, qbrId))).toEqual(keepsOriginal ? [question.topicId, similar] : [similar]);
});

test.each(['110110', '010110'])(
  'the code %s brings no question twice, though similar ones are picked too',
  async (outFuseSet) => {
    const teacher = await school.teacher();
    const questions = await questionsOf(teacher, exam);
    // A similar question is known only by its topic, so `matchId` is passed where `pick` otherwise
    // sends the id of a question. Each similar topic can then arrive twice, once by picking and
    // once through the code.
    const similar = questions.flatMap(({ topicMatchDomains }) =>
      (topicMatchDomains ?? []).map(({ matchId: id }) => ({ id })),
    );
    await pick(teacher, [...questions, ...similar]);
    const { qbrId } = await teacher.get<PaperDocument>(at('addOwnQbtRedisToDb'), { ...basket, outFuseSet });
    const topics = topicsOf(await questionsOf(teacher, qbrId));
    // A `Set` keeps the first of equal values in order, so the two lists are equal only if no
    // topic repeats.
    expect(topics).toEqual([...new Set(topics)]);
  },
);

test('a child gets the paper of its layer alone, and of individual papers its own wrong questions', async () => {
  const teacher = await school.teacher();
  const family = await school.family();
  // Bounds are refused when they are missing, when they stop short of 100 as in [0, 50], or when
  // they fall on the way as in [0, 60, 40, 100].
  for (const layereds of [null, [0, 50], [0, 60, 40, 100]])
    expect(await teacher.post(at('addClassStudentsLayeredReels'), { ...screening, layereds })).toMatchObject({
      errMsg: '分层区间不正确',
    });
  const request = { ...screening, customName: '错题', pushErrorCount: 3 };
  // Three bounds make two layers, 0 to 50 and 50 to 100, with one paper for each. `pushErrorCount`
  // sets how many questions a layer's paper takes, here 3.
  const layers = await teacher.get<PaperDocument[]>(at('addClassStudentsLayeredReels'), {
    ...request,
    layereds: [0, 50, 100],
  });
  expect(layers.map(({ qbrName }) => qbrName)).toEqual(['错题（第1层）', '错题（第2层）']);
  expect(await questionsOf(teacher, layers[1]!.qbrId)).toHaveLength(3);
  const given = await worksOf(family, { makeUserType: 2 });
  // The child belongs to one layer, so only one of the two papers may reach it.
  expect(given.filter(({ name }) => name?.startsWith('错题（'))).toHaveLength(1);

  // The whole class shares one `qbrId`, but the questions behind it depend on who reads. The count
  // is raised to 15 so that it does not cut off any of the child's wrong questions in the
  // comparison below.
  const { qbrId } = await teacher.get<PaperDocument>(at('addClassStudentsIdiReels'), {
    ...request,
    pushErrorCount: 15,
  });
  const wrong = (await questionsOf(family, exam)).filter(({ isCorrect }) => isCorrect === 1);
  const own = await questionsOf(family, qbrId);
  // Both sides are sorted because only the set of topics matters here, not the order in which the
  // paper asks them.
  expect(topicsOf(own).sort()).toEqual(topicsOf(wrong).sort());
  expect(own[0]).toMatchObject({ questionNumber: '1.' });
  // An end time of 1 is one millisecond after the epoch, so no answer falls before it and there is
  // nothing to make a paper from.
  expect((await teacher.post(at('addClassStudentsIdiReels'), { ...request, endTime: 1 })).errMsg).toContain(
    '未查询到错题',
  );
});

test('an application needs the code, and is its teacher’s alone', async () => {
  const path = (name: string) => `/qbms/questionBankApplyRest/${name}`;
  const form = { name: '书', coverUrl: 'x', gradeId: '109', subjectId: '2', editionId: '201', printingDateStr: '1' };
  const colleague = await school.teacher('刘洋');
  expect(await colleague.post(path('addQuestionBankApply'), { ...form, smsCode: 'WRONGX' })).toMatchObject({
    errMsg: '验证码错误',
  });
  // The empty list shows that the form refused for its code was not stored.
  expect(await colleague.get(path('queryOwnQuestionBankApplyDetails'))).toEqual([]);
});
