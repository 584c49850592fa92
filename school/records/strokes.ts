import { countPoints, partOfRun, type StrokeRun } from '@/domain/pens/stroke';
import { lacking, numbersOf, withNumbers, type NumberSet } from '@/domain/works/numberSet';

interface WrittenPage {
  ownerId: string;
  pi: number;
  pt: number;
  runs: StrokeRun[];
  lastWritten: number;
}

export interface CleanRecord {
  id: string;
  ownerId: string;
  createTime: number;
  pages: Omit<WrittenPage, 'lastWritten' | 'ownerId'>[];
}

const nameOf = (ownerId: string, pi: number, pt: number) => `${ownerId} ${pi}-${pt}`;

/**
 * What everybody wrote, by writer and page. Points are known by their pen's running number for ever: one that comes
 * twice, or again after its page was cleared, changes nothing.
 */
export class Strokes {
  private readonly numbers = new Map<string, NumberSet>();
  private readonly pages = new Map<string, WrittenPage>();
  readonly cleanRecords: CleanRecord[] = [];

  add(ownerId: string, runs: readonly StrokeRun[]) {
    for (const run of runs) {
      const known = this.numbers.get(run.mac) ?? [];
      const end = run.num + countPoints(run);
      const parts = lacking(known, run.num, end).map((row) => partOfRun(run, ...row));
      this.numbers.set(run.mac, withNumbers(known, run.num, end));
      if (parts.length === 0) continue;
      const page = this.pageOf(ownerId, run.pi, run.pt);
      page.runs.push(...parts);
      page.lastWritten = Date.now();
    }
  }

  on = (ownerId: string, pi: number, pt: number): StrokeRun[] => this.pages.get(nameOf(ownerId, pi, pt))?.runs ?? [];

  /** What the latest clean record keeps of the page. */
  cleanedFrom(ownerId: string, pi: number, pt: number): StrokeRun[] {
    const pages = this.cleanRecords.filter((record) => record.ownerId === ownerId).flatMap((record) => record.pages);
    return pages.findLast((page) => page.pi === pi && page.pt === pt)?.runs ?? [];
  }

  /** Pages with writing, the one written on last first. */
  pagesOf = (ownerId: string): WrittenPage[] =>
    this.all()
      .filter((page) => page.ownerId === ownerId && page.runs.length > 0)
      .sort((a, b) => b.lastWritten - a.lastWritten);

  all = (): WrittenPage[] => [...this.pages.values()];

  /** For journeys: how much is there of whom on which page, by pen and running number. */
  report() {
    return this.all().map(({ ownerId, pi, pt, runs }) => {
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

  /** Gives the pages as they were. */
  clean(ownerId: string, pages: readonly { pi: number; pt: number }[]) {
    return pages.map(({ pi, pt }) => {
      const runs = this.on(ownerId, pi, pt);
      this.pages.delete(nameOf(ownerId, pi, pt));
      return { pi, pt, runs };
    });
  }

  private pageOf(ownerId: string, pi: number, pt: number): WrittenPage {
    const name = nameOf(ownerId, pi, pt);
    const page = this.pages.get(name) ?? { ownerId, pi, pt, runs: [], lastWritten: 0 };
    this.pages.set(name, page);
    return page;
  }
}
