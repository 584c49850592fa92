import { lacking, numbersOf, withNumbers, type NumberSet } from '@/domain/pens/numberSet';
import { countPoints, partOfRun, type StrokeRun } from '@/domain/pens/stroke';
import { GroupedTable } from '../records/table';
import type { WrittenPage } from '../records/writtenPage';

interface KeptPage extends WrittenPage {
  /** What pens have sent. */
  runs: StrokeRun[];
  /** What was there from the start. */
  earlier?: () => StrokeRun[];
}

export interface ClearRecord {
  id: string;
  ownerId: string;
  /** Its book or work. */
  qbId: string;
  /** All pages of that were cleared. */
  isWhole: boolean;
  createTime: number;
  /** Those that had strokes. */
  pages: KeptPage[];
}

/** More points than a page holds. */
const numbersOfPage = 1_000_000;

const runsOf = (page?: KeptPage) => (page ? [...(page.earlier?.() ?? []), ...page.runs] : []);

const nameOf = (ownerId: string, pi: number, pt: number) => `${ownerId} ${pi}-${pt}`;

/**
 * What everybody wrote, by writer and page. Points are known by their pen's running number for ever: one that comes
 * twice, or again after its page was cleared, changes nothing.
 */
export class Strokes {
  private readonly numbers = new Map<string, NumberSet>();
  private readonly pages = new Map<string, KeptPage>();
  private pagesMadeLater = 0;
  readonly clearRecords = new GroupedTable<ClearRecord>(({ ownerId }) => ownerId);

  /**
   * Gives the runs that brought new points. The numbers of a pen for which the sender doesn't speak are used up for this
   * owner alone: else a stranger could have a child's coming points taken for repeats.
   */
  add(ownerId: string, runs: readonly StrokeRun[], speaksFor: (run: StrokeRun) => boolean): StrokeRun[] {
    const fresh: StrokeRun[] = [];
    for (const run of runs) {
      const ofOwner = JSON.stringify([run.mac, ownerId]);
      const known = (name: string) => this.numbers.get(name) ?? [];
      const end = run.num + countPoints(run);
      const parts = lacking(known(run.mac), run.num, end)
        .flatMap((row) => lacking(known(ofOwner), ...row))
        .map((row) => partOfRun(run, ...row));
      const name = speaksFor(run) ? run.mac : ofOwner;
      this.numbers.set(name, withNumbers(known(name), run.num, end));
      if (parts.length === 0) continue;
      const page = this.pageOf(ownerId, run.pi, run.pt);
      page.runs.push(...parts);
      page.lastWritten = Date.now();
      fresh.push(run);
    }
    return fresh;
  }

  /** Writing that is made when it is first asked for, with running numbers of its own from `firstNumber` on. */
  addLater(ownerId: string, pi: number, pt: number, time: number, make: (firstNumber: number) => StrokeRun[]) {
    const page = this.pageOf(ownerId, pi, pt);
    const firstNumber = ++this.pagesMadeLater * numbersOfPage;
    let made: StrokeRun[] | undefined;
    page.earlier = () => (made ??= make(firstNumber));
    page.lastWritten = time;
  }

  on(ownerId: string, pi: number, pt: number): StrokeRun[] {
    return runsOf(this.pages.get(nameOf(ownerId, pi, pt)));
  }

  /** Cheaper than `on`. */
  has = (ownerId: string, pi: number, pt: number) => this.pages.has(nameOf(ownerId, pi, pt));

  /** What the record of a clear keeps of the page; without `recordId` the latest. */
  clearedFrom(ownerId: string, pi: number, pt: number, recordId?: string): StrokeRun[] {
    const records = this.clearRecords.of(ownerId).filter(({ id }) => !recordId || id === recordId);
    return runsOf(records.flatMap(({ pages }) => pages).findLast((page) => page.pi === pi && page.pt === pt));
  }

  /** Pages with writing, the one written on last first. */
  pagesOf = (ownerId: string): WrittenPage[] =>
    this.all()
      .filter((page) => page.ownerId === ownerId)
      .sort((a, b) => b.lastWritten - a.lastWritten);

  all = (): WrittenPage[] => [...this.pages.values()];

  /** For journeys: how much have pens sent of whom on which page, by pen and running number. */
  report() {
    const sent = [...this.pages.values()].filter(({ runs }) => runs.length > 0);
    return sent.map(({ ownerId, pi, pt, runs }) => {
      const macs = new Set(runs.map(({ mac }) => mac));
      const numbers = [...macs].map((mac) => {
        const ofPen = runs.filter((run) => run.mac === mac);
        return [mac, numbersOf(ofPen.map((run) => [run.num, run.num + countPoints(run)]))];
      });
      const points = runs.reduce((sum, run) => sum + countPoints(run), 0);
      return {
        ownerId,
        page: `${pi}-${pt}`,
        points,
        numbers: Object.fromEntries(numbers) as Record<string, NumberSet>,
      };
    });
  }

  /** Gives the pages that had strokes, as they were. */
  clear(ownerId: string, pages: readonly { pi: number; pt: number }[]): KeptPage[] {
    return pages.flatMap(({ pi, pt }) => {
      const page = this.pages.get(nameOf(ownerId, pi, pt));
      this.pages.delete(nameOf(ownerId, pi, pt));
      return page ?? [];
    });
  }

  private pageOf(ownerId: string, pi: number, pt: number): KeptPage {
    const name = nameOf(ownerId, pi, pt);
    const page = this.pages.get(name) ?? { ownerId, pi, pt, runs: [], lastWritten: 0 };
    this.pages.set(name, page);
    return page;
  }
}
