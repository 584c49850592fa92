/** `value`: milliseconds a point. */
export const replaySpeeds = [
  { label: '2.0X', value: 5 },
  { label: '1.0X', value: 10 },
  { label: '0.75X', value: 15 },
  { label: '0.5X', value: 20 },
];
const normalSpeed = 10;

export interface ReplayState {
  status: 'idle' | 'playing' | 'paused';
  /** The highlighted one; it outlasts a replay. */
  speed: number;
  progress?: { percent: number; time: number };
}

export type ReplayEvent =
  | { is: 'playing' | 'paused' | 'ended' }
  | { is: 'speed'; speed: number }
  | { is: 'progress'; cur: number; total: number; time: number };

export const idleReplay: ReplayState = { status: 'idle', speed: normalSpeed };

/** The canvas reports at every frame; the bar follows so seldom. */
const reportPause = 1000;

export function replayAfter(state: ReplayState, event: ReplayEvent): ReplayState {
  const { status, speed, progress } = state;
  switch (event.is) {
    case 'ended':
      // Leaving out `progress` empties the bar and lets the next replay's first report through at
      // once.
      return status === 'idle' ? state : { status: 'idle', speed };
    case 'speed':
      return { ...state, speed: event.speed };
    case 'progress': {
      const { cur, total, time } = event;
      // A report that arrives after the end must not bring progress back. The first of a replay
      // passes; later ones must come more than 1000 after the last one taken: after 30, 1030 is
      // dropped and 1031 taken.
      if (status === 'idle' || (progress && time - progress.time <= reportPause)) return state;
      return { ...state, progress: { percent: total > 0 ? Math.round((cur / total) * 100) : 0, time } };
    }
    default:
      // Progress stays, so a pause keeps the percent shown.
      return { ...state, status: event.is };
  }
}
