/*
 * Shows a page with its ink on a canvas and turns pointer events into points on a page of 210 by
 * 297 millimetres. `begin` admits one pointer at a time; `write` offers its points to `onWrite`
 * and draws them only if they are accepted. Strokes are kept in page units, so `fit` can resize
 * the canvas and `draw` repeat them at any scale. `inkIs` replaces them all with what the desk
 * knows.
 */
import { fcColors, inkRow, lineWidth, type Ink } from '@/domain/pens/ink';
import type { PaperPoint } from '../../drawings/paperPoint';
import type { InkedStroke } from '../order';

const pageWidth = 210;
const pageHeight = 297;

/** The sheet on the desk: it shows the ink, and tells what a mouse, finger or stylus writes. */
export class Paper {
  private readonly frame = document.querySelector<HTMLElement>('#paper')!;
  private readonly picture = this.frame.querySelector('img')!;
  private readonly canvas = this.frame.querySelector('canvas')!;
  private readonly context = this.canvas.getContext('2d')!;
  /** Of what is written next. */
  ink: Ink = { tk: 1, fc: 1 };
  private strokes: InkedStroke[] = [];
  /** A hand that holds a stylus lies on the screen. */
  private hasStylus = false;
  /**
   * The id of the pointer that is writing, absent between strokes.
   */
  private writer?: number;

  constructor(private readonly onWrite: (points: PaperPoint[], goesOn: boolean) => boolean) {
    this.canvas.addEventListener('pointerdown', (event) => this.begin(event));
    this.canvas.addEventListener('pointermove', (event) => {
      if (event.pointerId !== this.writer) return;
      // Browsers merge quick moves into one event; the single ones keep a curve from turning into
      // corners. The list can be empty, and then the event itself counts.
      const events = event.getCoalescedEvents();
      this.write(events.length > 0 ? events : [event], true);
    });
    for (const end of ['pointerup', 'pointercancel'] as const)
      this.canvas.addEventListener(end, (event) => {
        if (event.pointerId === this.writer) this.writer = undefined;
      });
    const sizes = new ResizeObserver(() => this.fit());
    for (const around of document.querySelectorAll('main, footer')) sizes.observe(around);
    this.fit();
  }

  show(picture: string) {
    this.picture.src = picture;
    this.inkIs([]);
  }

  inkIs(strokes: InkedStroke[]) {
    this.strokes = strokes;
    this.draw();
  }

  private begin(event: PointerEvent) {
    // Stays set once a stylus was seen: from then on touches are ignored, even between its
    // strokes.
    this.hasStylus ||= event.pointerType === 'pen';
    if (this.writer !== undefined || (this.hasStylus && event.pointerType === 'touch') || event.button !== 0) return;
    // Keeps the moves coming when the pointer leaves the canvas, so points may lie outside the
    // page.
    this.canvas.setPointerCapture(event.pointerId);
    this.writer = event.pointerId;
    this.write([event], false);
  }

  private write(events: readonly PointerEvent[], goesOn: boolean) {
    // The size on screen counts here, not the canvas's own pixels: 105 px into a sheet shown 420
    // px wide is 105 / 420 * 210 = 52.5.
    const { left, top, width, height } = this.canvas.getBoundingClientRect();
    const points = events.map(({ clientX, clientY }): PaperPoint => [
      ((clientX - left) / width) * pageWidth,
      ((clientY - top) / height) * pageHeight,
    ]);
    if (!this.onWrite(points, goesOn)) return;
    // The list can also be empty in the middle of a stroke, when `inkIs` has just cleared it; the
    // rest then becomes a stroke of its own.
    if (!goesOn || this.strokes.length === 0) this.strokes.push({ ...this.ink, points: [] });
    const stroke = this.strokes.at(-1)!;
    // Draws only what is new, starting from the last point so that no gap shows.
    this.line({ ...stroke, points: [...stroke.points.slice(-1), ...points] });
    stroke.points.push(...points);
  }

  private fit() {
    const { clientWidth, clientHeight } = this.frame.parentElement!;
    const others = [...this.frame.parentElement!.children].filter((child) => child !== this.frame);
    const room = clientHeight - others.reduce((sum, { clientHeight: height }) => sum + height, 0) - 56;
    // The width follows from the height that is left: a `room` of 594 allows 594 / 297 * 210 =
    // 420, less if the parent is narrower, but never under 200.
    const width = Math.max(200, Math.min(clientWidth - 24, (room / pageHeight) * pageWidth));
    this.frame.style.width = `${width}px`;
    this.frame.style.height = `${(width / pageWidth) * pageHeight}px`;
    // Sized in device pixels for sharp lines. Setting the size wipes the canvas, so all is drawn
    // again below.
    this.canvas.width = width * devicePixelRatio;
    this.canvas.height = (this.canvas.width / pageWidth) * pageHeight;
    this.draw();
  }

  private draw() {
    this.context.clearRect(0, 0, this.canvas.width, this.canvas.height);
    for (const stroke of this.strokes) this.line(stroke);
  }

  private line({ tk, fc, points }: InkedStroke) {
    const scale = this.canvas.width / pageWidth;
    const { context } = this;
    Object.assign(context, {
      lineWidth: lineWidth(tk, 1) * scale,
      lineCap: 'round',
      lineJoin: 'round',
      strokeStyle: fcColors[inkRow(fc)],
    });
    context.beginPath();
    for (const [x, y] of points) context.lineTo(x * scale, y * scale);
    // A path without length draws nothing, so a lone point gets a tiny line whose round caps make
    // a dot.
    if (points.length === 1) context.lineTo(points[0]![0] * scale + 0.01, points[0]![1] * scale);
    context.stroke();
  }
}
