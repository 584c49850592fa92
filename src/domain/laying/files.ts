/** One laid file of a work. */
export interface MaskDomain {
  qbId: string;
  isQbOrQbr: number;
  wordPageType?: number;
  /** Its `ContentMode`. */
  isUseLastFile?: number;
  updateTime?: number;
  destPdf: string;
  qbJson?: { name?: string; zipUrl?: string };
}

/** One package of class copies. */
export interface MaskExtendFile {
  name?: string;
  updateTime?: number;
  zipUrl: string;
}

/** A document that a school has uploaded to make a form of. */
export interface HandwritingDetail {
  id: string;
  name: string;
  createTime?: number;
  /** 0: laid. */
  isMask?: number;
  createId?: string;
}

/** How many sheets one record of a form may take. */
export const sheetCounts = [1, 2, 4];
