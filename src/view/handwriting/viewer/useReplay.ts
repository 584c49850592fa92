/*
 * Keeps the state of a replay bar in step with the canvas that plays the strokes. Commands go to
 * the reducer and to the canvas's playBack, and the canvas's own reports come back through
 * onPlayChange as progress or as the end.
 */
import { useEffect, useReducer, useRef, type RefObject } from 'react';
import { idleReplay, replayAfter } from '@/domain/notebooks/replayBar';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { queryAllPointDataCountPageId } from '@/pen/penService';
import { Toast } from '@/popup/Toast';
import type { PenStrokesCanvasHandle } from '@/view/tea_pen/canvas/usePageViews';

/** The replay of the page on show; it ends when another one is shown. */
export function useReplay(canvas: RefObject<PenStrokesCanvasHandle | null>, writerId: string, page?: MaskPageDomain) {
  const [state, tell] = useReducer(replayAfter, idleReplay);
  const { pageId = 0, paperTypeInt = 0 } = page ?? {};
  const turns = useRef(0);
  useEffect(() => {
    // Outdates a start that still waits for its count: begun at turn 1 and answered at turn 2, it
    // neither plays nor shows a toast.
    turns.current++;
    tell({ is: 'ended' });
  }, [pageId, paperTypeInt]);

  function play(speed: number, isPaused: boolean) {
    tell({ is: isPaused ? 'paused' : 'playing' });
    canvas.current?.playBack(speed, isPaused);
  }
  return {
    state,
    async start() {
      const turn = turns.current;
      // A failed count is taken for 0, so it ends in the same toast as a page without strokes.
      const count = page ? await queryAllPointDataCountPageId(writerId, pageId, paperTypeInt).catch(() => 0) : 0;
      if (turn !== turns.current) return;
      if (count > 0) play(state.speed, false);
      else Toast.error('暂无笔迹');
    },
    togglePause: () => play(state.speed, state.status === 'playing'),
    chooseSpeed(speed: number) {
      tell({ is: 'speed', speed });
      // The new speed is passed by hand, since `state` in this closure still holds the old one.
      canvas.current?.playBack(speed, state.status === 'paused');
    },
    onPlayChange: (isplay: boolean, cur: number, total: number) =>
      tell(isplay ? { is: 'progress', cur, total, time: Date.now() } : { is: 'ended' }),
  };
}
