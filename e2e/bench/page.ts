import { fcColors } from '@/domain/pens/ink';
import { packPoints, type StrokeRun } from '@/domain/pens/stroke';
import { keep } from '@/platform/pen/store/keeping';
import { recordOf } from '@/platform/pen/store/strokeRecord';
import '../pens/page';
import type { Person } from '../pens/page';

/** What the benchmarks do inside the browser. */
const pageWidth = 21000;
const pageHeight = 29700;
const pi = 1101;
const pt = 5;
const pointsPerStroke = 100;
const nextFrame = () => new Promise<number>((resolve) => requestAnimationFrame(resolve));
const nextTurn = () => new Promise<void>((resolve) => setTimeout(resolve, 0));

/** A stroke as a hand writes it: a loop of some millimetres, in the reading order of the page. */
function strokeAt(place: number, count: number, rows: number): number[] {
  const columns = 24;
  const left = 1500 + (place % columns) * 750;
  const top = 1500 + (Math.floor(place / columns) % rows) * ((pageHeight - 4000) / rows);
  return Array.from({ length: count }, (_, point) => {
    const turn = (point / count) * Math.PI * 5 + place;
    return [Math.round(left + point * 4 + Math.sin(turn) * 150), Math.round(top + Math.cos(turn * 1.3) * 220)];
  }).flat();
}

function runOf(mac: string, num: number, points: number[]): StrokeRun {
  const ink = { tk: 1, fc: 1, ig: 0 };
  return { mac, num, stroke: num, time: Date.now(), pi, pt, pw: 210, ph: 297, ...ink, points: packPoints(points) };
}

/** A stroke's curve runs through its ends and the middles between its points. */
const onCurve = (points: number[]) => [
  ...points.map((length, place) => (length + (points[place - 2] ?? length)) / 2),
  ...points.slice(-2),
];

const canvasOf = (place = 0) => document.querySelectorAll('canvas')[place];

/** Alpha of the canvas where a point lies. */
function isInked(canvas: HTMLCanvasElement | undefined, x: number, y: number): boolean {
  if (!canvas?.width) return false;
  const left = (x / pageWidth) * canvas.width;
  const top = (y / pageHeight) * canvas.height;
  return canvas.getContext('2d')!.getImageData(Math.floor(left), Math.floor(top), 1, 1).data[3]! > 0;
}

async function until(isDone: () => boolean) {
  while (!isDone()) await nextTurn();
}

const writer = 'full page';
let strokes: number[][] = [];

