import { useEffect } from 'react';
import { vertyPrivacyShowKey } from '@/config/storageKeys';
import { storage } from '@/platform/storage/storage';
import { openAlert } from '@/popup/open';
import { PrivacyAlert, privacyAlertComponentName } from '@/service/notices/PrivacyAlert';

export function useShowPrivacyNotice() {
  useEffect(() => {
    if (!storage.getString(vertyPrivacyShowKey))
      openAlert(privacyAlertComponentName, PrivacyAlert, {}, { keyboardMode: -1 });
  }, []);
}
