/*
 * Reads a list of class records and deletes chosen ones by id. The deletion refreshes the very
 * `key` that the list is read under, so a change to one must reach the other.
 */
import { deleteClassRecords, queryOwnClassRecordDetails } from '@/api/core/paths';
import { readRows } from '@/api/core/read';
import { write } from '@/api/core/write';

const key = 'queryOwnClassRecordDetails';

/** A lesson's board handwriting as a PDF. */
export interface ClassRecord {
  id: string;
  name: string;
  createTime: number;
  pdfUrl: string;
}

export const useQueryOwnClassRecordDetails = readRows<ClassRecord>({
  path: queryOwnClassRecordDetails,
  params: {},
  key: [key],
  isBackground: true,
  staleTime: 0,
});

export const deleteClassRecordsMutation = write<Pick<ClassRecord, 'id'>[]>({
  path: deleteClassRecords,
  loading: '正在处理',
  success: '删除成功',
  refresh: [key],
});
