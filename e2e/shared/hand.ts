import type { PaperPoint } from '../../school/drawings/paperPoint';
import type { PenAction } from '../../school/pens/order';
import { expect, type School } from '../fixtures';

export const pointsPerLine = 40;
const line = (y: number): PaperPoint[] => Array.from({ length: pointsPerLine }, (_, x) => [20 + x, y]);

/** What a hand at the desk does with one pen, and what it sees of it. */
export function handWith(school: School, mac: string) {
  const act = (action: PenAction) => school.control('pen', { mac, ...action });
  const report = async () => (await school.pens()).find((pen) => pen.mac === mac);
  return {
    act,
    report,
    write: (pi: number, y = 50) => act({ do: 'write', writing: { pi, pt: 5, points: line(y) } }),
    writeNumber: (number: string) => act({ do: 'writeNumber', number }),
    connected: (isConnected = true) =>
      expect
        .poll(async () => (await report())?.isConnected, { message: `the link of ${mac}`, timeout: 20_000 })
        .toBe(isConnected),
    /** How many of its points on the page the school has, by their owners. */
    async owners(pi: number) {
      const pages = (await school.strokes()).filter(({ page, numbers }) => page === `${pi}-5` && mac in numbers);
      return Object.fromEntries(pages.map(({ ownerId, points }) => [ownerId, points]));
    },
  };
}
