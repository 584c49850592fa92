/*
 * Plays the number games through `afterTap`, from a new or hand-made run to its final counts, and
 * checks board sizes and the reading of stored levels and records. Taps are positions in the grid,
 * not symbols, and `play` feeds them in one by one, so a test states its whole game as a list.
 */
import { boardIn, widthCal } from './board';
import { Game, storedLevel } from './games';
import { screenLevels } from './levels';
import { analysisFigures, ownRow } from './records';
import { afterTap, runOf, shuffled, type Level, type Run } from './run';

const schulte = screenLevels[Game.schulte]!;
const finding = screenLevels[Game.findNumbers]!;
const play = (level: Level, run: Run, taps: number[]) => taps.reduce((now, tap) => afterTap(level, now, tap), run);

test.each(schulte)('$rule: only the next symbol counts, and a done cell is no mistake', (level) => {
  const run = level.newRun(Math.random);
  // The positions are sorted by symbol with `numeric`, so that 10 comes after 9 and not after 1.
  const order = run.cells
    .map(({ symbol }, position) => ({ symbol, position }))
    .sort((a, b) => a.symbol.localeCompare(b.symbol, 'en', { numeric: true }))
    .map(({ position }) => position);
  // The second symbol comes too early and is the one mistake. The first is then tapped twice, and
  // the repeat on a done cell must not count.
  const end = play(level, run, [order[1]!, order[0]!, ...order]);
  expect(end).toMatchObject({ remainingNumber: 0, errorNumber: 1 });
});

// 1 9 1 5 4
// 6 5 4 9 2
const digits = [...'1915465492'].map((symbol, position) => ({ id: String(position), symbol }));

// Columns are the level's index, the taps, and the expected hits and mistakes. In the grid above,
// positions 4 and 5 hold 4 and 6, which make ten but lie in different rows; 3, 1 and 2 hold 5, 9
// and 1, a valid fifteen.
test.each([
  ['a nine, and another digit', 0, [1, 1, 0], 1, 1],
  ['a pair in either order', 1, [1, 0], 1, 0],
  ['a found cell is in no second pair', 1, [0, 1, 1, 2], 1, 0],
  ['ten across the end of a row', 1, [4, 5], 0, 1],
  ['ten from cells apart', 1, [0, 8], 0, 1],
  ['three in any order', 2, [3, 1, 2], 1, 0],
  ['a second pick too far away', 2, [0, 3], 0, 1],
  ['fifteen across the end of a row', 2, [3, 4, 5], 0, 1],
  ['three with a gap', 2, [1, 2, 4], 0, 1],
])('finding numbers: %s', (_, level, taps, correctNumber, errorNumber) => {
  expect(play(finding[level]!, runOf(digits, 4), taps)).toMatchObject({ correctNumber, errorNumber });
});

test.each([0, 1, 2])('every grid of finding level %i can be solved', (index) => {
  const level = finding[index]!;
  for (let round = 0; round < 50; round++) {
    const run = level.newRun(Math.random);
    expect(run.remainingNumber).toBeGreaterThanOrEqual(index === 0 ? 6 : 4);
    // Tries every run of one, two or three neighbouring positions, according to the level;
    // dropping `index` starts keeps the last run inside the grid.
    const tries = run.cells.slice(index).map((_, start) => [0, 1, 2].slice(0, index + 1).map((step) => start + step));
    // The picks are cleared before each try, because a tap on a found cell may leave a try half
    // done and spoil the next.
    const end = tries.reduce((now, taps) => play(level, { ...now, picked: [] }, taps), run);
    expect(end.remainingNumber).toBeLessThanOrEqual(0);
  }
});

test('the 1 stands first in one grid of nine', () => {
  const firsts = Array.from({ length: 18_000 }, () => shuffled([1, 2, 3, 4, 5, 6, 7, 8, 9], Math.random)[0]);
  // A fair shuffle gives 18,000 / 9 = 2000 on average with a spread of about 42, so a margin of
  // 300 practically rules out failure by chance.
  expect(Math.abs(firsts.filter((first) => first === 1).length - 2000)).toBeLessThan(300);
});

test('a board is as wide as the window allows, and shrinks where the height demands it', () => {
  // A gap of 30 leaves (264 - 60) / 3 = 68 for a cell. At 33 a cell would be 66, no longer more
  // than the two gaps' 66, so the widening stops.
  expect(widthCal(360 - 96, 3)).toEqual({ gap: 30, cell: 68 });
  expect(widthCal(360 - 64, 5)).toEqual({ gap: 12, cell: 49.6 });
  // 35 cells in 5 columns make 7 rows, so here the height sets the size.
  const { side, gap } = boardIn({ width: 1024, height: 480 }, 5, 35);
  expect(7 * (side + gap)).toBeLessThanOrEqual(480);
  expect(side).toBeGreaterThan(44);
});

test('what is missing reads as nothing or 0', () => {
  expect([storedLevel(3, '4'), storedLevel(6, '2'), storedLevel(1, 'x'), storedLevel(1, '4')]).toEqual([1, 1, 1, 4]);
  expect(ownRow([{ ranking: 1 }], undefined)).toBeUndefined();
  // The row's id is a number and the one asked for a text; they must still match.
  expect(ownRow([{ ranking: 1, studentId: 12 as never }], '12')).toEqual({ ranking: 1, studentId: 12 });
  const figures = (...given: Parameters<typeof analysisFigures>) => analysisFigures(...given).map(([, text]) => text);
  expect(figures(44, {})).toEqual(['0分', '0分', '0分']);
  expect(figures(1, { firstGameRecord: { gameId: '11', useTime: 0 }, aveUseTime: 6500 })).toEqual(['0s', 's', '6.50s']);
});
