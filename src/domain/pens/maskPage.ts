/** A page printed on dot paper. */
export interface MaskPageDomain {
  /** In the dots; above 0 on a real page. */
  pageId: number;
  pageNumber?: number;
  /** Name of the paper type, such as "Paper_A4P", and its number. */
  paperType?: string;
  paperTypeInt: number;
  /** In page pixels: 300 to the inch. */
  width?: number;
  height?: number;
  millWidth?: number;
  millHeight?: number;
  pageBgpUrl?: string;
  /** 0: what this device holds of the page is cleared before the page is shown. */
  isLoadStroke?: number;
  /** 0: the page may join the pages of its work. */
  isAdd?: number;
  /** Switches of the strokes' download; absent means 1. */
  isQueryHistory?: number;
  isQueryAll?: number;
  /** With `isQueryHistory` 0: the record of a clear whose strokes are meant. */
  recordId?: string;
  /** Whose strokes, where the page comes with them. */
  userOrStudentId?: string;
  /** The work that the page belongs to; `isQbOrQbr` 1: one period of a teaching aid, 2: an own work. */
  qbId?: string;
  realQbId?: string;
  isQbOrQbr?: number;
  periodId?: string;
  periodIdList?: string[];
  subjectId?: string;
  name?: string;
  /** 0: writing on the page opens the whole work, 1: the page alone. */
  isJump?: number;
}

/** The pages of a work for one writer. */
export interface WorkPages {
  dataList?: MaskPageDomain[];
  /** Place of the page to open first. */
  lastIndex?: number;
  /** 0: the work is published. */
  isPublish?: number;
}

/** Pixels of a page's picture to a millimetre: 300 to the inch. */
export const pagePixelsPerMillimetre = 11.811;

/** Names a page among those of all paper types. */
export const pageKeyOf = (pageId: number, paperTypeInt: number) => `${pageId}-${paperTypeInt}`;
