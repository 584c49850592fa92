import { WorkItemType } from '@/config/constants';
import type { Named } from '@/domain/account/user';
import { wholePercent } from '@/domain/numbers';
import { screeningOptions, type PaperOptions } from '@/domain/papers/paperOptions';
import type { ClassPublication } from './work';

/** The kinds of paper that are made of a class's wrong questions. */
export enum PaperKind {
  unified = 0,
  layered = 1,
  individual = 2,
}

export interface ScreeningRequest {
  beginTime: number;
  endTime: number;
  ctchClassIds: string[];
  subjectId: string;
  gradeId: string;
  editionId?: string;
  /** In whole percent. */
  beginCorrectRate: number;
  endCorrectRate: number;
  questionBankIds: string[];
  chapterIds: string[];
  sectionIds: string[];
  knowledgeIds: string[];
  pushErrorCount: number;
}

/** What counts the wrong questions for papers that have been set up. */
export const screeningOf = (options: PaperOptions): ScreeningRequest => ({
  beginTime: options.beginTime,
  endTime: options.endTime,
  ctchClassIds: options.ctchClassIds,
  subjectId: options.subjectId,
  gradeId: options.gradeId,
  editionId: options.editionId,
  beginCorrectRate: wholePercent(options.beginCorrectRate),
  endCorrectRate: wholePercent(options.endCorrectRate),
  questionBankIds: options.questionBankIds,
  chapterIds: options.chapterIds,
  sectionIds: options.sectionIds,
  knowledgeIds: options.knowledgeIds,
  pushErrorCount: options.pushErrorCount ?? 0,
});

type Conditions = Parameters<typeof screeningOptions>[0] & {
  classIds: string[];
  subjectIds: string[];
  gradeId?: string;
  maxCount: number | '';
};

/** The teaching aids, homework or exams among what some classes have been given, each once. */
export function sourcesOf(publications: ClassPublication[], kind: WorkItemType): Named[] {
  const sources = publications.flatMap(({ isQbOrQbr, questionRegroupDomain, questionBankDomain }) => {
    const isAid = Number(isQbOrQbr) === 1;
    const source = isAid ? questionBankDomain : questionRegroupDomain;
    return source && (isAid ? WorkItemType.teaching : questionRegroupDomain?.qrType) === kind ? [source] : [];
  });
  return [...new Map(sources.map((source) => [source.id, source])).values()];
}

/** What the count field holds after a change. */
export const countOf = (typed: string) => (/^\d/.test(typed) ? Number.parseInt(typed, 10) : '');

/** The request for these conditions, or the first thing that they lack. `defaults` are the teacher's own. */
export function screeningRequest(
  kind: PaperKind,
  conditions: Conditions,
  defaults: { gradeId?: string; subjectId?: string },
): ScreeningRequest | { refusal: string } {
  const { classIds, isOriginal, isSimilarity, maxCount } = conditions;
  const gradeId = conditions.gradeId || defaults.gradeId;
  const subjectId = conditions.subjectIds[0] ?? defaults.subjectId;
  if (classIds.length === 0) return { refusal: '请选择班级' };
  if (kind === PaperKind.unified && !isOriginal && !isSimilarity) return { refusal: '请选择配题规则' };
  if (!gradeId) return { refusal: '请选择班级' };
  if (!subjectId) return { refusal: '请选择学科' };
  if (!maxCount) return { refusal: '请输入推送题目数' };

  const { layereds: _layers, outFuseSet: _code, ...options } = screeningOptions(conditions);
  return {
    ...options,
    ctchClassIds: classIds,
    subjectId,
    gradeId,
    beginCorrectRate: wholePercent(options.beginCorrectRate),
    endCorrectRate: wholePercent(options.endCorrectRate),
    pushErrorCount: maxCount,
  };
}
