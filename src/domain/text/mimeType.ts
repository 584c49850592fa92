/*
 * Finds the MIME type for the lower-case ending of a path, and gives the general binary type for
 * an ending that the table lacks.
 */
import { ownEntry } from '@/domain/ownEntry';
import { fetchFileExtension } from './text';

/**
 * Keys are in lower case without a dot, as the lookup asks for them: `a/B.PDF?x=1` is looked up as
 * `pdf`.
 */
const types: Record<string, string> = {
  apk: 'application/vnd.android.package-archive',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  gif: 'image/gif',
  html: 'text/html',
  jpeg: 'image/jpeg',
  jpg: 'image/jpeg',
  mp3: 'audio/mpeg',
  mp4: 'video/mp4',
  pdf: 'application/pdf',
  png: 'image/png',
  ppt: 'application/vnd.ms-powerpoint',
  pptx: 'application/vnd.openxmlformats-officedocument.presentationml.presentation',
  svg: 'image/svg+xml',
  txt: 'text/plain',
  webm: 'video/webm',
  webp: 'image/webp',
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  zip: 'application/zip',
};

/** MIME type by a file's ending. */
export const mimeType = (path: string) => ownEntry(types, fetchFileExtension(path)) ?? 'application/octet-stream';
