/*
 * Checks and requests device permissions in groups, explaining a request on a route of its own
 * before the system dialog appears. The lists of names are fixed when the module loads, from the
 * operating system and its level, and a `Kind` joins one list to its texts. Checks only read the
 * statuses, while requests go through the missing permissions one by one and offer the settings
 * after a refusal.
 */
import { mobileAuth } from '@/platform/device/mobileAuth';
import { permissions } from '@/platform/device/permissions';
import { system } from '@/platform/device/system';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { navigate, removeRoute } from './navigation';

/**
 * Permissions that are needed together. `unavailable` and `refused` are titles of the dialog that
 * offers the settings; `title` and `message` fill the explanation route.
 */
interface Kind {
  /** Asked for in this order. */
  names: readonly string[];
  unavailable: string;
  refused: string;
  title: string;
  message: string;
}

const android = (...names: string[]) => names.map((name) => `android.permission.${name}`);

const oldStorage = android('READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE');
/** From level 33 on the system has no such permissions: what the user picks is the app's to read. */
const storageNames = system.apiLevel >= 33 ? [] : oldStorage;
const location = android('ACCESS_FINE_LOCATION');
/**
 * At level 30 the Bluetooth group is just the fine location; at level 31 these three come before
 * it.
 */
const nearby = system.apiLevel > 30 ? android('BLUETOOTH_SCAN', 'BLUETOOTH_ADVERTISE', 'BLUETOOTH_CONNECT') : [];

/**
 * The order inside a list is the order of the dialogs: at level 29 the camera group is CAMERA,
 * WRITE_EXTERNAL_STORAGE, READ_EXTERNAL_STORAGE. An empty list, such as storage outside Android,
 * passes both check and request without a dialog.
 */
const names =
  system.os === 'android'
    ? {
        storage: storageNames,
        photo: [...android('CAMERA'), ...storageNames],
        microphone: [...storageNames, ...android('RECORD_AUDIO')],
        camera: [...android('CAMERA'), ...storageNames.toReversed()],
        location: [...location, ...android('ACCESS_COARSE_LOCATION')],
        bluetooth: [...nearby, ...location],
      }
    : {
        storage: [],
        photo: ['photo'],
        microphone: ['microphone', 'photo'],
        camera: ['camera'],
        location: ['location'],
        bluetooth: system.apiLevel > 12 ? ['bluetooth'] : [],
      };

const storageRefused = '当前存储权限已关闭\n前往设置开启';

const storage: Kind = {
  names: names.storage,
  unavailable: storageRefused,
  refused: storageRefused,
  title: '存储权限说明',
  message: '用户在识别二维码，上传头像等场景中读取和写入相册和文件内容',
};
const photo: Kind = {
  names: names.photo,
  unavailable: '相册功能不可用\n请检查相册功能是否已开启',
  refused: '当前相册权限已关闭\n前往设置开启',
  title: '相册权限说明',
  message: '用户在识别二维码，上传头像等场景中读取和写入文件内容',
};
const microphone: Kind = {
  names: names.microphone,
  unavailable: '麦克风功能不可用\n请检查麦克风权限是否已开启',
  refused: storageRefused,
  title: '麦克风权限说明',
  message: '用户在录制微课等场景中获取用户麦克风声音',
};
const camera: Kind = {
  names: names.camera,
  unavailable: '相机功能不可用\n请检查相机功能是否已开启',
  refused: '当前相机权限已关闭\n前往设置开启',
  title: '相机、相册、存储相关权限说明',
  message: '用户在识别二维码，上传头像等场景中需要拍照/读取相册/读取文件来获取二维码内容',
};
const locating: Kind = {
  names: names.location,
  unavailable: '定位功能不可用\n请检查定位功能是否已开启',
  refused: '当前定位权限已关闭\n前往设置开启',
  title: '定位权限说明',
  message: '用户在扫描和连接智能笔等场景中使用定位功能',
};
const bluetooth: Kind = {
  names: names.bluetooth,
  unavailable: '蓝牙功能不可用\n请检查蓝牙功能是否已开启',
  refused: '当前蓝牙权限已关闭\n前往设置开启',
  title: '蓝牙权限说明',
  message: '用户在扫描和连接智能笔等场景中使用蓝牙进行数据传输',
};

