/*
 * Plays a smart pen that talks to one phone at a time, through the callback given to `connect`.
 * `runOf` turns all writing into runs whose points are numbered on, and keeps each run twice: in
 * `memory` until `forget` finds it stored, and in `ink` for good, with the ink chosen then.
 * `write` sends its run at once, while a backlog goes through `unsent` in portions, the first from
 * `resend` and the next from each `forget`. Without a phone nothing is sent, but numbering and
 * keeping go on.
 */
import type { FromDesk } from '@/domain/pens/deskMessage';
import type { Ink } from '@/domain/pens/ink';
import { pagePixelsPerMillimetre } from '@/domain/pens/maskPage';
import { lacking, numbersOf, type NumberSet } from '@/domain/pens/numberSet';
import type { PenUpdateInfo, SmartPen } from '@/domain/pens/pen';
import { countPoints, packPoints, unitsPerMillimetre, unpackPoints, type PenRun } from '@/domain/pens/stroke';
import { cardPaper, functionCard, numberPage } from '../catalogues/functionPages';
import { strokesOfNumber } from '../drawings/digits';
import type { PaperPoint } from '../drawings/paperPoint';
import { pageHeight, pageWidth } from '../drawings/sheet';
import type { InkedStroke, Writing } from './order';

const paper = {
  pw: Math.round(pageWidth / pagePixelsPerMillimetre),
  ph: Math.round(pageHeight / pagePixelsPerMillimetre),
};
const newestFirmware = '1.3.0';
/** Homework out of the memory goes over in portions of this many runs, each once the one before is stored. */
const portion = 20;

interface NotedCall {
  name: string;
  given: unknown[];
}

/** A pen that keeps what it wrote until a phone has stored it. */
export class SimulatedPen {
  isOn?: boolean;
  battery = 86;
  /** The phone that it is connected to. */
  say?: (message: FromDesk) => void;
  calls: NotedCall[] = [];
  /** Chosen on the function card, or in the app. */
  chosenInk: Ink = { tk: 1, fc: 1 };
  /** All that it ever wrote on the paper. */
  readonly ink: (PenRun & Ink)[] = [];
  /** The student numbers that it wrote, each with its first running number. */
  private readonly numbers: { num: number; number: string }[] = [];
  private memory: PenRun[] = [];
  /**
   * The part of `memory` still to be sent in portions. A run written live is not in it until
   * `resend` copies the whole memory.
   */
  private unsent: PenRun[] = [];
  /** From the pen's clock, so that no number comes twice, whatever became of the pen. */
  private next = Date.now() * 100;
  /**
   * Running number of the first point of the current stroke; runs that go on with it share it.
   */
  private stroke = 0;

  constructor(
    readonly pen: SmartPen,
    private version: string,
  ) {}

  /**
   * Counts points, not runs, and includes those already sent but not yet reported as stored.
   */
  get waiting() {
    return this.memory.reduce((sum, run) => sum + countPoints(run), 0);
  }
  private get unsentPoints() {
    return this.unsent.reduce((sum, run) => sum + countPoints(run), 0);
  }
  private get firmware(): PenUpdateInfo {
    return { version: this.version, newVersion: newestFirmware, url: 'http://localhost/firmware/hc-p20.bin' };
  }

  connect(say: (message: FromDesk) => void) {
    this.say = say;
    this.calls = [];
    const { pen, battery, firmware, waiting } = this;
    // `next` is the number that the coming point will get, so the last one given out is one less.
    say({ is: 'connected', pen, battery, firmware, waiting, last: this.next - 1 });
    this.resend();
  }

  disconnect() {
    this.say?.({ is: 'gone', mac: this.pen.mac });
    this.say = undefined;
  }

  write({ pi, pt, points, goesOn }: Writing) {
    if (points.length === 0) return;
    const run = this.runOf(pi, pt, points, goesOn);
    this.say?.({ is: 'written', runs: [run], live: true, waiting: this.unsentPoints });
  }

  writeNumber(number: string) {
    // Noted before the strokes are written, while `next` is still the number of their first point;
    // `numberAt` would otherwise miss them.
    this.numbers.push({ num: this.next, number });
    for (const points of strokesOfNumber(number)) this.write({ pi: numberPage, pt: cardPaper, points });
  }

