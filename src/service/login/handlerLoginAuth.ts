/*
 * Turns a reminder from the operator's login page into an action of the app. The JSON text is
 * parsed first, and without a result nothing happens. A refusal to tick the agreement box gets a
 * toast whatever the type; other results go to the entry for their type.
 */
import { ownEntry } from '@/domain/ownEntry';
import { navigate } from '@/nav/navigation';
import { scanInvitation } from '@/nav/openScanner';
import { checkPermission } from '@/pen/penService';
import type { MobileAuthReminder } from '@/platform/device/mobileAuth';
import { system } from '@/platform/device/system';
import { Toast } from '@/popup/Toast';
import { changeCanMobileAuth } from '@/store/slices/login';
import { dispatch } from '@/store/store';
import { useOperatorLoginMutation } from './login';
import { MobileAuthHelper } from './MobileAuthHelper';
import { openRegistration } from './registrationOffer';

interface Result {
  code?: string | number;
  token?: string;
  /** The agreement box of the operator's page. */
  isChecked?: boolean;
}

/**
 * The code that means a login by operator can be offered differs by system.
 */
const available = { android: '600024', ios: '600000' };

function resultOf({ res, error }: MobileAuthReminder): Result | undefined {
  try {
    // With neither field the empty text makes the parser throw, and the text "null" gives null;
    // both end as undefined.
    return (JSON.parse(res ?? error ?? '') as Result | null) ?? undefined;
  } catch {
    return undefined;
  }
}

function endLoginPage(success: boolean, { code: given, token }: Result) {
  // The code comes as a number or as text. A missing one becomes NaN, which fails every comparison
  // below, so the page is closed.
  const code = Number(given);
  if (success && code === 600000) {
    MobileAuthHelper.quitLoginPage();
    useOperatorLoginMutation.start(token ?? '');
    return;
  }
  const isShown = success && code === 600001;
  // The codes from 700000 tell of taps on the page; only 700001, another way of signing in, leaves it.
  const isOnPage = code >= 700000 && code < 800000 && code !== 700001;
  if (!isShown && !isOnPage) MobileAuthHelper.quitLoginPage();
}

const byType: Record<number, (success: boolean, result: Result) => void> = {
  1: (success, { code }) => {
    const isAvailable = success && String(code) === available[system.os];
    dispatch(changeCanMobileAuth(isAvailable));
    if (isAvailable) MobileAuthHelper.accelerateLoginPage();
  },
  2: endLoginPage,
  777: openRegistration,
  999: () => void scanInvitation(),
  888: () => void checkPermission(() => navigate('MacRegister')),
};

export function handlerLoginAuth(reminder: MobileAuthReminder) {
  const result = resultOf(reminder);
  if (!result) return;
  // Only an explicit false counts: a 700002 without `isChecked` goes on to the table.
  if (String(result.code) === '700002' && result.isChecked === false) Toast.error('请勾选用户协议与隐私政策');
  else ownEntry(byType, reminder.type)?.(reminder.success, result);
}
