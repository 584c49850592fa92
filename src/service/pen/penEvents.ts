/*
 * Connects the pen module's events to the rest of the app through one table of handlers. Most
 * handlers put their values into the smart pen slice and end there. Others go on from that to
 * storage, the log, a new scan, a refetch or a change of page. A few leave the state alone: live
 * strokes go out over the socket, a picture of writing goes to recognition, and two events open a
 * dialog.
 */
import { knownPushSetting, queryOwnWsIsPushKey } from '@/api/account/pushSetting';
import { StudentMaskDataKey } from '@/api/core/keys';
import { FunctionMaskPageDataKey } from '@/api/pens/functionPages';
import { inkColourKey, inkThicknessKey } from '@/config/storageKeys';
import { PenStatus } from '@/domain/pens/pen';
import { decodeForm } from '@/domain/text/formCodec';
import { includeRouteNames, navigate } from '@/nav/navigation';
import { startScan, writePenLog } from '@/pen/penService';
import type { SmartPenHandlers } from '@/pen/useBindSmartPenService';
import { AppType } from '@/platform/appType';
import { timeLine, writeStream } from '@/platform/logs/logs';
import { strokeFiles } from '@/platform/pen/strokeFiles';
import { storage } from '@/platform/storage/storage';
import { confirm } from '@/popup/confirm';
import { sendSocketData } from '@/service/socket';
import { invalidate } from '@/store/queryClient';
import { logEnable } from '@/store/serverType';
import {
  changeBattery,
  changeConnectedPen,
  changeConnectPenStatus,
  changeCorrectPointData,
  changeCorrectStuId,
  changeDataSyncMode,
  changeDiscoverPens,
  changeRealTimeReceivePenPointData,
  changeRealTimeReceivePenPointDataContainIgnored,
  changeSdkConnectPenStatus,
  changeSmartPenUpdateInfo,
  changeSmartPenUpdateProgress,
  changeSyncStatus,
  changeTkAndFc,
  changeUnSyncCount,
  changeUnSynchronizedDataPercentage,
} from '@/store/slices/smartPen';
import { dispatch } from '@/store/store';
import { chooseCorrectClass } from './ChooseCorrectClass';
import { recognise } from './recognition';

const linked = 2;
const unlinked = 1;

/**
 * Adds one line with its time to the log for every change of mode, and only where logging is
 * enabled.
 */
function logSyncMode(mode: number) {
  if (logEnable) void writeStream({ key: 'sync_mode_log', value: `${timeLine()}syncMode=${mode}\n` });
}

/** Shows live writing to whoever watches, unless the user keeps it to themselves. */
async function passOn(path: string) {
  // Only a known value of 1 holds the strokes back; as long as no setting is known they are sent.
  if (knownPushSetting()?.isPush === 1) return;
  const method = AppType({ xq: 'serveraddStudentStrokesWs', xqteacher: 'serveraddTeacherStrokesWs' });
  // The event carries just the path of a file, so the strokes are read and decoded here before
  // sending.
  sendSocketData({ method, strokeV2Form: decodeForm(await strokeFiles.read(path)) });
}

/** Opens the page that is written on: for a teacher that is the board. */
const followWriting = () => navigate('RealTimeStrokes');

