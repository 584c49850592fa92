/*
 * Runs the permission requests against a simulated phone and checks three things: the answer,
 * which system dialogs were asked for, and what the user was told. The mocks of dialog, toast and
 * navigation write into the one list `told`, so a test can compare the order across them. `on` has
 * to come first in a test, because it loads the helper anew for the given system; statuses and
 * answers are then set on the phone it returns.
 */
import type { Phone } from '@/platform/device/phone.web';
import type { System } from '@/platform/device/system';

/**
 * Replies for the coming confirm dialogs, taken from the front; with none left a dialog counts as
 * declined.
 */
const answers: boolean[] = [];
const told: string[] = [];

jest.mock('@/popup/confirm', () => ({
  confirm: async ({ title }: { title: string }) => {
    told.push(title);
    return answers.shift() ?? false;
  },
}));
jest.mock('@/popup/Toast', () => ({ Toast: { error: (text: string) => told.push(text) } }));
jest.mock('./navigation', () => ({
  navigate: (_: string, { title }: { title: string }) => told.push(`open ${title}`),
  removeRoute: () => told.push('close'),
}));

const android = (name: string) => `android.permission.${name}`;

/** The permission sets are those of the phone on which the app starts. */
async function on(system: Partial<System>) {
  // The helper works out its permission lists while it loads, so the registry is emptied and the
  // presets are set before the import. Otherwise a test for level 33 could meet the lists of level
  // 29.
  jest.resetModules();
  told.length = answers.length = 0;
  globalThis.appBuild = { settings: { secure: false } };
  globalThis.phonePresets = { system };
  const { PermissionHelper } = await import('./PermissionHelper');
  const { phone } = (await import('@/platform/device/phone.web')) as { phone: Phone };
  const asked = () => phone.handedOver('requestPermission').map(([name]) => name);
  return { PermissionHelper, phone, asked };
}

const opened = 'open 相机、相册、存储相关权限说明';

test('asks for one missing permission after the other, each with its explanation', async () => {
  const { PermissionHelper, phone, asked } = await on({ apiLevel: 29 });
  phone.permissions.set({
    [android('CAMERA')]: 'denied',
    [android('READ_EXTERNAL_STORAGE')]: 'denied',
  });
  // One answer for each round: the second round finds the camera granted and goes on to the
  // storage permission.
  phone.answerPermission('granted');
  phone.answerPermission('granted');
  expect(await PermissionHelper.requestCameraPermission()).toBe(true);
  expect(asked()).toEqual([android('CAMERA'), android('READ_EXTERNAL_STORAGE')]);
  expect(told).toEqual([opened, 'close', opened, 'close']);
});

test('does not ask a new Android for the storage permissions that it no longer has', async () => {
  const { PermissionHelper, phone, asked } = await on({ apiLevel: 33 });
  phone.permissions.set({
    [android('READ_EXTERNAL_STORAGE')]: 'denied',
    [android('WRITE_EXTERNAL_STORAGE')]: 'denied',
  });
  // At level 33 the storage list is empty, so nothing in it can be denied and the request
  // succeeds.
  expect(await PermissionHelper.requestStoragePermission()).toBe(true);
  expect(await PermissionHelper.requestMIcPermission()).toBe(true);
  expect(asked()).toEqual([]);
});

test('a refusal leads to the settings, without an answer, or ends with no', async () => {
  const { PermissionHelper, phone } = await on({});
  phone.permissions.set({ [android('CAMERA')]: 'denied' });
  phone.answerPermission('denied');
  expect(await PermissionHelper.requestCameraPermission()).toBe(false);
  const refused = '当前相机权限已关闭\n前往设置开启';
  expect(told).toEqual([opened, 'close', refused, '已禁用权限，前往设置中心打开']);

  phone.answerPermission('denied');
  answers.push(true);
  const answered = jest.fn();
  void PermissionHelper.requestCameraPermission().then(answered);
  // A promise that never settles can't be awaited, so the test gives the chain some time and then
  // looks whether it has answered.
  await new Promise((later) => setTimeout(later, 20));
  expect(phone.handedOver('openSettings')).toHaveLength(1);
  expect(answered).not.toHaveBeenCalled();
});

// The rows fix the precedence: unavailable wins over blocked, and blocked wins over a permission
// that could still be asked for.
test.each([
  ['blocked', 'granted', '当前相机权限已关闭\n前往设置开启'],
  ['blocked', 'unavailable', '相机功能不可用\n请检查相机功能是否已开启'],
  ['denied', 'blocked', '当前相机权限已关闭\n前往设置开启'],
] as const)('camera %s and storage %s: says no at once, without a system dialog', async (camera, files, title) => {
  const { PermissionHelper, phone, asked } = await on({ apiLevel: 29 });
  phone.permissions.set({ [android('CAMERA')]: camera, [android('READ_EXTERNAL_STORAGE')]: files });
  expect(await PermissionHelper.requestCameraPermission()).toBe(false);
  expect(asked()).toEqual([]);
  expect(told).toEqual([title]);
});

test('limited access to the photos is enough for a request and too little for a check', async () => {
  const { PermissionHelper, phone } = await on({ os: 'ios', apiLevel: 17 });
  phone.permissions.set({ photo: 'limited' });
  expect(await PermissionHelper.requestPhotoPermission()).toBe(true);
  expect(await PermissionHelper.checkPhotoPermission()).toBe(false);
});

test('a phone without a camera says so', async () => {
  const { PermissionHelper, phone } = await on({});
  phone.permissions.set({ camera: 'unavailable' });
  expect(await PermissionHelper.requestCameraPermission()).toBe(false);
  expect(told).toEqual(['摄像头不可用']);
});
