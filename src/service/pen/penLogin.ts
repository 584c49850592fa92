import { PenMap } from '@/domain/pens/penMap';
import type { StudentsMaskMap } from '@/domain/pens/studentsMask';
import type { UploadSettings } from '@/pen/penService';

/** What the pen link knows of one login, to tell the pen module. Whatever answers late checks that it is still the one. */
export interface PenLogin {
  pens: PenMap;
  /** Absent until they are complete. */
  settings?: Omit<UploadSettings, 'macData'>;
  /** Whose pages are whose, as it was read last. */
  students?: StudentsMaskMap;
  /** Of the student number that was read last. */
  lastClassNum?: number;
}

let login: PenLogin = { pens: new PenMap() };

export const penLogin = () => login;
/** At every login, logout and switch of school or child. */
export const replacePenLogin = () => void (login = { pens: new PenMap() });
