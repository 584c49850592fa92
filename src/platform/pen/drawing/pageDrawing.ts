import { bothOf, type NumberSet } from '@/domain/pens/numberSet';
import { pauseAfter } from '@/domain/time/time';
import type { PageInfo, PageViewInputs } from '@/platform/pen/pointCanvas';
import { askForStrokes, pageOf, questionOf, refreshPage } from '@/platform/pen/school/pageDownload';
import { pageChanged, written } from '@/platform/pen/store/news';
import { holdPages } from '@/platform/pen/store/pagesInUse';
import { clearPoints, writingOn } from '@/platform/pen/store/pointStore';
import {
  numbersByPen,
  samePage,
  unseen,
  type PageOfWriter,
  type StrokeRecord,
} from '@/platform/pen/store/strokeRecord';
import { Joining } from './joining';
import { Replay } from './replay';
import type { Surface } from './surface';

const historyPage = (info: PageInfo) => info.isQueryHistory === 0;

/** Keeps a page view's surface showing what its writer wrote on the page, and what is being written. */
export class PageDrawing {
  private surface?: Surface;
  private inputs: PageViewInputs;
  private page?: PageOfWriter;
  private isHistory = false;
  /** The page's strokes on their way out of the store; live writing waits until they are drawn. */
  private reading?: Promise<StrokeRecord[]>;
  private downloadNumber = 0;
  private isDownloadDue = false;
  /** Told by `onRequesting`; ends with a success, or when nobody waits for it any more. */
  private isRequesting = false;
  private retry?: ReturnType<typeof setTimeout>;
  /** Live writing for the next frame. */
  private live: StrokeRecord[] = [];
  /** By their pens the points that the page has shown: none is drawn again when it is heard of once more. */
  private readonly shown = new Map<string, NumberSet>();
  private frame?: number;
  /** Live writing on other pages that belongs to this one. */
  private joined: StrokeRecord[] = [];
  /** Strokes from the record of a clear: they are no part of this device's writing. */
  private history: StrokeRecord[] = [];
  private replay?: Replay;
  private readonly toEmpty: PageOfWriter[] = [];
  private readonly joining = new Joining();

  constructor(
    inputs: PageViewInputs,
    /** The latest live points, for whoever names the writer. */
    private readonly onWriting: (record: StrokeRecord) => void = () => undefined,
  ) {
    this.inputs = inputs;
  }

  /** Gives the end of it. */
  start(): () => void {
    const ends = [
      holdPages(),
      written.on((records) => this.take(records)),
      pageChanged.on(async ({ changed, former, isCleared, isElsewhere }) => {
        if (!this.page || !samePage(changed, this.page)) return;
        this.see(former);
        // What is on show stays until the school has said what is left of it.
        if (isCleared && isElsewhere) await this.download();
        this.redraw();
      }),
    ];
    return () => {
      ends.forEach((end) => end());
      this.leavePage();
      this.page = undefined;
      this.surface = undefined;
    };
  }

  /** Another writer or page is drawn and downloaded; a changed token alone does neither. */
  update(inputs: PageViewInputs) {
    this.inputs = inputs;
    const { pageInfo } = inputs;
    const page = pageInfo.userId && pageInfo.pageId ? pageOf(questionOf(pageInfo)) : undefined;
    const isSame = page && this.page && samePage(page, this.page) && historyPage(pageInfo) === this.isHistory;
    if (isSame) return;
    if (!page && !this.page) return;
    this.leavePage();
    this.page = page;
    this.isHistory = historyPage(pageInfo);
    this.isDownloadDue = true;
    this.redraw();
  }

  /** A new surface, also for another size. */
  drawOn(surface: Surface | undefined) {
    this.surface = surface;
    this.reading ??= this.read();
    void this.draw();
  }

  /** Points that the school lacks stay; on the page on show the others come again. */
  async empty(page: PageOfWriter): Promise<void> {
    // A viewer empties all its other pages in one go: a change of the store for each would hold up the one on show.
    if (this.toEmpty.push(page) > 1) return;
    await Promise.resolve();
    const pages = this.toEmpty.splice(0);
    await clearPoints(pages, false);
    if (pages.some((emptied) => this.page && samePage(emptied, this.page))) await this.download();
  }

