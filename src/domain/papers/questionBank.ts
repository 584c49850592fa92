import type { Named } from '@/domain/account/user';
import type { QuestionBankTopicDomain } from '@/domain/works/question';

/** A teaching aid or an exam paper in a list. */
export interface QbListItem extends Named {
  subjectId?: string;
  /** Its entry in the teacher's own list. */
  userQbId?: string;
  /** Present once the teacher has added it. */
  userQuestionBankDomain?: { id?: string };
  qbtRedisKeyType?: number;
  questionBankPicUrl?: string;
  gradeName?: string;
  /** 1 first term, 2 second term, 3 senior-school entrance exam. */
  semester?: number;
  editionName?: string;
  updateTime?: number;
  questionBankDomain?: Partial<Named> & { subjectId?: string };
  periodDomain?: Partial<Named>;
}

export interface BankFilter {
  /** 1 teaching aids, 2 exam papers. */
  qbType?: number;
  qrType?: number;
  questionBankFullName?: string | null;
  gradeId?: string;
  gradeIds?: string[];
  subjectId?: string;
  editionId?: string;
  /** "0": the whole year. */
  semester?: string | number;
  qbYear?: string;
  areaId?: string;
  pageNumber?: number;
  pageSize?: number;
}

/** Which page was served, of which. */
export interface PageRange {
  /** Absent where there are no pages. */
  qbPages?: unknown;
  qbPage?: number;
  minPage?: number;
  maxPage?: number;
}

export interface QuestionsPage extends PageRange {
  detailList?: QuestionBankTopicDomain[];
}

/** Where a question stands on a page's picture, in its pixels. */
export interface PictureBox {
  px: number;
  py: number;
  width: number;
  height: number;
  questionBankTopicDomain: QuestionBankTopicDomain;
}

export interface PicturePage extends PageRange {
  qbZipPicDomain?: { picUrl: string; userMarkCanvasDatas?: PictureBox[] };
}

export interface CatalogueEntry {
  jumpPage: number;
  topicContent: string;
}

/** A teacher's request for a teaching aid that the school doesn't have. */
export interface BankApplication {
  name: string;
  coverUrl: string;
  gradeId: string;
  subjectId: string;
  editionId: string;
  printingDateStr: string;
  /** A place in `semesters`; -1 for none. */
  termIndex: number;
}

export interface BankApplicationRecord {
  id?: string;
  name: string;
  /** 1 applied for, 2 being made, 3 done; any other: refused. */
  status: number;
  createTime: number;
}

/** The teaching aid that questions are picked from. */
export type TeachingTopicParams = Pick<QbListItem, 'subjectId' | 'userQbId' | 'qbtRedisKeyType'> & {
  questionBankId: string;
};

export const teachingTopicParams = ({ id, subjectId, userQbId, qbtRedisKeyType }: QbListItem): TeachingTopicParams => ({
  questionBankId: id,
  subjectId,
  userQbId,
  qbtRedisKeyType,
});

export const volumeLine = ({ gradeName = '', semester = 0, editionName = '' }: QbListItem) =>
  `${gradeName}${['', '上册', '下册', '中考'][semester] ?? ''} ${editionName}`;
