import { onLogout } from '@/store/session';
import { popupModule, register } from './host/popupModule';
import { ToastView, type ToastData } from './host/ToastView';

export const toastName = 'toast';

let isLoading = false;

function show(data: ToastData, seconds: number) {
  isLoading = !!data.loading;
  register(toastName, () => () => <ToastView data={data} />);
  popupModule.showToast(toastName, seconds, false);
}

/** Durations are in seconds. */
export const Toast = {
  loading: (msg: string, duration?: number) => show({ loading: true, msg }, duration || 45),
  success: (msg: string, duration?: number) => show({ success: true, msg }, duration || 2),
  error: (msg: string, duration?: number, isHorizontal?: boolean) =>
    show({ error: true, msg, isHorizontal }, duration || 2),
  hide: () => popupModule.hideToast(toastName),
  /** A message that has taken the loading toast's place stays for its time. */
  endLoading(): void {
    if (isLoading) Toast.hide();
  },
};

// What it waited for has no say any more, and so would never hide it.
onLogout(Toast.endLoading);
