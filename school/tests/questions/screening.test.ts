/** @jest-environment node */
import { BasketKind } from '@/domain/papers/basket';
import { classId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { sectionId } from '../../seed/textbooks';
import { workId } from '../../seed/works/workId';
import { classSet, day, publishPath, seededSchool } from '../cycleFixture';

/**
 * Screens the wrong questions of a class and checks the list, its order, its rates and its count.
 * The first test takes the list without conditions as the measure for every narrower one. The
 * second sends one of these questions out again in a new paper, to show that a rate is worked out
 * within the work that is screened. `all` names only the class, and conditions are spread after
 * it.
 */
const { teacher, family } = seededSchool();
const all = { ctchClassIds: [classId(organIds.first, 35)] };

interface Row {
  id: string;
  topicId: string;
  questionBankId: string;
  correctRate: number;
}

test("a class's wrong questions are listed once, the easiest first, and every condition narrows them", async () => {
  const device = await teacher();
  const find = async (conditions: object) =>
    (await device.get<{ detailList: Row[] }>('/qbms/qbRest/queryClassStudentsSfses', { ...all, ...conditions }))
      .detailList;
  const rows = await find({});
  const rates = rows.map(({ correctRate }) => correctRate);
  expect(new Set(rows.map(({ topicId }) => topicId)).size).toBe(rows.length);
  // `toSorted` returns a copy, so `rates` is compared with a sorted version and not with itself.
  // The easiest question has the highest rate, and equal rates may stand side by side.
  expect(rates).toEqual(rates.toSorted((a, b) => b - a));
  expect(await device.get('/qbms/qbRest/checkAndGetReelCounts', all)).toBe(rows.length);

  // Each condition must leave some rows but not all. A condition that is ignored returns the full
  // list, and one that is misread returns none. The two rate bounds are equal, so both must
  // include their own value.
  for (const conditions of [
    { beginTime: Date.now() - day },
    { endTime: Date.now() - 6 * day },
    { beginCorrectRate: rates[1], endCorrectRate: rates[1] },
    { questionBankIds: [workId('九年级数学阶段检测')] },
    { sectionIds: [sectionId('21.2 解一元二次方程')] },
  ]) {
    const { length } = await find(conditions);
    // The conditions stand on both sides so that a failure prints the one that caused it.
    expect([conditions, length > 0 && length < rows.length]).toEqual([conditions, true]);
  }
});

test('the rate of a wrong question is that of the screened work, though its topic was asked in others too', async () => {
  const device = await teacher();
  const rowsOf = async (qbId: string) =>
    (
      await device.get<{ detailList: Row[] }>('/qbms/qbRest/queryClassStudentsSfses', {
        ...all,
        questionBankIds: [qbId],
      })
    ).detailList;
  const [easiest] = await rowsOf(workId('九年级数学阶段检测'));
  const basket = { qbtRedisKeyType: BasketKind.picked, subjectId: '2', gradeId: '109' };
  await device.get('/qbms/qbRest/addOwnQbtToRedis', {
    ...basket,
    qbtRedisDomains: [{ questionBankTopicId: easiest!.id }],
  });
  const { qbrId: qbId } = await device.get<{ qbrId: string }>('/qbms/qbRest/addOwnQbtRedisToDb', basket);
  await device.get(publishPath, { qbId, qbrClassSets: [classSet(all.ctchClassIds[0]!)] });

  const his = await family();
  const { detailList } = await his.get<{ detailList: Row[] }>('/qbms/qbRest/queryQuestionRegroupToCheck', { qbId });
  // No answer is sent here. The family picks the question from the published paper and makes a
  // paper of it, and that alone puts it among the wrong questions of the class.
  await his.get('/qbms/qbRest/addOwnQbtToRedis', {
    ...basket,
    qbtRedisDomains: [{ questionBankTopicId: detailList[0]!.id }],
  });
  await his.get('/qbms/qbRest/addOwnQbtRedisToDb', basket);
  // The new rate of 0 says something only if the same topic has a higher rate in the first work.
  expect(easiest!.correctRate).toBeGreaterThan(0);
  expect(await rowsOf(qbId)).toMatchObject([{ topicId: easiest!.topicId, correctRate: 0 }]);
});

test('a class that is not open to the caller is left out', async () => {
  // The closed class is dropped from the request instead of failing it, so the count is 0.
  expect(await (await teacher('黄建国')).get('/qbms/qbRest/checkAndGetReelCounts', all)).toBe(0);
});
