import { answerOptions } from '@/config/constants';
import { isOptionChosen, toggleAnswer } from '@/domain/works/answerContent';
import { isWritten, questionTypeOf } from '@/domain/works/questionTypes';
import type { AnsweredQuestion, AnsweredSection, WorkPhoto } from './report';

/** A work as it is handed in without a pen. */
export interface AnswerSheet {
  /** `isPhoto`: 0 photos are required, 1 none are taken, else they may be added. */
  questionRegroupDomain?: { isPhoto?: number; gradeId?: string; subjectId?: string; editionId?: string };
  qbrPhotoDomains?: WorkPhoto[];
  detailList?: AnsweredSection[];
}

/** What was chosen and not yet sent, by the question's id. */
export type Choices = Record<string, string>;

export const tooLate = '已超过截止时间，不允许修改';

export const lastPhoto = '请先提交新照片再删除';

export const photoRule = ({ questionRegroupDomain }: AnswerSheet) =>
  questionRegroupDomain ? questionRegroupDomain.isPhoto : 0;

/** The answer came from the pen or has been marked. */
export const isLocked = ({ studentFlawSweeperDomain }: Pick<AnsweredQuestion, 'studentFlawSweeperDomain'>) =>
  /^(autoCorrect|autoPenPoint)/.test(studentFlawSweeperDomain?.remark ?? '');

export const optionCountOf = ({ optionCount }: AnsweredQuestion) =>
  Math.min(Math.trunc(Number(optionCount)) || 0, answerOptions.length);

export const answerOf = (question: AnsweredQuestion, choices: Choices) =>
  (isLocked(question) ? undefined : choices[question.id]) ?? question.selectAnswer ?? '';

/** The scored sections, with the questions that can be answered by a tap. */
export const shownSections = ({ detailList }: AnswerSheet) =>
  (detailList ?? [])
    .filter(({ allTotalScore }) => Number(allTotalScore) > 0)
    .map((section) => ({
      ...section,
      questions: (section.questionBankTopicDomains ?? []).filter(
        (question) => !isWritten(question.qbTypeId) && optionCountOf(question) > 0,
      ),
    }))
    .filter(({ questions }) => questions.length > 0);

/** What a tap on the option at `index` does: a new answer, a refusal, or nothing. */
export function tapOption(question: AnsweredQuestion, answerContent: string, index: number, submitEnable: boolean) {
  const answered = { qbTypeId: question.qbTypeId, answerContent };
  const takesOne = (questionTypeOf(question.qbTypeId)?.picks ?? 1) === 1;
  if ((takesOne && isOptionChosen(answered, index)) || isLocked(question)) return {};
  return submitEnable ? { answer: toggleAnswer(answered, index) } : { refusal: tooLate };
}

const entryOf = (question: AnsweredQuestion, choices: Choices) => ({
  questionBankId: question.questionBankId,
  questionBankTopicId: question.id,
  qbSource: question.isMiniOwnSfs,
  sfsId: question.firstSfsId,
  topicId: question.topicId,
  selectAnswer: answerOf(question, choices),
});
export type AnswerEntry = ReturnType<typeof entryOf>;

/** The answers to send, or the first thing that stands in the way. */
export function submissionOf(
  sheet: AnswerSheet,
  choices: Choices,
  photoCount: number,
  submitEnable: boolean,
): { entries: AnswerEntry[] } | { refusal: string } {
  if (!submitEnable) return { refusal: tooLate };
  const entries = shownSections(sheet)
    .flatMap(({ questions }) => questions)
    // Marked on paper without being read: nobody could ever choose its answer.
    .filter((question) => !isLocked(question) || question.selectAnswer)
    .map((question) => entryOf(question, choices));
  if (entries.some(({ selectAnswer }) => !selectAnswer)) return { refusal: '请全部选择后提交！' };
  if (photoRule(sheet) === 0 && photoCount === 0) return { refusal: '按页拍照上传答案后才能提交' };
  return { entries };
}
