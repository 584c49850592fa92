import { useEffect } from 'react';
import { useQueryOpenCourseDetailV3s, type RecordFilter } from '@/api/research/records';
import { useTempListData } from '../filters/managementFilters';

/** A manager's list, from which the screen of a record's pages takes its fresh copy. */
export function useSharedRecords(filter: RecordFilter) {
  const records = useQueryOpenCourseDetailV3s(filter);
  const [, share] = useTempListData();
  useEffect(() => share(records.list), [share, records.list]);
  return records;
}