/** What the app does on the pen module's events: most become a field of the pen state, which the screens follow. */
export const penEvents: SmartPenHandlers = {
  sdkConnectPenStatusCallback({ sdkConnectStatus }) {
    writePenLog(`sdkConnectStatus = ${JSON.stringify(sdkConnectStatus)}`);
    const { status = 0, i, i1 } = sdkConnectStatus;
    // Status 2 counts as linked only if i and i1 are both 0. So 2 with i = 0 and i1 = 1 is stored
    // as 1, and so is 2 with either of them missing. Other statuses pass unchanged.
    const isHalfLinked = status === linked && !(i === 0 && i1 === 0);
    dispatch(changeSdkConnectPenStatus({ status: isHalfLinked ? unlinked : status, time: Date.now() }));
  },
  penListCallback({ pens }) {
    dispatch(changeDiscoverPens(pens));
    writePenLog(`pens = ${JSON.stringify(pens)}`);
  },
  connectedPenCallback: ({ connectedPen }) => dispatch(changeConnectedPen(connectedPen)),
  penBatteryCallback: ({ battery = 0 }) => dispatch(changeBattery(battery)),
  // A lost connection starts a new scan, so that the pen can be found again. A connection with
  // isAsked unset marks the page masks and the push setting as outdated, so they are read anew.
  connectPenStatusCallback(status, isAsked) {
    dispatch(changeConnectPenStatus(status));
    // These two screens look after their pens themselves.
    if (status === PenStatus.Disconnected && !includeRouteNames(['WorkCollect', 'WithScreen'])) startScan();
    if (status === PenStatus.Connected && !isAsked)
      invalidate(StudentMaskDataKey, FunctionMaskPageDataKey, queryOwnWsIsPushKey);
  },
  dataSyncModeCallback({ dataSyncMode }) {
    dispatch(changeDataSyncMode(dataSyncMode));
    logSyncMode(dataSyncMode);
  },
  syncStatusCallback: ({ syncStatus }) => dispatch(changeSyncStatus(syncStatus)),
  unSyncCountCallback: ({ unSyncCount }) => dispatch(changeUnSyncCount(unSyncCount)),
  unSynchronizedDataPercentageCallback: ({ unSynchronizedDataPercentage }) =>
    dispatch(changeUnSynchronizedDataPercentage(unSynchronizedDataPercentage)),
  // A point with ignorePageId reaches only the field that contains ignored ones; any other is
  // stored in both. The store is filled before the page changes, so the board finds the point
  // there when it opens.
  realTimeReceivePenPointDataCallback({ realTimeReceivePenPointData: point }) {
    if (!point.ignorePageId) dispatch(changeRealTimeReceivePenPointData(point));
    dispatch(changeRealTimeReceivePenPointDataContainIgnored(point));
    if (!point.ignorePageId && includeRouteNames(['Tab', 'TeaPenWork'])) followWriting();
  },
  // A piece that can't be read or decoded is dropped silently; the next event starts afresh.
  onlinePointDataCallback: ({ onlinePointData }) => void passOn(onlinePointData).catch(() => undefined),
  // Kept twice: in the state for the screens of this run, and in storage beyond it.
  tkAndFcCallback({ tk, fc }) {
    dispatch(changeTkAndFc({ tk, fc }));
    storage.set(inkThicknessKey, tk);
    storage.set(inkColourKey, fc);
  },
  firmwareVersionCallback: ({ version, newVersion, url }) =>
    dispatch(changeSmartPenUpdateInfo({ version, newVersion, url })),
  otaUpdateCallback: ({ otaUpdateSuccess, otaUpdateMsg, otaUpdateStatus }) =>
    dispatch(changeSmartPenUpdateProgress({ otaUpdateSuccess, otaUpdateMsg, otaUpdateStatus })),
  // The key travels along because recognise hands it back to the module when it is done, also
  // after a failure.
  ocrImageCallback: ({ ocrImagePath, ocrKey }) => void recognise(ocrImagePath, ocrKey),
  correctStuIdCallback: ({ stuId }) => dispatch(changeCorrectStuId(stuId)),
  correctPointDataCallback: ({ correctPointData }) => dispatch(changeCorrectPointData(correctPointData)),
  // Forced, since the pen waits for a class. A missing time falls back to the dialog's default,
  // the present.
  chooseClassIdCallback: ({ classIds, time }) => chooseCorrectClass({ classIds, time, force: true }),
  promptCallback() {
    const title = '检测到您的笔迹长时间连笔，请检查笔头是否脱落或者卡死！';
    void confirm({ title, submitTitle: '我知道了', force: true });
  },
};
