import { useEffect, useEffectEvent } from 'react';
import { ownSid } from '@/domain/lessons/stageControls';
import { store } from '@/store/store';
import { useOwnWriter } from '@/view/tea_pen/useOwnWriter';

/** Somebody writes on a page. */
export interface Notice {
  writerId?: string;
  pi: number;
  pt: number;
  /** With a pen on this device. */
  isLocal: boolean;
}

/** Tells of every point and every stroke from elsewhere, and draws nothing anew; at first, of the latest point. */
export function useWritingNotices(listener: (notice: Notice) => void) {
  const ownId = useOwnWriter()?.id;
  const hear = useEffectEvent(listener);
  useEffect(() => {
    let lastPoint: unknown;
    let lastStroke = store.getState().air_classroom.socketStrokeData;
    function look() {
      const point = store.getState().smart_pen.realTimeReceivePenPointData;
      const stroke = store.getState().air_classroom.socketStrokeData;
      const isNewPoint = point !== lastPoint;
      const isNewStroke = stroke !== lastStroke;
      lastPoint = point;
      lastStroke = stroke;
      if (point && isNewPoint)
        hear({ writerId: point.sid === ownSid ? ownId : point.sid, pi: point.pi, pt: point.pt, isLocal: true });
      // Strokes that travelled as a form may come with their numbers as texts.
      if (stroke && isNewStroke)
        hear({ writerId: stroke.studentId, pi: Number(stroke.pi), pt: Number(stroke.pt), isLocal: false });
    }
    look();
    return store.subscribe(look);
  }, [ownId]);
}
