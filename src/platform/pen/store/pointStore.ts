import { bothOf, type NumberSet } from '@/domain/pens/numberSet';
import { unitsPerMillimetre } from '@/domain/pens/stroke';
import { atLast } from './atLast';
import { allRefused, changeRefused, hurry } from './inbox';
import { pageChanged, tellAll } from './news';
import { pointDisk } from './pointDisk';
import type { PointRows } from './pointRows';
import {
  countOf,
  endOf,
  inOrder,
  numbersByPen,
  pageNameOf,
  partOf,
  pointsIn,
  samePage,
  sameRecord,
  together,
  unsentPart,
  type PageOfWriter,
  type StrokeRecord,
} from './strokeRecord';
import { asTaken, take, takenOf } from './taken';
import { addToTally } from './tally';

/** What is read holds everything received so far. */
function read<T>(steps: (rows: PointRows) => Promise<T>): Promise<T> {
  void hurry();
  return pointDisk.read(steps);
}

const allOf = (mac: string) => ({ mac, from: 0, end: Number.MAX_SAFE_INTEGER });
/** Those that were ever seen: a full device has some only brought to the school. */
export async function numbersOfPen(mac: string): Promise<NumberSet> {
  const [stored] = await read((rows) => rows.numbers([allOf(mac)]));
  return bothOf(stored!, takenOf(mac));
}

/** What the school said of pages while a full device could not store it: they are read with that. */
const unstored = new Map<string, (present: StrokeRecord[]) => StrokeRecord[]>();

const storedOn = (page: PageOfWriter) => read((rows) => rows.ofPage(page));

async function presentOn(page: PageOfWriter): Promise<StrokeRecord[]> {
  // A full device may not even be able to open the store.
  const stored = await storedOn(page).catch(() => []);
  const refused = allRefused().filter((record) => samePage(record, page));
  return together(stored, refused).map(asTaken);
}

/** All that this device has of a page, as it was written. */
export async function writingOn(page: PageOfWriter): Promise<StrokeRecord[]> {
  const present = await presentOn(page);
  const renewed = unstored.get(pageNameOf(page))?.(present) ?? present;
  return inOrder(renewed);
}

const onPages = async (rows: PointRows, pages: readonly PageOfWriter[]) =>
  (await Promise.all(pages.map((page) => rows.ofPage(page)))).flat();

/**
 * Points that the school lacks stay unless `all` is set. A full device keeps its copy until the school's is asked for, as
 * the views do that show it.
 */
export async function clearPoints(pages: readonly PageOfWriter[], all: boolean): Promise<void> {
  void hurry();
  const cleared = pointDisk.change(async (rows) => {
    const records = await onPages(rows, pages);
    await rows.remove(records);
    if (all) await addToTally(rows, records, -1);
    else await rows.put(records.filter(({ waiting }) => waiting).map(unsentPart));
    return numbersByPen(records);
  });
  const former = await cleared.catch(() => new Map<string, NumberSet>());
  for (const page of pages) tellAll({ changed: page, former, isCleared: true });
}

/**
 * All that the school has leaves this device. What it lacks stays, and so do the known numbers. A full device may manage
 * that only during the next login, whose pages count on what is in memory.
 */
export async function dropConfirmed(): Promise<void> {
  clearsOfAll++;
  await hurry();
  changeRefused(unsentParts);
  unstored.clear();
  await atLast(() =>
    pointDisk.change(async (rows) => {
      const waiting = await rows.waitingFor();
      await rows.removeAll();
      await rows.put(waiting.map(unsentPart));
    }),
  );
}

/** The school has closed the account, and takes its writing from nobody any more. */
export async function dropWaitingFor(account: string): Promise<void> {
  void hurry();
  await pointDisk.change(async (rows) => {
    await rows.remove(await rows.waitingFor(account));
    await rows.putTally(account, {});
  });
}

let clearsOfAll = 0;
const clears = new Map<string, number>();
pageChanged.on(({ changed, isCleared }) => {
  if (!isCleared) return;
  const name = pageNameOf(changed);
  clears.set(name, (clears.get(name) ?? 0) + 1);
  unstored.delete(name);
  changeRefused((records) => records.filter((record) => asTaken(record).waiting || !samePage(record, changed)));
});
export const clearsOf = (page: PageOfWriter) => clearsOfAll + (clears.get(pageNameOf(page)) ?? 0);

const sameNumbers = (one: Map<string, NumberSet>, other: Map<string, NumberSet>) =>
  one.size === other.size && [...one].every(([mac, numbers]) => String(numbers) === String(other.get(mac)));

const nameOf = ({ mac, num }: StrokeRecord) => `${mac} ${num}`;

/** Writes only what differs. */
async function replace(rows: PointRows, present: readonly StrokeRecord[], next: readonly StrokeRecord[]) {
  const gone = new Map(present.map((record) => [nameOf(record), record]));
  const changed = next.filter((record) => {
    const stored = gone.get(nameOf(record));
    gone.delete(nameOf(record));
    return !stored || !sameRecord(stored, record);
  });
  await rows.remove([...gone.values()]);
  await rows.put(changed);
}

