import { useEffect, useId } from 'react';
import { useHasPenUsing } from '@/api/pens/pens';
import { MediaRecordStatus } from '@/domain/lessons/mediaRecord';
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
  /** Answers whether nothing is recorded any more. */
  async function giveUp(): Promise<boolean> {
    if (store.getState().media.status === MediaRecordStatus.Idle) return true;
    const isSure = await confirm({ title: '确定要结束当前录制吗？' });
    if (isSure) discard();
    return !!isSure;
  }
  return { start, pause, resume, discard, stop, giveUp };
}

export type Recorder = ReturnType<typeof useRecorder>;
