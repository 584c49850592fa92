import type { ContentMode, PageType } from '@/domain/laying/settings';
import type { Sheet } from '../drawings/sheet';
import { Table, tableByWork } from './table';

export interface LayingSettings {
  pageType: PageType;
  contentMode: ContentMode;
  isGrey: boolean;
}

/** What one laying has made. `workId` may name a form document too. */
export interface LaidFile extends LayingSettings {
  id: string;
  workId: string;
  name: string;
  path: string;
  /** What class copies are printed from. */
  sheets: Sheet[];
  time: number;
}

/** The class copies of a laid file. */
export interface CopyPackage {
  id: string;
  workId: string;
  laidFileId: string;
  name: string;
  path: string;
  /** Of copies that belong to no class yet: what the code of the smart notebook says. */
  hwId?: string;
  /** Copies share their work's pages, so each has a cover of its own that tells a pen whose it is. */
  covers: { printedPageId: string; studentId?: string }[];
  time: number;
}

/** A document of which a school makes a form for its research records. */
export interface FormDocument {
  id: string;
  name: string;
  organId: string;
  hwType: number;
  uploaderId: string;
  /** The sheets that one record takes. */
  ocUseCount: number;
  source: { pdf: Buffer } | { docx: Buffer } | { html: string };
  createTime: number;
}

export const layingTables = () => ({
  laidFiles: tableByWork<LaidFile>(),
  copyPackages: tableByWork<CopyPackage>(),
  formDocuments: new Table<FormDocument>(),
});
