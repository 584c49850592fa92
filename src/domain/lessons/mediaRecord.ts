/** State of the recorder of screen and voice; there is no 3. */
export enum MediaRecordStatus {
  Idle = 0,
  Recording = 1,
  Paused = 2,
  Finished = 4,
  /** Recording again after a pause. */
  Resumed = 5,
}
