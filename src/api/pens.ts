import type { BoundPen } from '@/domain/pen';
import { queryBindSmartPensPath } from './paths';
import { read } from './read';

/** The read of the pens bound to the user; also names its cached reply for those who only look there. */
export const queryBindPensProp = { path: queryBindSmartPensPath, key: ['bind_pen_key'], params: {}, isBackground: true };

const useOwnPens = read<BoundPen[]>(queryBindPensProp);
const none: BoundPen[] = [];

/** The pens of the user, in the parents' client of the current student; the first is the one in use. */
export const useBindPens = () => useOwnPens().data ?? none;