/**
 * Called before a page is asked for; the result takes the answer. It replaces what the school had before the question:
 * what it got since may be missing from the answer, and a page cleared since then stays so.
 */
export async function expectPage(page: PageOfWriter): Promise<(answer: StrokeRecord[]) => Promise<void>> {
  const name = pageNameOf(page);
  const clearsBefore = clearsOf(page);
  const before = new Map<string, StrokeRecord>();
  for (const record of await presentOn(page)) {
    if (record.sent > 0) before.set(nameOf(record), partOf(record, record.num, record.num + record.sent));
  }
  const lasting = (present: readonly StrokeRecord[]) =>
    present.flatMap((record) => {
      const old = before.get(nameOf(record));
      if (!old) return [record];
      return endOf(record) > endOf(old) ? [partOf(record, endOf(old))] : [];
    });
  return async (answer) => {
    const isStored = !unstored.has(name) && sameNumbers(numbersByPen([...before.values()]), numbersByPen(answer));
    if (clearsOf(page) !== clearsBefore || isStored) return;
    const renewed = (present: readonly StrokeRecord[]) => together(lasting(present), answer);
    changeRefused(lasting);
    const replaced = pointDisk.change(async (rows) => {
      const present = await rows.ofPage(page);
      const next = renewed(present);
      await replace(rows, present, next);
      await addToTally(rows, present, -1);
      await addToTally(rows, next, 1);
      const seen = [...numbersByPen(answer)];
      const stored = await rows.numbers(
        seen.map(([mac, numbers]) => ({ mac, from: numbers[0]!, end: numbers.at(-1)! })),
      );
      await rows.changeNumbers(
        seen.map(([mac, numbers], pen) => ({ mac, former: stored[pen]!, known: bothOf(stored[pen]!, numbers) })),
      );
      return numbersByPen(present);
    });
    const former = await replaced.catch(() => undefined);
    if (former) {
      unstored.delete(name);
      tellAll({ changed: page, former });
    } else {
      unstored.set(name, renewed);
      pageChanged.emit({ changed: page, former: new Map() });
    }
  };
}

const unsentParts = (records: readonly StrokeRecord[]) =>
  records
    .map(asTaken)
    .filter(({ waiting }) => waiting)
    .map(unsentPart);

/** The parts that the account has to upload, the oldest first. */
export async function waitingFor(account: string): Promise<StrokeRecord[]> {
  const records = await pointDisk.read((rows) => rows.waitingFor(account));
  const refused = allRefused().filter(({ waiting }) => waiting === account);
  return inOrder(unsentParts([...records, ...refused]));
}

export const countWaiting = (account: string) => pointDisk.read((rows) => rows.tally(account));

/** The parts on these pages that the school lacks, whoever has to upload them. */
export async function waitingOn(pages: readonly PageOfWriter[]): Promise<StrokeRecord[]> {
  const records = await read((rows) => onPages(rows, pages));
  const refused = allRefused().filter((record) => pages.some((page) => samePage(record, page)));
  return unsentParts([...records, ...refused]);
}

/** The school has these points; unless `areKept` they leave the device. Their records may have grown since, or be gone. */
export function confirm(parts: readonly StrokeRecord[], areKept = true): Promise<void> {
  take(parts);
  const isLeft = ({ waiting }: StrokeRecord) => !areKept && waiting === parts[0]?.waiting;
  changeRefused((records) => records.filter((record) => !isLeft(record) || asTaken(record).waiting));
  return pointDisk.change(async (rows) => {
    const confirmed: StrokeRecord[] = [];
    const changed = new Map<string, StrokeRecord>();
    const stored = await rows.upTo(parts.map((part) => ({ mac: part.mac, num: endOf(part) - 1 })));
    parts.forEach((part, place) => {
      const record = stored[place] && (changed.get(nameOf(stored[place])) ?? stored[place]);
      if (!record || endOf(record) < endOf(part) || record.num + record.sent >= endOf(part)) return;
      confirmed.push(partOf(record, record.num + record.sent, endOf(part)));
      const sent = endOf(part) - record.num;
      changed.set(nameOf(record), { ...record, sent, waiting: sent < countOf(record) ? record.waiting : undefined });
    });
    const records = [...changed.values()];
    if (areKept) await rows.put(records);
    else {
      await rows.remove(records);
      await rows.put(records.filter(({ waiting }) => waiting).map(unsentPart));
    }
    await addToTally(rows, confirmed, -1);
  });
}

export const countAll = () => read((rows) => rows.countPoints());
export const pagesOf = (owner: string) => read((rows) => rows.pagesOf(owner));
export const countOnPage = async (page: PageOfWriter) => pointsIn(await storedOn(page));

/** Corners in millimetres. */
export async function countInBox(page: PageOfWriter, x1: number, y1: number, x2: number, y2: number): Promise<number> {
  let count = 0;
  for (const { points } of await storedOn(page)) {
    for (let place = 0; place < points.length; place += 2) {
      const x = points[place]! / unitsPerMillimetre;
      const y = points[place + 1]! / unitsPerMillimetre;
      if (x >= x1 && x <= x2 && y >= y1 && y <= y2) count++;
    }
  }
  return count;
}
