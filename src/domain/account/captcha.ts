import type { Point } from '@/domain/point';

/** A picture with scattered characters, of which the user taps `words` in order. */
export interface CaptchaPicture {
  id: string;
  url: string;
  words: string[];
}

/** The answer to a captcha: one point a tap, in pixels of the picture. It travels with the request for an SMS code. */
export interface PtvDomain {
  id: string;
  ptvWordDomains: Point[];
}

/** Taps on a shown picture as points of the picture itself, `scale` of whose pixels lie under one unit of the screen. */
export const toPicturePixels = (taps: readonly Point[], scale: number): Point[] =>
  taps.map(({ x, y }) => ({ x: x * scale, y: y * scale }));
