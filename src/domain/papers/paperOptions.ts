import { wholePercent } from '@/domain/numbers';
import { dayBounds } from '@/domain/time/calendar';
import type { Period } from '@/domain/time/periods';
import type { Terms } from '@/domain/works/publishing';
import { BasketKind } from './basket';

export enum MakeType {
  basket = 1,
  layered = 2,
  individual = 3,
  card = 4,
}

/** The last three characters of a paper's code `outFuseSet`, in the order in which they are offered. */
export const pageLayoutCodes = ['211', '110', '010', '111', '101', '100', '000'] as const;

/** What a teacher chose when she screened her classes' wrong questions. */
interface Screening extends Period {
  editionIds: string[];
  isOriginal: boolean;
  isSimilarity: boolean;
  beginCorrectRate: number;
  endCorrectRate: number;
  questionBankIds: string[];
  workIds: string[];
  examIds: string[];
  chapterIds: string[];
  sectionIds: string[];
  knowledgeIds: string[];
  layereds: number[];
}

/** The share of a paper's options that comes from the screening. */
export const screeningOptions = (screening: Screening) => ({
  editionId: screening.editionIds[0],
  beginCorrectRate: screening.beginCorrectRate,
  endCorrectRate: screening.endCorrectRate,
  questionBankIds: [...screening.questionBankIds, ...screening.workIds, ...screening.examIds],
  chapterIds: screening.chapterIds,
  sectionIds: screening.sectionIds,
  knowledgeIds: screening.knowledgeIds,
  layereds: screening.layereds,
  /** What stands on the paper; the page layout's code is still to follow. */
  outFuseSet: `${screening.isOriginal ? 1 : 0}1${screening.isSimilarity ? 0 : 1}`,
  ...dayBounds(screening.beginTime, screening.endTime),
});

/** All that a teacher has set for a paper that is yet to be made. */
export interface PaperOptions extends ReturnType<typeof screeningOptions>, Terms {
  makeType: MakeType;
  qbtRedisKeyType?: number;
  /** The most questions that one paper may have. */
  pushErrorCount?: number;
  ctchClassIds: string[];
  gradeId: string;
  subjectId: string;
  customName?: string;
  /** 1 homework, 2 exam. */
  qrType: number;
  toStudent: boolean;
  isAddScore: number;
  /** 0: only to be looked at. */
  isPreview?: number;
}

/** What a paper from the basket is asked for with. */
export function basketRequest(options: PaperOptions) {
  const { customName, outFuseSet, qrType, toStudent, subjectId, gradeId, editionId } = options;
  const { startTime, finishTime, isAddScore, isPhoto, isShowAnswer, isShowScore, answerTime } = options;
  return {
    customName,
    outFuseSet,
    qrType,
    toStudent,
    subjectId,
    gradeId,
    editionId,
    startTime,
    finishTime,
    isAddScore,
    isPhoto,
    isShowAnswer,
    isShowScore,
    ...(isShowAnswer === 2 && { answerTime }),
    qbtRedisKeyType: options.qbtRedisKeyType ?? BasketKind.wrong,
    isUseAnswerLine: 1,
    isPreview: 1,
  };
}

/** What layered and individual papers are asked for with. */
export function reelsRequest(options: PaperOptions) {
  const layereds = options.makeType === MakeType.individual ? null : options.layereds;
  return {
    ...options,
    layereds,
    beginCorrectRate: wholePercent(options.beginCorrectRate),
    endCorrectRate: wholePercent(options.endCorrectRate),
    questionRegroupDomain: { ...options, name: options.customName, layereds },
  };
}
