import { PenStatus } from '@/domain/pens/pen';
import { connect, disconnect, stopCorrecting } from './penService';

/** How far a collection is with a pen. */
export enum CollectState {
  Waiting = 0,
  Running = 1,
  Done = 2,
  Failed = 3,
}
/** By the pens' addresses. */
export type CollectStates = Record<string, CollectState>;

type Report = (states: CollectStates) => void;

/** No pen holds the others up for longer: what it keeps comes with the next pass. */
const slice = 10000;

/** The latest run; an event that comes for an earlier one finds another number. */
let run = 0;

/**
 * Has the pens hand in what they keep, one after the other. With `single`, a run of one pen goes on until that pen is
 * gone.
 */
export function collectWorks(macs: readonly string[], onProgress: Report, onDone: Report, single = false) {
  const number = ++run;
  const states: CollectStates = Object.fromEntries(macs.map((mac) => [mac, CollectState.Waiting]));
  const staysWithPen = single && macs.length === 1;
  stopCorrecting();

  function collect(index: number) {
    const mac = macs[index];
    if (!mac) {
      onDone({ ...states });
      disconnect();
      return;
    }
    let isOver = false;
    let connectedAt = 0;
    const isCurrent = () => number === run && !isOver;
    const tell = (state: CollectState) => {
      states[mac] = state;
      onProgress({ ...states });
    };
    const finish = (state: CollectState) => {
      isOver = true;
      tell(state);
      if (number === run) collect(index + 1);
    };
    const handIn = () => {
      if (!staysWithPen) finish(CollectState.Done);
      else if (states[mac] !== CollectState.Done) tell(CollectState.Done);
    };
    const hadItsTime = () => connectedAt > 0 && Date.now() - connectedAt >= slice;

    disconnect(() => {
      if (!isCurrent()) return;
      connect(mac, {
        connectPenStatusCallback(status) {
          if (!isCurrent()) return;
          if (status === PenStatus.Connected) connectedAt = Date.now();
          if (status === PenStatus.Connecting || status === PenStatus.Connected) tell(CollectState.Running);
          // A pen that leaves before it has handed everything in has failed, unless its time was up.
          else if (status === PenStatus.Disconnected && (states[mac] === CollectState.Done || hadItsTime()))
            finish(CollectState.Done);
          else finish(CollectState.Failed);
        },
        unSynchronizedDataPercentageCallback(share) {
          if (isCurrent() && connectedAt > 0 && (share <= 0 || hadItsTime())) handIn();
        },
        realTimeReceivePenPointDataCallback() {
          if (isCurrent() && hadItsTime()) handIn();
        },
      });
    });
  }
  collect(0);
}

/** Ends the run with the pen that it is at; nobody hears of it again. */
export function stopCollectWorks() {
  run++;
  disconnect();
}
