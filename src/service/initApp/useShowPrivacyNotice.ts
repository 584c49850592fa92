/*
 * Shows the privacy notice on mounting if no consent is stored; an empty text counts as none.
 */
import { useEffect } from 'react';
import { vertyPrivacyShowKey } from '@/config/storageKeys';
import { storage } from '@/platform/storage/storage';
import { showPrivacyAlert } from '@/service/notices/PrivacyAlert';

export function useShowPrivacyNotice() {
  useEffect(() => {
    if (!storage.getString(vertyPrivacyShowKey)) showPrivacyAlert();
  }, []);
}
