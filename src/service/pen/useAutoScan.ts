import { useEffect } from 'react';
import { vertyPrivacyShowKey } from '@/config/storageKeys';
import { PermissionHelper } from '@/nav/PermissionHelper';
import { startScan } from '@/pen/penService';
import { system } from '@/platform/device/system';
import { storage, useStoredText } from '@/platform/storage/storage';
import { confirm } from '@/popup/confirm';
import { getLoginStatus, useIsLogin } from '@/store/loginState';
import { store } from '@/store/store';

/** "1" once the user lets the app look for pens by itself. */
const allowedKey = 'first_verty_check_location_permission_key_10';

/** Looks for pens without bothering the user about permissions. */
async function scanQuietly() {
  if (system.os === 'ios' || (await PermissionHelper.checkLocationPermission())) startScan();
}

async function askToScan() {
  const title = 'App需要请求蓝牙及定位权限，以在应用程序启动后自动连接您的智能笔。';
  if (!(await confirm({ title, cancelTitle: '不允许', submitTitle: '允许' }))) return;
  storage.set(allowedKey, '1');
  startScan();
}

/** A new search, if no pen is in use and the user has agreed to all that it takes. */
export function rescan() {
  const { connectedPen, isCollecting } = store.getState().smart_pen;
  const isAllowed = storage.getString(vertyPrivacyShowKey) && storage.getString(allowedKey);
  if (isAllowed && getLoginStatus().isLogin && !connectedPen && !isCollecting) void scanQuietly();
}

/** Looks for pens while the screen is shown; `force`: also for somebody who has not signed in yet. */
export function useAutoScan(force = false) {
  const [consent] = useStoredText(vertyPrivacyShowKey);
  const isLogin = useIsLogin();
  useEffect(() => {
    if (!force && !(consent && isLogin)) return;
    void (storage.getString(allowedKey) ? scanQuietly() : askToScan());
  }, [force, consent, isLogin]);
}
