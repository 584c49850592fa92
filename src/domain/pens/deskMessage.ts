import type { NumberSet } from '@/domain/pens/numberSet';
import type { PenUpdateInfo, PenUpdateProgress, SmartPen } from './pen';
import type { PenRun } from './stroke';

/** What the app says to the simulated pens on the local build's desk. */
export type ToDesk =
  | { do: 'scan'; on: boolean }
  | { do: 'connect'; mac: string }
  | { do: 'disconnect' }
  /** The pen may forget these points. */
  | { do: 'stored'; mac: string; numbers: NumberSet }
  /** The written number with this point is about to be read. */
  | { do: 'read'; num: number }
  /** Thickness and colour in which the app takes what follows. */
  | { do: 'ink'; tk: number; fc: number }
  | { do: 'update'; url: string }
  /** A call to the pen module, for whoever watches the desk. */
  | { do: 'call'; name: string; given: unknown[] };

/** What the pens say to the app. */
export type FromDesk =
  | { is: 'found'; pens: SmartPen[] }
  /** `waiting`: points that the pen still holds; `last`: number of the last point that it has written. */
  | { is: 'connected'; pen: SmartPen; battery: number; firmware: PenUpdateInfo; waiting: number; last: number }
  | { is: 'refused'; mac: string }
  | { is: 'gone'; mac: string }
  | { is: 'battery'; battery: number }
  /** `live`: written just now, not out of the pen's memory. */
  | { is: 'written'; runs: PenRun[]; live: boolean; waiting: number }
  | { is: 'firmware'; firmware: PenUpdateInfo }
  | { is: 'updating'; progress: PenUpdateProgress };
