import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { formatDate } from '@/domain/time/time';

/** A notebook: what one writer has made of a printed book. */
export interface userHwDomain {
  id: string;
  /** The book, by which pages, strokes and records of clears are asked for. */
  hwId: string;
  name: string;
  /** 0: a favourite. */
  isFavorite: number;
  /** 0: it doesn't open from the lists of notebooks. */
  isSyncStudent?: number;
  /** 0: it has records of clears. */
  isClean?: number;
  isQbOrQbr?: number;
  updateTime?: number;
  maskPageJsons?: { dataList?: MaskPageDomain[] };
}

/** Those of a folder, the favourites, or with `isHwc` the loose ones. */
export interface NotebookFilter {
  hwcId?: string;
  isFavorite?: 0;
  isHwc?: 1;
  subjectId?: string;
}

/** Strokes that were cleared and kept. */
export interface StrokeFileRecord {
  id: string;
  /** 1: all pages were cleared. */
  cleanType: number;
  createTime: number;
  cleanMsg: string;
}

export const viewerParams = ({ id, isFavorite, name, hwId }: userHwDomain) => ({
  id,
  isFavorite,
  title: name,
  qbId: hwId,
});

export const shownUpdateTime = (time?: number) => (time ? formatDate(time, 'yyyy.MMdd.HH:mm') : '无');
