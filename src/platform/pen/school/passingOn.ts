/*
 * Gathers live strokes for up to 250 ms, then writes one file for each owner and tells the app its
 * path. `passOn` fills `writing` and starts the timer; `handOver` empties it, except for strokes
 * on held pages.
 */
import type { StrokeForm } from '@/domain/pens/stroke';
import { encodeForm } from '@/domain/text/formCodec';
import { deleteLater } from '@/platform/pen/deleteLater';
import { tell } from '@/platform/pen/events';
import { merged, runOf, type StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { strokeFiles } from '@/platform/pen/strokeFiles';
import { holdChanges, isHeld } from './clearing';

/** Others see live writing in steps of this length. */
const step = 250;

let writing: StrokeRecord[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;

async function handOver() {
  clearTimeout(timer);
  timer = undefined;
  // Both filters run before the first `await`, so strokes that arrive while files are being
  // written join the next batch.
  const records = merged(writing.filter((record) => !isHeld(record)));
  writing = writing.filter(isHeld);
  for (const owner of new Set(records.map((record) => record.owner))) {
    const ofOwner = records.filter((record) => record.owner === owner);
    const form: StrokeForm = { userOrStudentId: owner, studentStrokes: ofOwner.map(runOf) };
    const path = await strokeFiles.write(encodeForm(form));
    deleteLater(path, strokeFiles);
    tell({ eventName: 'onlinePointData', onlinePointData: path });
  }
}

/** Hands live writing to the app, which sends it to whoever watches. */
export function passOn(records: readonly StrokeRecord[]) {
  if (records.length === 0) return;
  // A running timer is kept, so steady writing can't put the hand-over off.
  timer ??= setTimeout(() => void handOver(), step);
  writing.push(...records);
}

// Needed for strokes kept back by a hold, as `handOver` leaves them without a timer.
holdChanges.on(() => void handOver());
