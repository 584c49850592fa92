/*
 * Keeps one PageDrawing for the life of the component and passes on to it the inputs, the renewals
 * and the calls made through the ref. The caller gets the drawing, and the place of the latest
 * live point.
 */
import { useEffect, useImperativeHandle, useState } from 'react';
import type { PointCanvasViewProps } from '@/platform/pen/pointCanvas';
import { PageDrawing } from './pageDrawing';
import { useRenewal } from './useRenewal';
import type { PenPlace } from './WriterTag';

/** The life of a page view apart from its surface, and where its writer's pen is. */
export function usePageDrawing({ ref, ...inputs }: PointCanvasViewProps) {
  const [pen, setPen] = useState<PenPlace>();
  // Made once, in the state's initializer. Points are x and y in turn, so the last two numbers are
  // the pen's place.
  const [drawing] = useState(
    () => new PageDrawing(inputs, ({ points, pw, ph }) => setPen({ x: points.at(-2)!, y: points.at(-1)!, pw, ph })),
  );
  useEffect(() => drawing.start(), [drawing]);
  // Runs after every render; update itself returns early when page and writer are the same.
  useEffect(() => drawing.update(inputs));
  useRenewal(inputs.pageInfo, () => drawing.renew());
  useImperativeHandle(
    ref,
    () => ({
      emptyPointData: (owner, pi, pt) => void drawing.empty({ owner, pi, pt }),
      forceReloadPointData: () => void drawing.download(),
      resetOriginalPoint: (x, y) => drawing.resetOrigin(x, y),
      playBack: (speed, pause) => void drawing.playBack(speed, pause),
    }),
    [drawing],
  );
  return { drawing, pen };
}
