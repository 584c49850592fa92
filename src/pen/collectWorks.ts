import { PenStatus } from '@/domain/pens/pen';
import { connect, disconnect, stopCorrecting } from './penService';

/** How far a collection is with a pen. */
export enum CollectState {
  /** For its turn, or for the next pass to go on with it. */
  Waiting = 0,
  Running = 1,
  /** The school has all that it held. */
  Done = 2,
  /** It can't be reached, or left before that. */
  Failed = 3,
}
/** By the pens' addresses. */
export type CollectStates = Record<string, CollectState>;

type Report = (states: CollectStates) => void;
/** `further`: the pens that handed something in. */
type FinalReport = (states: CollectStates, further: ReadonlySet<string>) => void;

/** No pen holds the others up for longer: what it keeps comes with the next pass. */
const slice = 10000;

/** The latest run; an event that comes for an earlier one finds another number. */
let run = 0;

/**
 * Has the pens hand in what they keep, one after the other. With `single`, a run of one pen goes on until that pen is
 * gone.
 */
export function collectWorks(macs: readonly string[], onProgress: Report, onDone: FinalReport, single = false) {
  const number = ++run;
  const states: CollectStates = Object.fromEntries(macs.map((mac) => [mac, CollectState.Waiting]));
  const further = new Set<string>();
  const staysWithPen = single && macs.length === 1;
  stopCorrecting();

  function collect(index: number) {
    const mac = macs[index];
    if (!mac) {
      onDone({ ...states }, further);
      disconnect();
      return;
    }
    let isOver = false;
    let isConnected = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    /** The share that is left, as the pen told it first. */
    let atFirst: number | undefined;
    const isCurrent = () => number === run && !isOver;
    const tell = (state: CollectState) => {
      states[mac] = state;
      onProgress({ ...states });
    };
    const finish = (state: CollectState) => {
      if (!isCurrent()) return;
      isOver = true;
      clearTimeout(timer);
      tell(state);
      if (number === run) collect(index + 1);
    };

    disconnect(() => {
      if (!isCurrent()) return;
      connect(mac, {
        connectPenStatusCallback(status) {
          if (!isCurrent()) return;
          isConnected = status === PenStatus.Connected;
          if (isConnected && !staysWithPen) timer ??= setTimeout(() => finish(CollectState.Waiting), slice);
          if (status === PenStatus.Connecting || status === PenStatus.Connected) tell(CollectState.Running);
          else finish(states[mac] === CollectState.Done ? CollectState.Done : CollectState.Failed);
        },
        unSynchronizedDataPercentageCallback(share) {
          if (!isCurrent() || !isConnected) return;
          atFirst ??= share;
          if (share < atFirst) further.add(mac);
          if (share > 0) return;
          if (!staysWithPen) finish(CollectState.Done);
          else if (states[mac] !== CollectState.Done) tell(CollectState.Done);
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