const bench = {
  async fill(points: number) {
    strokes = Array.from({ length: points / pointsPerStroke }, (_, place) => strokeAt(place, pointsPerStroke, 42));
    // The end of the drawing is seen by its last stroke, which lies alone at the foot of the page.
    strokes[strokes.length - 1] = Array.from({ length: pointsPerStroke }, (_, place) => [
      2000 + place * 20,
      29000,
    ]).flat();
    const studentStrokes = strokes.map((stroke, place) => runOf('full', 1 + place * pointsPerStroke, stroke));
    await pens.receive({ userOrStudentId: writer, studentStrokes });
  },

  /** Milliseconds from mounting the view to its finished drawing, and for the same curves on a bare canvas. */
  async drawPage() {
    const isDrawn = (canvas?: HTMLCanvasElement) => isInked(canvas, 3000, 29000);
    await nextFrame();
    let start = performance.now();
    pens.show([{ userId: writer, pageId: pi, pageBgpUrl: `/pages/${pi}-${pt}.svg` }]);
    await until(() => isDrawn(canvasOf()));
    const view = performance.now() - start;
    const { width, height } = canvasOf()!;
    pens.hide();
    await nextFrame();

    const bare = Object.assign(document.createElement('canvas'), { width, height });
    document.body.append(bare);
    await nextFrame();
    start = performance.now();
    const context = bare.getContext('2d')!;
    Object.assign(context, {
      lineCap: 'round',
      lineJoin: 'round',
      lineWidth: (0.4 * width) / 210,
      strokeStyle: fcColors[0],
    });
    const scale = width / pageWidth;
    for (const stroke of strokes) {
      context.beginPath();
      let x = stroke[0]! * scale;
      let y = stroke[1]! * scale;
      context.moveTo(x, y);
      for (let place = 2; place < stroke.length; place += 2) {
        const nextX = stroke[place]! * scale;
        const nextY = stroke[place + 1]! * scale;
        context.quadraticCurveTo(x, y, (x + nextX) / 2, (y + nextY) / 2);
        x = nextX;
        y = nextY;
      }
      context.lineTo(x, y);
      context.stroke();
    }
    await until(() => isDrawn(bare));
    const bareTime = performance.now() - start;
    bare.remove();
    return { view, bare: bareTime };
  },

  /** Fills the store with a teacher's writing of long ago, and one page of today's. */
  async fillWithOld(count: number) {
    const time = Date.now() - 20 * 24 * 3600_000;
    const old = Array.from({ length: count }, (_, place) => {
      const run = runOf('old', 1 + place * 20, strokeAt(place, 20, 42));
      return { ...recordOf(run, `student ${place % 50}`), time: time + place };
    });
    await keep(old);
    await bench.fill(2_000);
  },

  /** Milliseconds until the page shows its ink, a moment after the app has begun to tidy its store. */
  async openWhileTidying() {
    pens.manager.checkUploadPointData();
    await new Promise((resolve) => setTimeout(resolve, 300));
    const start = performance.now();
    pens.show([{ userId: writer, pageId: pi }]);
    await until(() => isInked(canvasOf(), 3000, 29000));
    return performance.now() - start;
  },

  /** Bytes that the store's numbers take in a stored moment of a pen that was so often away. */
  async numbersWritten(absences: number) {
    const mac = `away ${absences}`;
    const writingAt = (place: number) => recordOf(runOf(mac, 1 + place * 100, strokeAt(place, 20, 42)), writer);
    await keep(Array.from({ length: absences }, (_, place) => writingAt(place)));
    const { put } = IDBObjectStore.prototype;
    let bytes = 0;
    IDBObjectStore.prototype.put = function (value: unknown, key?: IDBValidKey) {
      if (this.name !== 'strokes') bytes += JSON.stringify([value, key]).length;
      return put.call(this, value, key);
    };
    await keep([writingAt(absences)]);
    IDBObjectStore.prototype.put = put;
    return bytes;
  },

  /** Milliseconds in which so many waiting points reach the school. */
  async uploadBacklog(person: Person, points: number) {
    const mac = `backlog ${Date.now()}`;
    const records = Array.from({ length: points / pointsPerStroke }, (_, place) => {
      const run = runOf(mac, 1 + place * pointsPerStroke, strokeAt(place, pointsPerStroke, 42));
      return { ...recordOf(run, person.owner), sent: 0, waiting: person.account };
    });
    await keep(records);
    pens.events.length = 0;
    const start = performance.now();
    pens.signIn(person);
    await until(() => pens.events.findLast((event) => event.eventName === 'unSyncCount')?.unSyncCount === 0);
    return performance.now() - start;
  },

  /** Everybody's writing arrives in the same moments, four times a second, while the page shows three of them. */
  async manyStudents(students: number, seconds: number) {
    const perMessage = 25;
    const names = Array.from({ length: students }, (_, place) => `student ${place}`);
    const shown = names.slice(0, 3);
    pens.show(shown.map((userId) => ({ userId, pageId: pi })));
    await nextFrame();
    await nextFrame();

    const frames: number[] = [];
    let isOver = false;
    const watch = async () => {
      for (let last = await nextFrame(); !isOver;) {
        const now = await nextFrame();
        frames.push(now - last);
        last = now;
      }
    };
    const watching = watch();
    const received: Promise<void>[] = [];
    const written = new Map(names.map((name) => [name, [] as number[]]));
    for (let message = 0; message < seconds * 4; message++) {
      const due = performance.now() + 250;
      for (const [student, name] of names.entries()) {
        const points = strokeAt(message + student, perMessage, 42);
        written.get(name)!.push(...onCurve(points));
        const frame = JSON.stringify({
          userOrStudentId: name,
          studentStrokes: [runOf(name, 1 + message * perMessage, points)],
        });
        received.push(pens.receive(JSON.parse(frame)));
      }
      await new Promise((resolve) => setTimeout(resolve, due - performance.now()));
    }
    await Promise.all(received);
    await nextFrame();
    await nextFrame();
    isOver = true;
    await watching;

    const missing = shown.flatMap((name, place) => {
      const points = written.get(name)!;
      return points.filter((x, index) => index % 2 === 0 && !isInked(canvasOf(place), x, points[index + 1]!));
    }).length;
    const stored = await Promise.all(names.map((name) => pens.manager.getAllPointDataCountPageId(name, pi, pt)));
    pens.hide();
    return { frames, missing, lost: seconds * 100 * students - stored.reduce((sum, count) => sum + count, 0) };
  },

  /** The moment in which ink appears at a place, in milliseconds since 1970. */
  async inkAt(x: number, y: number): Promise<number> {
    await until(() => isInked(canvasOf(), x, y));
    return performance.timeOrigin + performance.now();
  },
};
type Bench = typeof bench;

declare global {
  var bench: Bench;
}
globalThis.bench = bench;
