import { longTimeout, postFormAPI } from '@/api/core/client';
import { addAppLogPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import type { FilePart } from '@/platform/net/multipart';

/** Hands a log file to the maker's support; a truthy reply means that it arrived. */
export const addAppLog = write<{ remark: string; file: FilePart }, unknown>({
  path: addAppLogPath,
  isBackground: true,
  post: ({ remark, file }) =>
    postFormAPI(
      addAppLogPath,
      [
        ['remark', remark],
        ['file', file],
      ],
      longTimeout,
    ),
});