/** The caller's next step never runs: the user has gone to the settings. */
const noAnswer = () => new Promise<never>(() => undefined);

const offerSettings = (title: string) => confirm({ title, submitTitle: '前往' });

/**
 * Stricter than a request: `limited` doesn't count here. An empty list gives true.
 */
async function checkMultiplePermission({ names }: Kind): Promise<boolean> {
  const statuses = Object.values(await permissions.check(names));
  return statuses.every((status) => status === 'granted');
}

/**
 * Asks for one denied permission per call and calls itself after a grant, reading the statuses
 * afresh, until none is denied.
 */
async function cycleRequestMultiplePermission(kind: Kind): Promise<boolean> {
  const statuses = await permissions.check(kind.names);
  const having = (wanted: string) => kind.names.find((name) => statuses[name] === wanted);

  // Looks through the whole group before asking for anything, so the user isn't bothered with one
  // dialog when another permission already rules out success. With the camera denied and storage
  // blocked, no system dialog appears.
  const hopeless = having('unavailable') ? kind.unavailable : having('blocked') && kind.refused;
  if (hopeless) {
    // Answered at once, while the alert is still up.
    void offerSettings(hopeless).then((yes) => {
      if (yes) permissions.openSettings();
    });
    return false;
  }
  const denied = having('denied');
  // What is left is neither denied, blocked nor unavailable, so `limited` passes.
  if (!denied) return true;

  navigate('PermissionDescription', { title: kind.title, message: kind.message });
  const answer = await permissions.request(denied);
  // The explanation goes whatever the answer was, and before the next round, which opens it again
  // with the same texts.
  removeRoute('PermissionDescription');
  if (answer === 'granted' || answer === 'limited') return cycleRequestMultiplePermission(kind);

  // Unlike the case above, the caller waits for this dialog. Going to the settings leaves its
  // promise pending, so `openScanner`, for one, doesn't open the scanner afterwards; the user has
  // to start the action again.
  if (await offerSettings(kind.refused)) {
    void permissions.openSettings();
    return noAnswer();
  }
  Toast.error('已禁用权限，前往设置中心打开');
  return false;
}

/** Every operation answers true or false; after "前往" in a refusal it doesn't answer at all. */
export const PermissionHelper = {
  checkPhotoPermission: () => checkMultiplePermission(photo),
  requestPhotoPermission: () => cycleRequestMultiplePermission(photo),
  requestMIcPermission: () => cycleRequestMultiplePermission(microphone),
  checkCameraPermission: () => checkMultiplePermission(camera),
  async requestCameraPermission(): Promise<boolean> {
    // Outside iOS the camera itself is looked for first, so a device without one gets a toast and
    // no permission dialog.
    if (system.os === 'ios' || (await permissions.hasCamera())) return cycleRequestMultiplePermission(camera);
    Toast.error('摄像头不可用');
    return false;
  },
  checkLocationPermission: () => checkMultiplePermission(locating),
  requestLocationPermission: () => cycleRequestMultiplePermission(locating),
  checkBluetoothPermission: () => checkMultiplePermission(bluetooth),
  requestBluetoothPermission: () => cycleRequestMultiplePermission(bluetooth),
  requestStoragePermission: () => cycleRequestMultiplePermission(storage),
  async checkStorageManagerPermission(): Promise<boolean> {
    // Turns the callback into a promise; the caller waits until the callback has been called.
    const granted = await new Promise<boolean>((answer) => mobileAuth.checkStorageManagerPermission(answer));
    if (granted) return true;
    // Declining is an ordinary no, whereas agreeing opens the settings and leaves the caller
    // without an answer.
    if (!(await confirm({ title: '本操作需要您同意允许访问所有文件权限', submitTitle: '前往' }))) return false;
    mobileAuth.goToStorageSetting();
    return noAnswer();
  },
};
