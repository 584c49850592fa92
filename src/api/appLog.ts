import type { FilePart } from '@/platform/multipart';
import { longTimeout, postFormAPI } from './client';
import { addAppLogPath } from './paths';
import { write } from './write';

/** Hands a log file to the maker's support; a truthy reply means that it arrived. */
export const addAppLog = write<{ remark: string; file: FilePart }, unknown>({
  path: addAppLogPath,
  post: ({ remark, file }) => postFormAPI(addAppLogPath, [['remark', remark], ['file', file]], longTimeout),
});
