import { given } from '@/platform/device/phone.web';
import type { DocumentSource } from './documentSource';

/** A browser can search no folder but those that it plays. */
export const documentSource: DocumentSource = {
  isScanned: given.scansDocuments,
  root: '/shared',
  downloads: '/shared/Download',
};
