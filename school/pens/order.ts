import type { Ink } from '@/domain/pens/ink';
import type { SmartPen } from '@/domain/pens/pen';
import type { PaperPoint } from '../drawings/paperPoint';

export interface Writing {
  pi: number;
  pt: number;
  points: PaperPoint[];
  /** The pen was not lifted since its last points. */
  goesOn?: boolean;
}

/** What a hand at the desk does with a pen. */
export type PenAction =
  | { do: 'write'; writing: Writing }
  /** Writes a student number where numbers are read, such as "3512": number 12 of class 35. */
  | { do: 'writeNumber'; number: string }
  /** Fills the pen with so many points of homework, as if it had been written far from any phone. */
  | { do: 'remember'; pi: number; pt: number; points: number }
  | { do: 'switch'; on: boolean }
  /** The link breaks. */
  | { do: 'drop' }
  | { do: 'battery'; battery: number }
  /** A fresh sheet in place of the one that the pen wrote on. */
  | { do: 'newPaper'; pi: number; pt: number };

/** Journeys send the same to `POST /control/pen`. */
export type PenOrder = { mac: string } & PenAction;

export interface PenState extends SmartPen {
  holder?: string;
  /** The app and the account in which its writing shows. */
  signIn?: string;
  ink: Ink;
  isOn: boolean;
  isConnected: boolean;
  battery: number;
  /** Points that no phone has stored yet. */
  waiting: number;
}

export interface InkedStroke extends Ink {
  points: PaperPoint[];
}

/** A field of the function card; some choose a thickness or a colour. */
export interface DeskField {
  pi: number;
  pt: number;
  name: string;
  ink?: Partial<Ink>;
}

export interface DeskSheet {
  pi: number;
  pt: number;
  name: string;
  picture: string;
}

/** What the desk's page is told. */
export type DeskNews =
  | { is: 'pens'; pens: PenState[] }
  | { is: 'sheets'; sheets: DeskSheet[]; fields: DeskField[] }
  /** What a pen has written on a sheet so far, stroke by stroke. */
  | { is: 'ink'; mac: string; pi: number; pt: number; strokes: InkedStroke[] };

/** What the desk's page says. */
export type DeskRequest = PenOrder | { do: 'look'; mac: string; pi: number; pt: number };
