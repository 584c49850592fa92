/*
 * Reads the class records and deletes some of them; the shared key ties the two, so a deletion has
 * the list read again.
 */
import { deleteClassRecords, queryOwnClassRecordDetails } from './paths';
import { read } from './read';
import { write } from './write';

const key = 'queryOwnClassRecordDetails';

/** A lesson's board handwriting as a PDF. */
export interface ClassRecord {
  id: string;
  [field: string]: unknown;
}

const useRecords = read<ClassRecord[]>({
  path: queryOwnClassRecordDetails,
  params: {},
  key: [key],
  isBackground: true,
  staleTime: 0,
});
/**
 * One array for all renders without data, so effects that depend on it don't rerun.
 */
const none: ClassRecord[] = [];

export const useQueryOwnClassRecordDetails = () => useRecords().data ?? none;

export const deleteClassRecordsMutation = write<Pick<ClassRecord, 'id'>[]>({
  path: deleteClassRecords,
  loading: '正在处理',
  success: '删除成功',
  refresh: [key],
});
