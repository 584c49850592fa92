import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { BandFilter } from '@/domain/reports/bandFilter';
import type { Selection } from '@/domain/reports/selection';
import { setterOf } from './setterOf';

/** What the learning report is about; the teacher finds it again when she comes back. */
interface LearnReport extends Selection {
  /** 0 one work, 1 the history of several. */
  levelIndex: number;
  filterInfo: BandFilter;
}

const initialState: LearnReport = {
  levelIndex: 0,
  filterInfo: { minScore: 80, maxScore: 100, minRank: 1, maxRank: 20 },
  gradeId: '',
  classList: [],
  works: [],
};
const set = setterOf<LearnReport>();

export const learnReportSlice = createSlice({
  name: 'learnReport',
  initialState,
  reducers: {
    changeLevelIndex: set('levelIndex'),
    changeFilterInfo: set('filterInfo'),
    changeSelection: (state, { payload }: PayloadAction<Selection>) => ({ ...state, ...payload }),
  },
});

export const { changeLevelIndex, changeFilterInfo, changeSelection } = learnReportSlice.actions;
