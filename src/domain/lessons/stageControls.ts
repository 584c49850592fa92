import type { PressRule } from '@/domain/notebooks/controls';

export const hideControlsAfter = 10000;

/** Whose a live point is when the user's own pen wrote it. */
export const ownSid = '1';

/** The board keeps its controls when it was opened for a work, and while a student's pen on this device writes. */
export const mayHideOnBoard = (qbId?: string, sid = '') => !qbId && sid.length <= ownSid.length;

/** Face to face, any press brings the controls back, and one on the header or the footer hides them. */
export const barsPressRule =
  (headerEnd: number, footerStart: number): PressRule =>
  ({ y, isHidden }) => {
    if (isHidden) return 'show';
    return y <= headerEnd || y >= footerStart ? 'hide' : undefined;
  };
