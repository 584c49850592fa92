import { tell } from '@/platform/pen/events';
import type { AppSettings } from '@/platform/pen/login';
import { penConnected } from './connection';
import { sayToDesk } from './desk';

/** Thickness and colour, 1 to 3, of what is written next. */
let tk = 1;
let fc = 1;

const showAtDesk = () => sayToDesk({ do: 'ink', tk, fc });
penConnected.on(showAtDesk);

export function changeInk(next: { tk?: number; fc?: number }) {
  tk = next.tk ?? tk;
  fc = next.fc ?? fc;
  tell({ eventName: 'tkAndFc', tk, fc });
  showAtDesk();
}

/** Some printed pages are there to change the ink by a touch of the pen. */
export function inkOn(key: string, { tkPages, fcPages }: AppSettings) {
  const next = { tk: tkPages[key] ?? tk, fc: fcPages[key] ?? fc };
  if (next.tk !== tk || next.fc !== fc) changeInk(next);
  return next;
}
