/*
 * Runs the point store through its public functions: strokes are kept as written here or as come
 * from the school, then confirmed, cleared, downloaded or dropped, and read back. The tests share
 * one store that is not emptied between them, so each works under names of its own made from a
 * counter. Two of them also spy on `pointDisk.change` to see how the work is split and which
 * numbers are rewritten.
 */
import { dropOld } from './dropOld';
import { keep } from './keeping';
import { holdPages } from './pagesInUse';
import { pointDisk } from './pointDisk';
import {
  clearPoints,
  confirm,
  countInBox,
  countOnPage,
  countWaiting,
  dropConfirmed,
  expectPage,
  numbersOfPen,
  pagesOf,
  waitingFor,
  writingOn,
} from './pointStore';
import { endOf, type StrokeRecord } from './strokeRecord';
import { fromSchool, writingOf } from './testWriting';

let owner = '';
let count = 0;
/** Every test has a pen, a writer and an uploader of its own. */
const own = () => ({ mac: `pen ${count}`, owner });
const on = (pi = 1203) => ({ owner, pi, pt: 5 });
const uploader = () => ({ ...own(), waiting: `account ${count}` });
/**
 * Each row is the first number, the number after the last, and how many points the school has:
 * `[10, 22, 0]` is twelve points, none of them sent.
 */
const rows = (records: StrokeRecord[]) => records.map((record) => [record.num, endOf(record), record.sent]);

beforeEach(() => void (owner = `owner ${++count}`));

test('a stroke that arrives in pieces is one record, and a repeated piece adds nothing', async () => {
  await keep([writingOf(10, 5, uploader()), writingOf(15, 5, { ...uploader(), stroke: 10 })]);
  // Numbers 12 to 21 arrive when 10 to 19 are known, so only 20 and 21 are new, and they come back
  // as one part.
  expect(await keep([writingOf(12, 10, { ...uploader(), stroke: 10 })])).toHaveLength(1);
  expect(rows(await writingOn(on()))).toEqual([[10, 22, 0]]);
  expect(await keep([writingOf(10, 12, uploader())])).toEqual([]);
});

test('the parts of a stroke stay together whatever their times say, and pens take turns', async () => {
  const stroke = { ...uploader(), stroke: 10 };
  const other = { mac: `other ${own().mac}`, owner };
  await keep([writingOf(10, 5, { ...stroke, time: 300 }), fromSchool(900, 5, { ...other, time: 200 })]);
  await keep([fromSchool(15, 5, { ...own(), stroke: 10, time: 100 }), fromSchool(950, 5, { ...other, time: 400 })]);
  // Part 15 claims time 100 but follows part 10 of the same pen, so it counts as 300 too. The
  // other pen's 200 and 400 then fall on either side of both.
  expect((await writingOn(on())).map(({ num }) => num)).toEqual([900, 10, 15, 950]);
});

test('a reply confirms what was sent, not what the record has grown to', async () => {
  await keep([writingOf(1, 4, uploader())]);
  const sent = await waitingFor(`account ${count}`);
  // Lengthens the record to 1 up to 8 after `sent` was read; the confirmation ends at 5, so four
  // points count as sent and the account still has 5 to 7 to upload.
  await keep([writingOf(5, 3, { ...uploader(), stroke: 1 })]);
  await confirm(sent);
  expect(rows(await writingOn(on()))).toEqual([[1, 8, 4]]);
  expect(rows(await waitingFor(`account ${count}`))).toEqual([[5, 8, 0]]);
  expect(await waitingFor('another account')).toEqual([]);
});

test('a clear keeps what the school lacks, and cleared points never come back as late echoes', async () => {
  await keep([writingOf(1, 4, uploader())]);
  await confirm(await waitingFor(`account ${count}`));
  await keep([writingOf(5, 3, { ...uploader(), stroke: 1 })]);
  await clearPoints([on()], false);
  expect(rows(await writingOn(on()))).toEqual([[5, 8, 0]]);
  // The points are gone, but their numbers are still known, so this echo is taken for a repeat.
  await keep([fromSchool(1, 4, own())]);
  expect(rows(await writingOn(on()))).toEqual([[5, 8, 0]]);
  await confirm(await waitingFor(`account ${count}`));
  await clearPoints([on()], false);
  expect(await countOnPage(on())).toBe(0);
});

test('a download replaces what was confirmed before it was asked for, and nothing newer', async () => {
  await keep([writingOf(1, 4, uploader()), writingOf(100, 2, uploader())]);
  // Confirms only the stroke at 1, the first in order. The one at 100 is confirmed after the
  // question, so the answer may lack it without removing it.
  await confirm((await waitingFor(`account ${count}`)).slice(0, 1));
  const take = await expectPage(on());
  await confirm(await waitingFor(`account ${count}`));
  await keep([writingOf(200, 2, uploader())]);
  await take([fromSchool(50, 3, own())]);
  expect(rows(await writingOn(on()))).toEqual([
    [50, 53, 3],
    [100, 102, 2],
    [200, 202, 0],
  ]);
});

test('an answer from before a clear brings nothing back', async () => {
  await keep([fromSchool(1, 4, own())]);
  const take = await expectPage(on());
  await clearPoints([on()], false);
  // The clear came after `expectPage` noted the page's count of clears, so the whole answer is
  // ignored, even 9 to 12, which were never here before.
  await take([fromSchool(1, 4, own()), fromSchool(9, 4, own())]);
  expect(await writingOn(on())).toEqual([]);
  const takeNow = await expectPage(on());
  await takeNow([fromSchool(9, 4, own())]);
  expect(await countOnPage(on())).toBe(4);
});