  /** The student number to which this point belongs. */
  numberAt = (point: number) => this.numbers.findLast(({ num }) => num <= point)?.number;

  /** As if written while no phone was near. */
  remember(writing: Writing) {
    this.unsent.push(this.runOf(writing.pi, writing.pt, writing.points));
  }

  resend() {
    // A copy, because `sendPortion` cuts its runs out of `unsent`, and `memory` must hold them
    // until they are stored.
    this.unsent = [...this.memory];
    this.sendPortion();
  }

  sendPortion() {
    if (!this.say || this.unsent.length === 0) return;
    const runs = this.unsent.splice(0, portion);
    this.say({ is: 'written', runs, live: false, waiting: this.unsentPoints });
  }

  /**
   * A run goes only when none of its points is lacking: one of 5 points from 100 is looked up from
   * 100 to 105, and stays whole if stored in part. The call also fetches the next portion, so 45
   * runs go over as 20, 20 and 5.
   */
  forget(numbers: NumberSet) {
    const isStored = (run: PenRun) => lacking(numbers, run.num, run.num + countPoints(run)).length === 0;
    this.memory = this.memory.filter((run) => !isStored(run));
    this.unsent = this.unsent.filter((run) => !isStored(run));
    this.sendPortion();
  }

  async update() {
    for (let percent = 0; percent <= 100; percent += 20) {
      const isOver = percent === 100;
      const otaUpdateMsg = isOver ? '升级成功' : `正在升级固件 ${percent}%`;
      this.say?.({ is: 'updating', progress: { otaUpdateSuccess: isOver, otaUpdateMsg, otaUpdateStatus: percent } });
      await new Promise((resolve) => setTimeout(resolve, 600));
    }
    // Changed only after all six steps, about 3.6 seconds in, so a phone that connects meanwhile
    // is still told the old version.
    this.version = newestFirmware;
    this.say?.({ is: 'firmware', firmware: this.firmware });
  }

  /** Running numbers of what it wrote, page by page. */
  written() {
    const pages = new Set(this.ink.map(({ pi, pt }) => `${pi}-${pt}`));
    return [...pages].map((page) => {
      const runs = this.ink.filter(({ pi, pt }) => `${pi}-${pt}` === page);
      const numbers = numbersOf(runs.map((run) => [run.num, run.num + countPoints(run)]));
      return { page, points: runs.reduce((sum, run) => sum + countPoints(run), 0), numbers };
    });
  }

  strokesOn(pi: number, pt: number): InkedStroke[] {
    const strokes = new Map<number, InkedStroke>();
    for (const run of this.ink) {
      if (run.pi !== pi || run.pt !== pt) continue;
      const units = unpackPoints(run.points);
      // Runs of one stroke are joined in the order written. The stroke keeps its place in the map,
      // but takes the ink of its latest run.
      const points = strokes.get(run.stroke)?.points ?? [];
      for (let place = 0; place < units.length; place += 2)
        points.push([units[place]! / unitsPerMillimetre, units[place + 1]! / unitsPerMillimetre]);
      strokes.set(run.stroke, { tk: run.tk, fc: run.fc, points });
    }
    return [...strokes.values()];
  }

  private runOf(pi: number, pt: number, points: PaperPoint[], goesOn = false): PenRun {
    // With `next` at 500, a run of 3 points gets number and stroke 500; one that goes on gets
    // number 503 and stroke 500.
    if (!goesOn) this.stroke = this.next;
    // Flattens the points to x, y, x, y in whole units; what lies beyond the left or top edge is
    // moved onto it.
    const units = points.flat().map((length) => Math.max(0, Math.round(length * unitsPerMillimetre)));
    const { mac } = this.pen;
    const run = {
      mac,
      num: this.next,
      stroke: this.stroke,
      time: Date.now(),
      pi,
      pt,
      ...paper,
      points: packPoints(units),
    };
    this.next += points.length;
    this.memory.push(run);
    const field = functionCard.find(({ pageId }) => pageId === pi && pt === cardPaper);
    // Comes before the run is added to `ink`, so the stroke that picks an ink on the card already
    // has it. Elsewhere `field` is undefined and the ink stays.
    this.chosenInk = { ...this.chosenInk, ...field?.ink };
    this.ink.push({ ...run, ...this.chosenInk });
    return run;
  }
}
