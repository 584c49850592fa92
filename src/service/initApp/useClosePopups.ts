import { useEffect } from 'react';
import { hideOthers } from '@/popup/host/hideOthers';
import { toastName } from '@/popup/Toast';
import { privacyAlertComponentName } from '@/service/notices/PrivacyAlert';
import { serviceUpgradeComponentName } from '@/service/notices/ServiceUpgrade';
import { updateAlertComponentName } from '@/service/notices/UpdateAlert';
import { useIsLogin } from '@/store/loginState';

/** These are for everybody who uses the app. */
const notices = [toastName, privacyAlertComponentName, serviceUpgradeComponentName, updateAlertComponentName];

/** A question about somebody's students doesn't outlive the login, however that ends. */
export function useClosePopups() {
  const isLogin = useIsLogin();
  useEffect(() => (isLogin ? () => hideOthers(notices) : undefined), [isLogin]);
}