test('pages and points are found by writer, page and place', async () => {
  await keep([writingOf(1, 2, { ...uploader(), points: Uint16Array.from([1000, 2000, 1500, 2500]) })]);
  await keep([writingOf(9, 2, { ...uploader(), pi: 1204 })]);
  expect((await pagesOf(owner)).map(({ pi, pt }) => `${pi}-${pt}`)).toEqual(['1203-5', '1204-5']);
  // The points lie at 10, 20 and 15, 25 millimetres. Edges belong to the box, so the first counts
  // though it sits on the corner.
  expect(await countInBox(on(), 10, 20, 14, 24)).toBe(1);
  expect(await countInBox(on(), 10, 20, 15, 25)).toBe(2);
});

test('a logout takes what the school has, and not one point that it lacks', async () => {
  // Numbers ten apart and a stroke of its own for each keep these from being joined, so all thirty
  // must come through separately.
  const strokes = Array.from({ length: 30 }, (_, place) => writingOf(place * 10, 3, { ...uploader(), stroke: place }));
  await keep([...strokes, fromSchool(1000, 4, own())]);
  await dropConfirmed();
  expect(rows(await writingOn(on()))).toEqual(strokes.map(({ num }) => [num, num + 3, 0]));
});

test('old writing goes once the school has it, not before', async () => {
  const longAgo = Date.now() - 30 * 24 * 3600_000;
  // Both are equally old; only the one that still waits for its upload may survive.
  await keep([writingOf(1, 2, { ...uploader(), time: longAgo }), fromSchool(5, 2, { ...own(), time: longAgo })]);
  await keep([fromSchool(9, 2, { ...own(), time: Date.now() })]);
  await dropOld();
  expect(rows(await writingOn(on()))).toEqual([
    [1, 3, 0],
    [9, 11, 2],
  ]);
});

test('old writing leaves in lots, and none while a page counts on it', async () => {
  const longAgo = Date.now() - 30 * 24 * 3600_000;
  await keep(Array.from({ length: 1200 }, (_, n) => fromSchool(10 * n, 1, { ...own(), stroke: n, time: longAgo + n })));
  const release = holdPages();
  // Set up after the strokes are kept, so only the changes made by `dropOld` are counted; the real
  // method still runs.
  const change = jest.spyOn(pointDisk, 'change');
  const dropped = dropOld();
  expect(await countOnPage(on())).toBe(1200);
  expect(change).not.toHaveBeenCalled();
  release();
  await dropped;
  expect(await countOnPage(on())).toBe(0);
  // In lots of 500, 1200 strokes need three changes; one more may find nothing left.
  expect(change.mock.calls.length).toBeGreaterThanOrEqual(3);
  change.mockRestore();
});

test('after many absences of a pen a stored moment touches only the numbers next to it, and forgets no gap', async () => {
  const { mac } = own();
  await keep(Array.from({ length: 300 }, (_, absence) => fromSchool(10 * absence, 5, own())));
  let written: unknown[] = [];
  // Taken before the spy is in place; calling `pointDisk.change` from within the mock would call
  // the mock again.
  const { change } = pointDisk;
  const spy = jest.spyOn(pointDisk, 'change').mockImplementation((steps) =>
    change((rows) =>
      steps({
        ...rows,
        // Notes the rows before and after, then passes them on, so the store still changes as
        // usual.
        changeNumbers(changes) {
          written = changes.flatMap(({ former, known }) => [...former, ...known]);
          return rows.changeNumbers(changes);
        },
      }),
    ),
  );
  await keep([fromSchool(2995, 5, own())]);
  spy.mockRestore();
  // Of 300 rows only 2990 to 2995 adjoins the new points. It is read and replaced by 2990 to 3000,
  // and no other row is handed over.
  expect(written).toEqual([2990, 2995, 2990, 3000]);
  // What a gap holds is new when the pen hands it in.
  expect(await keep([writingOf(1000, 10, uploader())])).toMatchObject([{ num: 1005 }]);
  const numbers = await numbersOfPen(mac);
  // The five new numbers close the gap between 1000 to 1005 and 1010 to 1015, so two rows become
  // one and 299 remain, with two entries each.
  expect(numbers).toHaveLength(2 * 299);
  expect(numbers.slice(198, 204)).toEqual([990, 995, 1000, 1015, 1020, 1025]);
});

test('the count of waiting points follows what is kept, confirmed and cleared', async () => {
  const waiting = async () => (await countWaiting(`account ${count}`))[`pen ${count}`];
  const first = writingOf(1, 4, uploader());
  // Four points and three make seven: the repeat of `first` adds nothing, and the nine from the
  // school never wait.
  await keep([first, first, writingOf(5, 3, { ...uploader(), stroke: 1 }), fromSchool(20, 9, own())]);
  expect(await waiting()).toBe(7);
  // The second copy finds its points already marked as sent in the same change, so four are taken
  // off once, not twice.
  await confirm([first, first]);
  await clearPoints([on()], false);
  // This clear removes only what the school has, so the three unsent points still count; the next
  // one removes them too.
  expect(await waiting()).toBe(3);
  await clearPoints([on()], true);
  expect(await waiting()).toBe(0);
});
