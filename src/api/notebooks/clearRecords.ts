/*
 * Lists the stroke file records of a work, reads the mask pages of one record, and deletes records
 * by id. Each read waits for its id and asks nothing while that is absent or empty.
 */
import { file_list_key } from '@/api/core/keys';
import { deleteStrokeFileRecords, queryMaskPagesByRecordId, queryOwnStrokeFileRecords } from '@/api/core/paths';
import { readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { StrokeFileRecord } from '@/domain/notebooks/notebook';
import type { MaskPageDomain } from '@/domain/pens/maskPage';

export const useQueryOwnStrokeFileRecords = readRows<StrokeFileRecord, [{ qbId?: string; isQbOrQbr?: number }]>(
  (params) => ({ path: queryOwnStrokeFileRecords, params, isBackground: true, staleTime: 0, enabled: !!params.qbId }),
);

export const useQueryMaskPagesByRecordId = readRows<MaskPageDomain, [{ recordId?: string }]>((params) => ({
  path: queryMaskPagesByRecordId,
  params,
  isBackground: true,
  staleTime: 0,
  enabled: !!params.recordId,
}));

/**
 * The list of records gives no `key`, so its path is named here; `file_list_key` is that of the
 * notebook lists.
 */
export const deleteStrokeRecordsMutation = write<{ id: string }[]>({
  path: deleteStrokeFileRecords,
  loading: '正在处理',
  success: '删除成功',
  refresh: [queryOwnStrokeFileRecords, file_list_key],
});
