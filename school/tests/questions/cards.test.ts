/** @jest-environment node */
import type { QbrTitleDomain } from '@/domain/works/sections';
import { classId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { classSet, forbidden, seededSchool, worksOf } from '../cycleFixture';

/**
 * Makes answer cards through one endpoint and checks what the teacher and the child's family then
 * read back. The request built by `card` is valid as it stands, so a test changes only what it is
 * about: the template's id, the key and score, or the one field that must be refused. A request
 * carries no question ids, so the test that answers and corrects a question first reads its id
 * through the family's device.
 */
const { teacher, family } = seededSchool();
const path = '/qbms/qbRest/addClassStudentsCardReelV2s';
const ownClass = classId(organIds.first, 35);
const question = { qbTypeId: 102, questionNumber: '1', answerContent: 'A', optionCount: 4, score: 2 };

/**
 * `settings` is spread last and can replace the name, `qrType` or anything from `classSet`. Fields
 * outside `questionRegroupDomain` are out of its reach, which is why some refusal cases spread the
 * whole card and override it.
 */
const card = (questions: object[], settings: object = {}) => ({
  gradeId: '109',
  subjectId: '2',
  ctchClassIds: [ownClass],
  qbrTitleDomains: [{ name: '一、听力&阅读', qbTypeId: 102, questionBankTopicDomains: questions }],
  questionRegroupDomain: { ...classSet(ownClass), name: '周测卡', qrType: 1, ...settings },
});

test('a card made from a template is stored and reaches the class', async () => {
  const wang = await teacher();
  const [template] = await worksOf(wang, { isCardTemplate: 0 });
  const { teacherQbrId: id } = await wang.get<{ teacherQbrId: string }>(
    path,
    card([question], { superId: template!.id }),
  );
  // The type goes in as the number 102 and comes back as the string '102', hence the override
  // after `...question`.
  expect(await wang.get('/qbms/qbRest/queryQuestionRegroupToJobCheck', { questionRegroupId: id })).toMatchObject({
    questionRegroupDomain: { isCard: 0, isExtendTemplate: 0 },
    detailList: [{ name: '一、听力&阅读', questionBankTopicDomains: [{ ...question, qbTypeId: '102' }] }],
  });
  expect(await worksOf(await family())).toContainEqual(expect.objectContaining({ id }));
});

test('a corrected key and score mark again what the machine has marked', async () => {
  const wang = await teacher();
  const chen = await family();
  const { teacherQbrId: qbId } = await wang.get<{ teacherQbrId: string }>(path, card([question]));
  async function childsQuestion() {
    const reply = await chen.get<{ detailList: QbrTitleDomain[] }>('/qbms/appQbRest/queryAppQbts', { qbId });
    return reply.detailList[0]!.questionBankTopicDomains[0]!;
  }
  const { id } = await childsQuestion();
  const basket = { questionRegroupId: qbId, qbtRedisKeyType: 2 };
  await chen.get('/qbms/qbRest/addOwnQbtToRedis', {
    ...basket,
    qbtRedisDomains: [{ questionBankTopicId: id, selectAnswer: 'B' }],
  });
  await chen.get('/qbms/qbRest/addOwnQbtRedisToDb', basket);
  // In `isCorrect`, 1 means wrong: B was chosen while the key was A. Once the key is B, the same
  // stored answer reads 0 and earns the new score of 5, without being sent again.
  expect(await childsQuestion()).toMatchObject({ isCorrect: 1 });

  await wang.get('/qbms/qbtNeatenRest/updateAppQbts', [{ id, answerContent: 'B', score: 5 }]);
  expect(await childsQuestion()).toMatchObject({ isCorrect: 0, studentFlawSweeperDomain: { userScore: 5 } });
});

test.each([
  [card([]), { errMsg: '请至少添加一道题目' }],
  [card([{ ...question, answerContent: 'E' }]), { errMsg: '第1题的答案不在选项中' }],
  [card([question], { finishTime: 1 }), { errMsg: '发布时间必须小于截止时间' }],
  [card([question], { qrType: 7 }), { errMsg: '作业类型有误' }],
  [{ ...card([question]), subjectId: '77' }, { errMsg: '请选择年级和学科' }],
  [{ ...card([question]), ctchClassIds: [classId(organIds.second, 21)] }, { errCode: forbidden }],
])('a refused card leaves nothing behind, case %#', async (body, refusal) => {
  const wang = await teacher();
  // Taken before the refused request, so that comparing the whole list shows a work that was
  // stored in spite of the error.
  const before = await worksOf(wang);
  expect(await wang.post(path, body)).toMatchObject(refusal);
  expect(await worksOf(wang)).toEqual(before);
});
