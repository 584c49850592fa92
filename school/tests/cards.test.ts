/** @jest-environment node */
import { classId } from '../seed/classes';
import { organIds } from '../seed/organs';
import { classSet, forbidden, seededSchool, worksOf } from './cycleFixture';

const { teacher, family } = seededSchool();
const path = '/qbms/qbRest/addClassStudentsCardReelV2s';
const ownClass = classId(organIds.first, 35);
const question = { qbTypeId: 102, questionNumber: '1', answerContent: 'A', optionCount: 4, score: 2 };

/**
 * `settings` is spread last and so wins over the defaults of `classSet`: `{ finishTime: 1 }`
 * replaces the finish time of tomorrow.
 */
const card = (questions: object[], settings: object = {}) => ({
  ...{ gradeId: '9', subjectId: '2', ctchClassIds: [ownClass] },
  qbrTitleDomains: [{ name: '一、单选题', qbTypeId: 102, questionBankTopicDomains: questions }],
  questionRegroupDomain: { ...classSet(ownClass), name: '周测卡', qrType: 1, ...settings },
});

test('a card made from a template is stored and reaches the class', async () => {
  const wang = await teacher();
  const [template] = await worksOf(wang, { isCardTemplate: 0 });
  const { teacherQbrId: id } = await wang.get<{ teacherQbrId: string }>(
    path,
    card([question], { superId: template!.id }),
  );
  // The type of a question is sent as the number 102 and comes back as the text '102', so the
  // expectation overrides that one field.
  expect(await wang.get('/qbms/qbRest/queryQuestionRegroupToJobCheck', { questionRegroupId: id })).toMatchObject({
    questionRegroupDomain: { isCard: 0, isExtendTemplate: 0 },
    detailList: [{ name: '一、单选题', questionBankTopicDomains: [{ ...question, qbTypeId: '102' }] }],
  });
  // The family reads through a session of its own, which shows that the work was published to the
  // class and not just kept for its maker.
  expect(await worksOf(await family())).toContainEqual(expect.objectContaining({ id }));
});

// Each row spoils one thing in a card that is otherwise accepted: no question at all; the answer E
// where four options end at D; a finish time of 1, long before the start of yesterday; a class of
// the second school.
test.each([
  [card([]), { errMsg: '请至少添加一道题目' }],
  [card([{ ...question, answerContent: 'E' }]), { errMsg: '第1题的答案不在选项中' }],
  [card([question], { finishTime: 1 }), { errMsg: '发布时间必须小于截止时间' }],
  [{ ...card([question]), ctchClassIds: [classId(organIds.second, 21)] }, { errCode: forbidden }],
])('a refused card leaves nothing behind, case %#', async (body, refusal) => {
  const wang = await teacher();
  // The whole list is compared before and after, so a work stored ahead of the check that refuses
  // it would show.
  const before = await worksOf(wang);
  expect(await wang.post(path, body)).toMatchObject(refusal);
  expect(await worksOf(wang)).toEqual(before);
});
