/**
 * Points that a pen wrote one after the other in one stroke. Pens, apps and server hand writing on in such runs, and
 * know every point by its pen and running number: what comes twice counts once.
 */
export interface PenRun {
  mac: string;
  /** Running number of the first point. A pen counts all its points without a gap, on every page, and never anew. */
  num: number;
  /** Running number of the stroke's first point. */
  stroke: number;
  /** When the first point was written. */
  time: number;
  /** Page id and paper type number. */
  pi: number;
  pt: number;
  /** Size of the page in millimetres. */
  pw: number;
  ph: number;
  /** See `packPoints`. */
  points: string;
}

/** Writing with its ink, as it is uploaded, passed on and downloaded. */
export interface StrokeRun extends PenRun {
  /** Thickness and colour, 1 to 3. */
  tk: number;
  fc: number;
  /** 1: the page is one whose points are not writing to follow. */
  ig: number;
}

/** What one person wrote: the body of an upload, and of the messages that carry live writing. */
export interface StrokeForm {
  userOrStudentId: string;
  studentStrokes: StrokeRun[];
}

/** Points are kept as x, y, x, y … in hundredths of a millimetre. */
export const unitsPerMillimetre = 100;

/** The first point, then the way from each to the next: "1200_3400_5_-2". */
export function packPoints(points: ArrayLike<number>): string {
  const parts: number[] = [];
  for (let place = 0; place < points.length; place++) {
    parts.push(points[place]! - (place < 2 ? 0 : points[place - 2]!));
  }
  return parts.join('_');
}

export function unpackPoints(text: string): Uint16Array {
  const parts = text.split('_');
  const points = new Uint16Array(parts.length);
  for (let place = 0; place < parts.length; place++) {
    points[place] = Number(parts[place]) + (place < 2 ? 0 : points[place - 2]!);
  }
  return points;
}

/** The points with the running numbers from `from` to before `end`. */
export function partOfRun<Run extends PenRun>(run: Run, from: number, end: number): Run {
  const points = unpackPoints(run.points).subarray((from - run.num) * 2, (end - run.num) * 2);
  return { ...run, num: from, points: packPoints(points) };
}

export const countPoints = ({ points }: { points: string }) => points.split('_').length / 2;

const texts = ['mac', 'points'] as const;
const numbers = ['num', 'stroke', 'time', 'pi', 'pt', 'pw', 'ph', 'tk', 'fc', 'ig'] as const;
const packed = /^\d+_\d+(_-?\d+_-?\d+)*$/;

function runOf(fields: Record<string, unknown>): StrokeRun {
  const run = Object.fromEntries([
    ...texts.map((name) => [name, String(fields[name])]),
    ...numbers.map((name) => [name, Number(fields[name])]),
  ]) as unknown as StrokeRun;
  if (!run.mac || !packed.test(run.points) || numbers.some((name) => !Number.isFinite(run[name]))) {
    throw new Error('Not a run of points');
  }
  return run;
}

/** Writing whose values came as texts of a form. Throws when something is missing. */
export function strokeFormOf(fields: unknown): StrokeForm {
  const { userOrStudentId, studentStrokes } = (fields ?? {}) as Partial<StrokeForm>;
  if (!userOrStudentId || !Array.isArray(studentStrokes)) throw new Error('Not a stroke form');
  return {
    userOrStudentId: String(userOrStudentId),
    studentStrokes: studentStrokes.map((run) => runOf(run as unknown as Record<string, unknown>)),
  };
}
