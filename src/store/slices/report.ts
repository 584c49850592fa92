import { createSlice } from '@reduxjs/toolkit';
import { setterOf } from './setterOf';

/** What the screens of a class report share with their title bars. */
interface Report {
  /** Tab: 0 by student, 1 by question, 2 score bands. */
  index: number;
  page: number;
  /** Absent while no report is open. */
  selectClassId?: string;
  selectClassName: string;
  /** Name of the work. */
  selectSubName: string;
  timeSummaryIndex: number;
  /** By the rate of right answers, not by number. */
  sortByAccuracy: boolean;
  reverseOrder: boolean;
}

const initialState: Report = {
  index: 0,
  page: 1,
  selectClassName: '',
  selectSubName: '',
  timeSummaryIndex: 0,
  sortByAccuracy: false,
  reverseOrder: false,
};
const set = setterOf<Report>();

export const reportSlice = createSlice({
  name: 'report',
  initialState,
  reducers: {
    changeIndex: set('index'),
    changePage: set('page'),
    changeSelectClassId: set('selectClassId'),
    changeSelectClassName: set('selectClassName'),
    changeSelectSubName: set('selectSubName'),
    changeTimeSummaryIndex: set('timeSummaryIndex'),
    changeSortByAccuracy: set('sortByAccuracy'),
    changeReverseOrder: set('reverseOrder'),
  },
});

export const {
  changeIndex,
  changePage,
  changeSelectClassId,
  changeSelectClassName,
  changeSelectSubName,
  changeTimeSummaryIndex,
  changeSortByAccuracy,
  changeReverseOrder,
} = reportSlice.actions;
