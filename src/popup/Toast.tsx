import { onLogout } from '@/store/session';
import { popupModule, register } from './host/popupModule';
import { ToastView, type ToastData } from './host/ToastView';

export const toastName = 'toast';

function show(data: ToastData, seconds: number) {
  register(toastName, () => () => <ToastView data={data} />);
  popupModule.showToast(toastName, seconds, false);
}

interface Wait {
  msg: string;
  /** When it has been told of for long enough. */
  until: number;
}

/** What the user waits for, in the order in which it began; the latest is on show. */
let waits: Wait[] = [];

function showWait({ msg, until }: Wait) {
  show({ loading: true, msg }, (until - Date.now()) / 1000);
}

let errorUntil = 0;

const charactersPerSecond = 10;

/** Whatever was waited for, the user knows more now, and has the time to read it. */
function tell(data: ToastData, duration?: number) {
  const seconds = Math.max(duration || 2, (data.msg?.length ?? 0) / charactersPerSecond);
  waits = [];
  show(data, seconds);
  errorUntil = data.error ? Date.now() + seconds * 1000 : 0;
}

function endWait(ended: Wait) {
  if (!waits.includes(ended)) return;
  const isShown = ended === waits.at(-1);
  waits = waits.filter((wait) => wait !== ended && wait.until > Date.now());
  if (!isShown) return;
  const earlier = waits.at(-1);
  if (earlier) showWait(earlier);
  else Toast.hide();
}

/** For how long a loading toast shows at most, unless it says otherwise. */
export const loadingSeconds = 45;

/** Durations are in seconds. */
export const Toast = {
  /** Gives what ends it. That touches neither a message that has taken its place nor what somebody else waits for. */
  loading(msg: string, duration?: number): () => void {
    const wait = { msg, until: Date.now() + (duration || loadingSeconds) * 1000 };
    waits.push(wait);
    showWait(wait);
    return () => endWait(wait);
  },
  /** What is waited for takes longer than that: its text stands once more as long. */
  waitOn() {
    const latest = waits.at(-1);
    if (!latest) return;
    latest.until = Date.now() + loadingSeconds * 1000;
    showWait(latest);
  },
  /** An error can still be read: a read that the app makes by itself must not hide it. */
  isTellingError: () => Date.now() < errorUntil,
  success: (msg: string, duration?: number) => tell({ success: true, msg }, duration),
  error: (msg: string, duration?: number, isHorizontal?: boolean) => tell({ error: true, msg, isHorizontal }, duration),
  hide() {
    waits = [];
    errorUntil = 0;
    popupModule.hideToast(toastName);
  },
};

// What it waited for has no say any more, and so would never end it.
onLogout(() => waits.length > 0 && Toast.hide());
