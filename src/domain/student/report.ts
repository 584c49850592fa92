import type { LessonQuestion } from '@/domain/lessons/microLesson';
import { figure } from '@/domain/reports/figure';
import { reBytesStr } from '@/domain/text/text';
import { isObjective } from '@/domain/works/questionTypes';

/** A question with what the child and its class made of it. */
export interface AnsweredQuestion extends LessonQuestion {
  gradeId?: string;
  subjectId?: string;
  selectAnswer?: string;
  /** The analysis, as HTML. */
  parse?: string;
  /** 0: the times were measured. They are in seconds. */
  isUserMark?: number;
  timeConsuming?: number;
  avgTimeConsuming?: number;
  studentFlawSweeperDomain?: { userScore?: number; remark?: string };
  avgUserSocre?: number;
  /** The verdicts on its sub-questions. */
  allUserMarkChis?: { isCorrect?: number }[];
  isMiniOwnSfs?: number;
  firstSfsId?: string;
}

export interface AnsweredSection {
  name?: string;
  /** 0: it has a title; 0: that tells its total. */
  isShowOwn?: number;
  isShowTotalScore?: number;
  allTotalScore?: number;
  questionBankTopicDomains?: AnsweredQuestion[];
}

/** A page that the child has handed in. */
export interface WorkPhoto {
  id: string;
  photoUrl: string;
  /** The same with the teacher's marks. */
  checkPhotoUrl?: string;
}

/** Nothing for a section that shows no title. A wide character weighs 2 against `limit`. */
export function sectionTitle(section: AnsweredSection, limit = Infinity): string | undefined {
  if (section.isShowOwn !== 0) return undefined;
  const name = section.name ?? '';
  const cut = reBytesStr(name, limit);
  const total = section.isShowTotalScore === 0 ? `(${figure(section.allTotalScore)}分）` : '';
  return cut + total + (cut === name ? '' : '...');
}

export type ReportRow =
  { kind: 'title'; title: string } | { kind: 'text' | 'objective' | 'other'; topic: AnsweredQuestion };

const longestTitle = 100;

function rowOf(topic: AnsweredQuestion): ReportRow {
  if (topic.isTitle === 2) return { kind: 'text', topic };
  return { kind: isObjective(topic.qbTypeId) ? 'objective' : 'other', topic };
}

export const reportRows = (sections?: AnsweredSection[] | null) =>
  (sections ?? []).flatMap((section): ReportRow[] => {
    const title = sectionTitle(section, longestTitle);
    const rows = (section.questionBankTopicDomains ?? []).map(rowOf);
    return title === undefined ? rows : [{ kind: 'title', title }, ...rows];
  });
