import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { ownSid } from '@/domain/lessons/stageControls';
import type { PenPointData, PenStatus, PenUpdateInfo, PenUpdateProgress, SmartPen } from '@/domain/pens/pen';
import { setterOf } from './setterOf';

/** The app's one picture of the smart pen, as the pen module reports it. */
interface SmartPenState {
  /** The app may connect one of the user's pens by itself. */
  isAutoConnect: boolean;
  /** A screen connects the pens of others one after the other: for that time the app leaves all pens alone. */
  isCollecting: boolean;
  /** Found by the current scan. */
  pens: SmartPen[];
  connectedPen?: SmartPen;
  connectPenStatus?: PenStatus;
  /** The link's own status; a new record each time, so that the same one twice counts as two. */
  sdkConnectPenStatus?: { status: number; time: number };
  /** In percent. */
  battery?: number;
  dataSyncMode?: unknown;
  unSynchronizedDataPercentage?: number;
  /** How much stored writing waits for its upload. */
  waitUploadData: number;
  isStrokesUploading: boolean;
  /** The latest point on a page that is followed, and the latest on any page. */
  realTimeReceivePenPointData?: PenPointData;
  realTimeReceivePenPointDataContainIgnored?: PenPointData;
  /** Thickness and colour, 1 to 3. */
  tk: number;
  fc: number;
  /** The prompt to add a pen has had its turn. */
  hasShowAddPenAlert: boolean;
  updateInfo?: PenUpdateInfo;
  updateProgress?: PenUpdateProgress;
  /** The student whose answers the pen marks, until a marking screen has turned to him. */
  stuId?: string;
  /** The same for as long as the pen marks them; "1": the user writes for herself. */
  markedId?: string;
  /** Whose the latest writing here is: what a teacher marks with her own pen is the student's. "1" stands for the user. */
  ownerId?: string;
  /** The latest point written there. */
  correctPointData?: PenPointData;
}

const initialState: SmartPenState = {
  isAutoConnect: true,
  isCollecting: false,
  pens: [],
  waitUploadData: 0,
  isStrokesUploading: true,
  tk: 1,
  fc: 1,
  hasShowAddPenAlert: false,
};
const set = setterOf<SmartPenState>();

function takeTkAndFc(state: SmartPenState, { tk, fc }: PenPointData) {
  state.tk = tk || 1;
  state.fc = fc || 1;
}

export const smartPenSlice = createSlice({
  name: 'smart_pen',
  initialState,
  reducers: {
    changeAutoConnect: set('isAutoConnect'),
    changeCollecting: set('isCollecting'),
    changeDiscoverPens: set('pens'),
    changeConnectedPen: (state, { payload }: PayloadAction<SmartPen | null | undefined>) => {
      state.connectedPen = payload?.mac ? payload : undefined;
      if (!state.connectedPen) state.updateInfo = undefined;
    },
    changeBattery: set('battery'),
    changeConnectPenStatus: set('connectPenStatus'),
    changeSdkConnectPenStatus: set('sdkConnectPenStatus'),
    changeDataSyncMode: set('dataSyncMode'),
    changeUnSynchronizedDataPercentage: set('unSynchronizedDataPercentage'),
    changeRealTimeReceivePenPointData: (state, { payload }: PayloadAction<PenPointData | undefined>) => {
      state.realTimeReceivePenPointData = payload;
      state.ownerId = payload?.sid === ownSid ? state.markedId || ownSid : payload?.sid;
      if (payload) takeTkAndFc(state, payload);
      else state.realTimeReceivePenPointDataContainIgnored = undefined;
    },
    changeRealTimeReceivePenPointDataContainIgnored: (state, { payload }: PayloadAction<PenPointData | undefined>) => {
      state.realTimeReceivePenPointDataContainIgnored = payload;
      if (payload) takeTkAndFc(state, payload);
    },
    changeHasShowAddPenAlert: set('hasShowAddPenAlert'),
    changeSyncStatus: set('isStrokesUploading'),
    changeUnSyncCount: set('waitUploadData'),
    changeTkAndFc: (state, { payload }: PayloadAction<{ tk: number; fc: number }>) => {
      state.tk = payload.tk;
      state.fc = payload.fc;
    },
    changeSmartPenUpdateInfo: set('updateInfo'),
    changeSmartPenUpdateProgress: set('updateProgress'),
    changeCorrectStuId: (state, { payload }: PayloadAction<string | undefined>) => {
      state.stuId = payload;
      // The pen names him only once, and then writes for him until it names another.
      state.markedId = payload ?? state.markedId;
    },
    changeCorrectPointData: set('correctPointData'),
    /** Where the last login wrote, and whom it marked. */
    forgetWriter: (state) => {
      state.stuId = undefined;
      state.markedId = undefined;
      state.ownerId = undefined;
      state.correctPointData = undefined;
      state.realTimeReceivePenPointData = undefined;
      state.realTimeReceivePenPointDataContainIgnored = undefined;
    },
  },
});

export const {
  changeAutoConnect,
  changeCollecting,
  changeDiscoverPens,
  changeConnectedPen,
  changeBattery,
  changeConnectPenStatus,
  changeSdkConnectPenStatus,
  changeDataSyncMode,
  changeUnSynchronizedDataPercentage,
  changeRealTimeReceivePenPointData,
  changeRealTimeReceivePenPointDataContainIgnored,
  changeHasShowAddPenAlert,
  changeSyncStatus,
  changeUnSyncCount,
  changeTkAndFc,
  changeSmartPenUpdateInfo,
  changeSmartPenUpdateProgress,
  changeCorrectStuId,
  changeCorrectPointData,
  forgetWriter,
} = smartPenSlice.actions;
