import { configureStore, Tuple } from '@reduxjs/toolkit';
import { useDispatch as useReduxDispatch, useSelector as useReduxSelector } from 'react-redux';
import { ofChild, ofUser } from './resets';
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

/**
 * What screens and popups share while the app runs; what the server holds lives in the query cache. Every point of a
 * writing pen passes through here, so no middleware looks at the actions or walks through the state.
 */
export const store = configureStore({
  reducer: {
    login: loginSlice.reducer,
    report: ofUser(reportSlice.reducer),
    learnReport: ofUser(learnReportSlice.reducer),
    work_collect: workCollectSlice.reducer,
    volume: volumeSlice.reducer,
    bankFilter: ofUser(bankFilterSlice.reducer),
    previewTopic: previewTopicSlice.reducer,
    stu_wrong: ofChild(stuWrongSlice.reducer),
    socket: socketSlice.reducer,
    train: ofChild(trainSlice.reducer),
    media: ofUser(mediaSlice.reducer),
    correct: ofUser(correctSlice.reducer),
    smart_pen: smartPenSlice.reducer,
    with_screen: ofUser(withScreenSlice.reducer),
    air_classroom: ofUser(airClassroomSlice.reducer),
    global: globalSlice.reducer,
    tab: tabSlice.reducer,
    smart: smartSlice.reducer,
    management_filters: managementFiltersSlice.reducer,
    managed_records: ofUser(managedRecordsSlice.reducer),
    surface: ofUser(surfaceSlice.reducer),
  },
  middleware: () => new Tuple(),
  devTools: __DEV__,
});

export type RootState = ReturnType<typeof store.getState>;

export const useSelector = useReduxSelector.withTypes<RootState>();
export const useDispatch = useReduxDispatch.withTypes<typeof store.dispatch>();
/** For code outside a component. */
export const { dispatch } = store;
