import type { PenPointData } from '@/domain/pens/pen';
import { unitsPerMillimetre } from '@/domain/pens/stroke';
import { onceAFrame, tell } from '@/platform/pen/events';
import type { StrokeRecord } from '@/platform/pen/store/strokeRecord';

/** A stroke with so many points, half a minute's writing, means that the pen's tip no longer springs back. */
const stuckAfter = 3000;
/** The stroke that the user has been warned of. */
let warnedOf = 0;

const tellPoint = onceAFrame((realTimeReceivePenPointData: PenPointData) =>
  tell({ eventName: 'realTimeReceivePenPointData', realTimeReceivePenPointData }),
);
const tellMarkedPoint = onceAFrame((correctPointData: PenPointData) =>
  tell({ eventName: 'correctPointData', correctPointData }),
);

/**
 * Tells the app where the pen is writing: the newest point only, once a frame. `writer` is whose pen it is; writing that
 * belongs to somebody else, as a teacher's marks do to the student, is also told as such.
 */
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
  if (num - stroke > stuckAfter && warnedOf !== stroke) {
    warnedOf = stroke;
    tell({ eventName: 'prompt' });
  }
}
