/** State of the recorder of screen and voice; there is no 3. */
export enum MediaRecordStatus {
  Idle = 0,
  Recording = 1,
  Paused = 2,
  Finished = 4,
  /** Recording again after a pause. */
  Resumed = 5,
}

const { Idle, Recording, Paused, Finished, Resumed } = MediaRecordStatus;

const transitions = {
  start: { from: [Idle], to: Recording },
  pause: { from: [Recording, Resumed], to: Paused },
  resume: { from: [Paused], to: Resumed },
  stop: { from: [Recording, Paused, Resumed], to: Finished },
};

export type RecordStep = keyof typeof transitions;

/** Where a step leads; nowhere in a state that doesn't have it. Every state can be given up for `Idle`. */
export function statusAfter(status: MediaRecordStatus, step: RecordStep): MediaRecordStatus | undefined {
  const { from, to } = transitions[step];
  return from.includes(status) ? to : undefined;
}

/** The clock runs. */
export const isRunning = (status: MediaRecordStatus) => transitions.pause.from.includes(status);
/** Running or paused. */
export const isUnderWay = (status: MediaRecordStatus) => transitions.stop.from.includes(status);

/** The longest lesson, in seconds. */
export const lessonLimit = 900;
