import type { PenPointData } from '@/domain/pens/pen';
import { unitsPerMillimetre } from '@/domain/pens/stroke';
import { onceAFrame, tell } from '@/platform/pen/events';
import type { StrokeRecord } from '@/platform/pen/store/strokeRecord';

/** Half a minute without lifting the pen. */
const stuckAfter = 3000;
let stuckStroke = 0;

const tellPoint = onceAFrame((realTimeReceivePenPointData: PenPointData) =>
  tell({ eventName: 'realTimeReceivePenPointData', realTimeReceivePenPointData }),
);
const tellMarkedPoint = onceAFrame((correctPointData: PenPointData) =>
  tell({ eventName: 'correctPointData', correctPointData }),
);

/** Tells the app where the pen is writing. */
export function tellLive(record: StrokeRecord, writer: string, isOwnPen: boolean) {
  const { points, pi, pt, pw, ph, tk, fc, ig, num, stroke } = record;
  const point: PenPointData = {
    x: points.at(-2)! / unitsPerMillimetre,
    y: points.at(-1)! / unitsPerMillimetre,
    pw,
    ph,
    pi,
    pt,
    sid: isOwnPen ? '1' : writer,
    tk,
    fc,
    ...(ig && { ignorePageId: true }),
  };
  tellPoint(point);
  if (record.owner !== writer) tellMarkedPoint(point);
  if (num - stroke > stuckAfter && stuckStroke !== stroke) {
    stuckStroke = stroke;
    tell({ eventName: 'prompt' });
  }
}
