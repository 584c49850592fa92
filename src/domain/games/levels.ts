/*
 * Builds the on-screen levels as rule objects without state: each draws a grid for a new run and
 * later judges picks against the run handed back to it. One builder wants symbols tapped in a
 * fixed order, the other neighbouring digits with a given sum. The group judge needs the picks
 * ascending and distinct, as `afterTap` passes them.
 */
import { sequence } from '@/domain/numbers';
import { Game } from './games';
import { runOf, shuffled, type Level, type Random } from './run';

const numbers = (count: number) => sequence(count, 1).map(String);

const inOrder = (symbols: string[], columns: number, limit: number, rule: string): Level => ({
  rule,
  limit,
  columns,
  newRun: (random) =>
    runOf(
      shuffled(symbols, random).map((symbol) => ({ id: symbol, symbol })),
      symbols.length,
    ),
  // The count of finds is the index of the symbol that is due: after 1 and 2 it is 2, and
  // `symbols[2]` is 3.
  judge: ([position], { cells, selectList }) =>
    cells[position!]!.symbol === symbols[selectList.length] ? 'right' : 'wrong',
});

const columns = 5;
const cellCount = 30;
const fewestGroups = 4;

const drawDigits = (count: number, highest: number, random: Random) =>
  Array.from({ length: count }, () => 1 + Math.floor(random() * highest));

/** Cells that stand side by side in one row and add up to `sum`. */
function groups(size: number, sum: number, limit: number, rule: string, draw: (random: Random) => number[]): Level {
  // Keeps a group from wrapping into the next row: position 8 is in column 3 of 0 to 4, so three
  // cells don't fit there.
  const isGroupAt = (digits: number[], start: number) =>
    (start % columns) + size <= columns &&
    digits.slice(start, start + size).reduce((total, digit) => total + digit) === sum;

  /** A cell is skipped after each group of several, so a grid may hold more of them than must be found. */
  function targetOf(digits: number[]) {
    let count = 0;
    for (let start = 0; start < cellCount; start++) {
      if (!isGroupAt(digits, start)) continue;
      count++;
      if (size > 1) start += size;
    }
    return count;
  }

  return {
    rule,
    limit,
    columns,
    newRun(random) {
      let digits = draw(random);
      while (targetOf(digits) < fewestGroups) digits = draw(random);
      const cells = digits.map((digit, position) => ({ id: String(position), symbol: String(digit) }));
      return runOf(cells, targetOf(digits));
    },
    judge(picked, { cells }) {
      const start = picked[0]!;
      // For size 3, picks 4 and 6 stay open for 5, while 4 and 7 fail at once. A full pick that
      // passes here has no gaps.
      if (picked.at(-1)! - start >= size) return 'wrong';
      if (picked.length < size) return 'open';
      const digits = cells.map(({ symbol }) => Number(symbol));
      return isGroupAt(digits, start) ? 'right' : 'wrong';
    },
  };
}

const anyDigits = (random: Random) => drawDigits(cellCount, 9, random);

/**
 * The other digits stop at 8, so the 6 to 8 nines added are the only ones and the first draw has
 * enough finds.
 */
function someNines(random: Random) {
  const nines = Array<number>(6 + Math.floor(random() * 3)).fill(9);
  return shuffled([...drawDigits(cellCount - nines.length, 8, random), ...nines], random);
}

/** The games on screen, each with its levels from the first on. */
export const screenLevels: Record<number, Level[]> = {
  [Game.schulte]: [
    inOrder(numbers(9), 3, 10, '在10s内按顺序点击1-9'),
    inOrder(numbers(25), 5, 20, '按顺序点击1-25'),
    inOrder(numbers(35), 5, 35, '按顺序点击1-35'),
    inOrder([...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'], 5, 25, '按顺序点击A-Z'),
  ],
  [Game.findNumbers]: [
    groups(1, 9, 10, '请在规定时间内找出所有的9', someNines),
    groups(2, 10, 30, '找出所有左右相邻且和为10的2个数', anyDigits),
    groups(3, 15, 60, '找出所有左右相邻且和为15的3个数', anyDigits),
  ],
};
