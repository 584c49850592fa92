import { combineReducers, configureStore, Tuple } from '@reduxjs/toolkit';
import { useDispatch as useReduxDispatch, useSelector as useReduxSelector } from 'react-redux';
import { forgettingUsers, ofChild, ofSchool, type Kept } from './resets';
import { airClassroomSlice } from './slices/airClassroom';
import { bankFilterSlice } from './slices/bankFilter';
import { correctSlice } from './slices/correct';
import { globalSlice } from './slices/global';
import { learnReportSlice } from './slices/learnReport';
import { loginSlice } from './slices/login';
import { mediaSlice } from './slices/media';
import { previewTopicSlice } from './slices/previewTopic';
import { reportSlice } from './slices/report';
import { smartSlice } from './slices/smart';
import { smartPenSlice } from './slices/smartPen';
import { socketSlice } from './slices/socket';
import { stuWrongSlice } from './slices/stuWrong';
import { surfaceSlice } from './slices/surface';
import { tabSlice } from './slices/tab';
import { managedRecordsSlice, managementFiltersSlice } from './slices/teachingManagement';
import { trainSlice } from './slices/train';
import { volumeSlice } from './slices/volume';
import { withScreenSlice } from './slices/withScreen';
import { workCollectSlice } from './slices/workCollect';

const slices = combineReducers({
  login: loginSlice.reducer,
  report: reportSlice.reducer,
  learnReport: ofSchool(learnReportSlice.reducer),
  work_collect: workCollectSlice.reducer,
  volume: volumeSlice.reducer,
  bankFilter: bankFilterSlice.reducer,
  previewTopic: previewTopicSlice.reducer,
  stu_wrong: ofChild(stuWrongSlice.reducer),
  socket: socketSlice.reducer,
  train: ofChild(trainSlice.reducer),
  media: mediaSlice.reducer,
  correct: correctSlice.reducer,
  smart_pen: smartPenSlice.reducer,
  with_screen: withScreenSlice.reducer,
  air_classroom: airClassroomSlice.reducer,
  global: globalSlice.reducer,
  tab: tabSlice.reducer,
  smart: smartSlice.reducer,
  management_filters: managementFiltersSlice.reducer,
  managed_records: managedRecordsSlice.reducer,
  surface: surfaceSlice.reducer,
});

export type RootState = ReturnType<typeof slices>;

/** What belongs to the device. All else goes with its user. */
const ofDevice: Kept<RootState> = {
  global: 'all',
  socket: 'all',
  // Mere positions in lists.
  management_filters: 'all',
  login: ['canMobileAuth'],
  // The pen module reports only changes.
  smart_pen: [
    'pens',
    'connectedPen',
    'connectPenStatus',
    'sdkConnectPenStatus',
    'battery',
    'dataSyncMode',
    'unSynchronizedDataPercentage',
    'waitUploadData',
    'isStrokesUploading',
    'tk',
    'fc',
    'updateInfo',
    'updateProgress',
  ],
};

export const reducer = forgettingUsers<RootState>(slices, ofDevice);

/**
 * What screens and popups share while the app runs; what the server holds lives in the query cache. Every point of a
 * writing pen passes through here, so no middleware looks at the actions or walks through the state.
 */
export const store = configureStore({
  reducer,
  middleware: () => new Tuple(),
  devTools: __DEV__,
});

export const useSelector = useReduxSelector.withTypes<RootState>();
export const useDispatch = useReduxDispatch.withTypes<typeof store.dispatch>();
/** For code outside a component. */
export const { dispatch } = store;
