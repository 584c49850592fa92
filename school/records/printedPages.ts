import type { CommentBox } from '@/domain/research/openCourse';
import type { Sheet } from '../drawings/sheet';
import { tableByWork } from './table';

/** One printed page: paper type and page id are what the pen reads from the paper. Frozen once in use. */
export interface PrintedPage {
  id: string;
  pageId: number;
  paperType: string;
  paperTypeInt: number;
  pageNumber: number;
  /** "" for a page that belongs to no work. */
  workId: string;
  /** Of a page of a printed book. */
  bookId?: string;
  /** Of a page of a form. */
  commentBoxes?: CommentBox[];
  sheet: Sheet;
  /** How often it was drawn anew. */
  corrections?: number;
  /** Of a teaching aid whose maker has not supplied this page's picture. */
  hasNoPicture?: boolean;
}

/** Where a question, or a part of it, stands on a printed page; lengths in page pixels. Frozen with its page. */
export interface Box {
  id: string;
  workId: string;
  questionId: string;
  subQuestionId?: string;
  /** Orders the boxes of one question, from 1. */
  childQuestionId: number;
  /** The `id` of the page's record. */
  printedPageId: string;
  left: number;
  top: number;
  right: number;
  bottom: number;
}

export const printedPageTables = () => ({
  pages: tableByWork<PrintedPage>(),
  boxes: tableByWork<Box>(),
});
