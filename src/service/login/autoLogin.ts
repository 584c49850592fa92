import { useEffect } from 'react';
import { API_TYPE_KEY } from '@/config/storageKeys';
import { hideSplash } from '@/platform/device/splash';
import { storage } from '@/platform/storage/storage';
import { Toast } from '@/popup/Toast';
import { restoreLogin } from '@/store/loginChanges';
import { ApiType, isDev, setApiType, tempApiType } from '@/store/serverType';

const splashDelay = 1000;
const serverToastDelay = 1300;

/** Part of every render of the app root: brings back the server type and the login state of the last run. */
export function useAutoLogin() {
  if (isDev) setApiType(storage.getNumber(API_TYPE_KEY) === 0 ? ApiType.Rel : ApiType.Dev);
  restoreLogin();
  useEffect(() => void setTimeout(hideSplash, splashDelay));
  useEffect(() => {
    if (!isDev) return;
    const name = tempApiType === ApiType.Rel ? '正式' : '测试';
    const timer = setTimeout(() => Toast.success(`当前服务器：${name}`), serverToastDelay);
    return () => clearTimeout(timer);
  }, []);
}
