/*
 * Drives a run through the store. start only asks for the count-in; once that has set isStart, the
 * clock runs, and ticks and taps pass the same check of the time. Running out of time or finding
 * the last number ends the run and asks whether to play again.
 */
import { useLayoutEffect } from 'react';
import { useAddMyGameRecordAppMutation } from '@/api/games/gameRecords';
import type { RecordGameId } from '@/domain/games/games';
import { afterTap, type Level } from '@/domain/games/run';
import { confirm } from '@/popup/confirm';
import { changeIsShow, changeIsStart, changeRun, changeUseTime } from '@/store/slices/train';
import { store, useSelector } from '@/store/store';
import { useSeconds } from './useSeconds';

const start = () => void store.dispatch(changeIsShow(true));
const stop = () => void store.dispatch(changeIsStart(false));

async function end(title: string) {
  // Comes before the question, so that no tick or tap counts while the dialog is open.
  stop();
  if (await confirm({ title, submitTitle: '再来一局' })) start();
}

/** Plays a level. Taps and ticks work on the store's latest state, since several may come within one frame. */
export function useRun(level: Level, gameId: RecordGameId) {
  const train = useSelector((state) => state.train);
  const secondsGone = useSeconds(train.isStart, isStillGoing);

  // Also at the start, so that the grid seen before is not the one played.
  useLayoutEffect(() => {
    store.dispatch(changeRun(level.newRun(Math.random)));
    store.dispatch(changeUseTime(0));
  }, [level, train.isStart]);
  // The store outlives the screen, so the run is stopped when the level changes or the screen
  // goes.
  useLayoutEffect(() => stop, [level]);

  function isStillGoing(seconds: number) {
    if (!store.getState().train.isStart) return false;
    // With a limit of 60, second 59 is still played and second 60 is lost.
    if (seconds < level.limit) store.dispatch(changeUseTime(seconds));
    else void end('挑战失败！再接再厉');
    return seconds < level.limit;
  }

  function tap(position: number) {
    const seconds = secondsGone();
    // A tap at or past the limit loses the game here, even if the tick for that second is late.
    if (!isStillGoing(seconds)) return;
    const run = afterTap(level, store.getState().train, position);
    store.dispatch(changeRun(run));
    if (run.remainingNumber > 0) return;
    useAddMyGameRecordAppMutation.start({ gameId, useTime: seconds * 1000, endedAt: Date.now() });
    void end(`训练成功，用时${seconds}s`);
  }

  return { train, start, stop, tap };
}
