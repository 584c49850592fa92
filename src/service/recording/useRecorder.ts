import { useEffect, useId } from 'react';
import { useHasPenUsing } from '@/api/pens/pens';
import { navigate } from '@/nav/navigation';
import { confirm } from '@/popup/confirm';
import { store } from '@/store/store';
import { recording } from './recording';

interface RecorderOptions {
  /** The recording stops by itself after this many seconds. */
  limit: number;
  /** It starts only with the user's pen connected. */
  verifyConnectSmartPen: boolean;
}

async function offerPens() {
  if (await confirm({ title: '您的智能笔未连接', submitTitle: '去连接' })) navigate('PenList');
}

/** Called once by a screen that records; the recording ends with that screen. Its state is the slice `media`. */
export function useRecorder({ limit, verifyConnectSmartPen }: RecorderOptions) {
  const screen = useId();
  const hasPen = useHasPenUsing(false);
  useEffect(() => () => recording.leave(screen), [screen]);

  /** Tells whether a recording has begun. */
  async function start(): Promise<boolean> {
    if (!verifyConnectSmartPen || (hasPen && store.getState().smart_pen.connectedPen))
      return recording.start(screen, limit);
    void offerPens();
    return false;
  }
  const { pause, resume, discard, stop } = recording;
  return { start, pause, resume, discard, stop };
}

export type Recorder = ReturnType<typeof useRecorder>;