  /** The school's strokes take the place of this device's copy. */
  async download(failures = 0): Promise<void> {
    const { pageInfo } = this.inputs;
    if (!this.page || !pageInfo.downloadUrl || !pageInfo.token) return;
    this.isDownloadDue = false;
    clearTimeout(this.retry);
    const number = ++this.downloadNumber;
    if (!this.isRequesting) this.inputs.onRequesting?.();
    this.isRequesting = true;
    const question = questionOf(pageInfo);
    try {
      if (historyPage(pageInfo)) {
        const history = await askForStrokes(question);
        if (number !== this.downloadNumber) return;
        this.history = history;
        this.redraw();
      } else await refreshPage(question);
      // Whoever hears of the end may take a picture of the page.
      await this.reading;
      if (number === this.downloadNumber) this.endRequest();
    } catch {
      if (number !== this.downloadNumber) return;
      if (failures === 0) this.inputs.onRequestCompleted?.(false);
      this.retry = setTimeout(() => void this.download(failures + 1), pauseAfter(failures + 1));
    }
  }

  /** The page was cleared: what a replay holds of it is gone too. */
  renew() {
    if (this.replay) {
      this.breakOffReplay();
      this.redraw();
    }
    void this.download();
  }

  private endRequest() {
    if (this.isRequesting) this.inputs.onRequestCompleted?.(true);
    this.isRequesting = false;
  }

  resetOrigin(x: number, y: number) {
    this.joining.joinAt(x, y);
    this.inputs.onModeChange?.(x < 0 || y < 0 ? 0 : 1);
  }

  async playBack(speed: number, pause: boolean): Promise<void> {
    if (!this.replay && !pause) {
      const { page } = this;
      const records = await this.read();
      // The page may have been turned meanwhile, and another press have begun the replay.
      if (page !== this.page) return;
      this.replay ??= this.replayOf(records);
    }
    this.replay?.play(speed, pause);
  }

  private replayOf(records: readonly StrokeRecord[]): Replay {
    this.surface?.clear();
    return new Replay(
      records,
      () => this.surface,
      (isplay, cur, total) => {
        if (!isplay) this.endReplay();
        this.inputs.onPlayChange?.(isplay, cur, total);
      },
    );
  }

  private readonly isJoined = (record: StrokeRecord) => !samePage(record, this.page!);

  private async read(): Promise<StrokeRecord[]> {
    // What came until now is in the store's answer.
    this.live = this.live.filter(this.isJoined);
    if (!this.page) return [];
    if (historyPage(this.inputs.pageInfo)) return this.history;
    return [...(await writingOn(this.page)), ...this.joined];
  }

  private see(numbers: Map<string, NumberSet>) {
    for (const [mac, ofPen] of numbers) this.shown.set(mac, bothOf(this.shown.get(mac) ?? [], ofPen));
  }

  private redraw() {
    this.reading = this.read();
    void this.draw();
  }

  private async draw(): Promise<void> {
    const { reading } = this;
    const records = this.surface && (await reading);
    if (!records || !this.surface || reading !== this.reading) return;
    this.reading = undefined;
    this.surface.clear();
    this.see(numbersByPen(records));
    if (this.replay) this.replay.redraw();
    else this.surface.draw(records);
    this.drawLive();
    if (this.isDownloadDue) void this.download();
  }

  private take(records: readonly StrokeRecord[]) {
    const { page, inputs } = this;
    if (!page || historyPage(inputs.pageInfo)) return;
    const shown = records.flatMap((record) => {
      if (samePage(record, page)) return [record];
      return this.joining.joins(record, page, inputs) ? [this.joining.placed(record, inputs)] : [];
    });
    if (shown.length === 0) return;
    this.live.push(...shown);
    this.frame ??= requestAnimationFrame(this.drawLive);
  }

  private readonly drawLive = () => {
    this.frame = undefined;
    if (this.reading || this.replay) return;
    const live = unseen(this.live, this.shown);
    this.live = [];
    if (live.length === 0) return;
    this.joined.push(...live.filter(this.isJoined));
    this.surface?.draw(live);
    this.onWriting(live.at(-1)!);
    const reach = this.joining.reached(live, this.inputs);
    if (reach) this.inputs.onRangeChange?.(reach.x, reach.y);
  };

  private endReplay() {
    this.replay?.stop();
    this.replay = undefined;
    this.redraw();
  }

  private breakOffReplay() {
    if (!this.replay) return;
    this.replay.stop();
    this.replay = undefined;
    this.inputs.onPlayChange?.(false, 0, 0);
  }

  private leavePage() {
    this.reading = undefined;
    this.downloadNumber++;
    this.endRequest();
    clearTimeout(this.retry);
    if (this.frame !== undefined) cancelAnimationFrame(this.frame);
    this.frame = undefined;
    this.breakOffReplay();
    this.live = [];
    this.shown.clear();
    this.joined = [];
    this.history = [];
  }
}
