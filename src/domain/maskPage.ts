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
}

/** Names a page among those of all paper types. */
export const pageKeyOf = (pageId: number, paperTypeInt: number) => `${pageId}-${paperTypeInt}`;
