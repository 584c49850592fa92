import type { ReactNode } from 'react';

/** A phone's screen reader goes by the screen on top by itself. */
export const CoveredScreen = ({ children }: { children: ReactNode }) => children;
