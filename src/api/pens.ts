import { queryBindSmartPensPath } from './paths';

/** The read of the pens bound to the user; also names its cached reply for those who only look there. */
export const queryBindPensProp = { path: queryBindSmartPensPath, key: ['bind_pen_key'], params: {}, isBackground: true };
