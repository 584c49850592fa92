import { createSlice } from '@reduxjs/toolkit';
import type { OpenCourse } from '@/domain/research/openCourse';
import { setterOf } from './setterOf';

/** Positions in the lists of the filters, which hold on every management screen. */
const filters = { subjectIndex: 0, gradeIndex: 0, schoolIndex: 0, levelIndex: 0 };
export type TeachingManagementFilters = typeof filters;

export const managementFiltersSlice = createSlice({
  name: 'management_filters',
  initialState: filters,
  reducers: {
    changeManagementFilters: (state, { payload }: { payload: Partial<TeachingManagementFilters> }) => ({
      ...state,
      ...payload,
    }),
  },
});

/** The records that a manager's list showed last. */
const shown: { tempListData?: OpenCourse[] } = {};

export const managedRecordsSlice = createSlice({
  name: 'managed_records',
  initialState: shown,
  reducers: { changeTempListData: setterOf<typeof shown>()('tempListData') },
});

export const { changeManagementFilters } = managementFiltersSlice.actions;
export const { changeTempListData } = managedRecordsSlice.actions;
