import { PenStatus } from '@/domain/pens/pen';
import { navigate, removeRoute } from '@/nav/navigation';
import { PermissionHelper } from '@/nav/PermissionHelper';
import { system } from '@/platform/device/system';
import { writeStream } from '@/platform/logs/logs';
import { SmartPenManager } from '@/platform/pen/smartPenManager';
import { shareToChat } from '@/platform/share/shareToChat';
import { Toast } from '@/popup/Toast';
import { logEnable } from '@/store/serverType';
import { changeConnectPenStatus } from '@/store/slices/smartPen';
import { dispatch, store } from '@/store/store';
import { link, type ConnectionCallbacks } from './link';

/** Log of what the pens' link does. */
export const penLogKey = 'smart_pen_log';

export function writePenLog(text: string) {
  if (logEnable) void writeStream({ key: penLogKey, value: `${text}\n` });
}

/** Has the phone allow what pens need; `onGranted` runs once it does. */
export async function checkPermission(onGranted?: () => void) {
  const isExplained = !(await PermissionHelper.checkBluetoothPermission());
  // Another one may be open, for the camera.
  const endExplanation = () => isExplained && removeRoute('PermissionDescription');
  if (isExplained) {
    const message = '用户在扫描和连接智能笔等场景中需要您的蓝牙以及定位权限';
    navigate('PermissionDescription', { title: '蓝牙/定位权限说明', message });
  }
  SmartPenManager.checkPermissions(
    (refusal) => {
      endExplanation();
      Toast.error(refusal);
    },
    () => {
      endExplanation();
      if (!onGranted) return;
      if (system.os === 'android') onGranted();
      else void PermissionHelper.requestBluetoothPermission().then((isGranted) => isGranted && onGranted());
    },
  );
}

/** Found pens appear in the state store. */
export const startScan = () => void checkPermission(() => SmartPenManager.startScan());
export const stopScan = () => SmartPenManager.stopScan();

/** The latest word on which pen to connect; an earlier one may still wait for the user's permission. */
let lastWord = 0;

/** `callbacks` hear of this connection until the next `connect`. */
export function connect(mac: string, callbacks?: ConnectionCallbacks) {
  const word = ++lastWord;
  link.mac = mac;
  void checkPermission(() => {
    if (word !== lastWord) return;
    link.callbacks = callbacks;
    writePenLog(`connect = ${mac}`);
    SmartPenManager.connect(mac, 10, 500, 180000);
  });
}

/** `onDone` runs once the pen is ready for another phone, and at once when none was connected. */
export function disconnect(onDone?: () => void) {
  lastWord++;
  const { connectedPen, connectPenStatus } = store.getState().smart_pen;
  // The module gives up a connection in progress without a word.
  if (connectPenStatus === PenStatus.Connecting) dispatch(changeConnectPenStatus(PenStatus.Disconnected));
  link.onDisconnected = connectedPen ? onDone : undefined;
  if (!connectedPen) onDone?.();
  SmartPenManager.disconnect();
}

export interface UploadSettings {
  /** The signed-in account, which uploads; and whose writing it is when no pen says otherwise. */
  account: string;
  loginUserId: string;
  url: string;
  token: string;
  /** Printed pages with their students, and by class. */
  stuMask: Record<string, string>;
  oneStuMask: Record<string, string>;
  classOneStudentNumPages: Record<string, Record<string, string>>;
  ownPages: string[];
  discernPages: string[];
  ignorePages: string[];
  tkPages: Record<string, number>;
  fcPages: Record<string, number>;
  /** Writers by their pens. */
  macData: Record<string, string>;
}

/** Milliseconds after which the pen module forgets whose answers are being marked. */
const stuTimeOut = 600000;

/** Tells the pen module where writing goes and what the pages mean. */
export function setOtherData(settings: UploadSettings) {
  const { account, url, token, loginUserId, stuMask, oneStuMask, classOneStudentNumPages, ownPages } = settings;
  const { discernPages, macData, tkPages, fcPages, ignorePages } = settings;
  SmartPenManager.setAccount?.(account);
  SmartPenManager.setOtherData(
    url,
    token,
    loginUserId,
    stuMask,
    {},
    oneStuMask,
    { ...classOneStudentNumPages },
    ownPages,
    discernPages,
    macData,
    tkPages,
    fcPages,
    stuTimeOut,
    ignorePages,
  );
}

/** These go to the pen module as they are. */
export const {
  insertPointData,
  queryAllPointDataPageId,
  downloadPointData,
  generateImage,
  generateLatestImage,
  otaUpdate,
  setPointDataTK,
  setPointDataFC,
  startCorrecting,
  stopCorrecting,
  chooseClassId,
  getClassId,
  doOcrSuccess,
  checkInterval,
  checkUploadPointData,
  /** How much somebody has written on a page, and within a box of it in millimetres. */
  getAllPointDataCountPageId: queryAllPointDataCountPageId,
  getAllPointDataCountScope: queryAllPointDataScopeCount,
} = SmartPenManager;

export interface WrittenPage {
  userId: string;
  pageId: number;
  pageTypeInt: number;
  pageType: string;
}

/** Forgets this device's copy of a page; writing that still waits for its upload stays. */
export const clearPointData = ({ userId, pageId, pageTypeInt, pageType }: WrittenPage) =>
  SmartPenManager.clearPointData(userId, pageId, pageTypeInt, pageType, false);

/** Switches the phone's Bluetooth off and on again. */
export async function resetBluetooth() {
  if (!(await PermissionHelper.checkBluetoothPermission())) return Toast.error('权限获取失败');
  Toast.loading('正在重置');
  const isReset = await SmartPenManager.resetBluetooth().catch(() => false);
  if (isReset) Toast.success('蓝牙重置成功');
  else Toast.error('蓝牙重置失败');
}

/** Tells how many points of pens this device keeps. */
export const getAllPointDataCount = async () =>
  Toast.success(`共有${await SmartPenManager.getAllPointDataCount()}条数据`);

/** Shares a file with the writing that waits for its upload. */
export const getAllUnSyncPointData = async () => shareToChat(await SmartPenManager.getAllUnSyncPointData());
