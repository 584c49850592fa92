/** Gives a number from 0 up to 1. */
export type Random = () => number;

export interface Cell {
  id: string;
  symbol: string;
}

/** How one play of a game on screen stands. */
export interface Run {
  cells: Cell[];
  /** Ids of the cells that were found, in order. */
  selectList: string[];
  /** Positions picked so far for the next group, ascending. */
  picked: number[];
  remainingNumber: number;
  correctNumber: number;
  errorNumber: number;
}

export interface Level {
  rule: string;
  /** In seconds. */
  limit: number;
  columns: number;
  newRun(random: Random): Run;
  /** What the picked positions are: a find, a mistake, or the beginning of a group. */
  judge(picked: number[], run: Run): 'right' | 'wrong' | 'open';
}

export const runOf = (cells: Cell[], target: number): Run => ({
  cells,
  selectList: [],
  picked: [],
  remainingNumber: target,
  correctNumber: 0,
  errorNumber: 0,
});

export const isFound = ({ cells, selectList }: Run, position: number) => selectList.includes(cells[position]!.id);

export function afterTap(level: Level, run: Run, position: number): Run {
  if (isFound(run, position) || run.picked.includes(position)) return run;
  const picked = [...run.picked, position].sort((a, b) => a - b);
  const verdict = level.judge(picked, run);
  if (verdict === 'open') return { ...run, picked };
  if (verdict === 'wrong') return { ...run, picked: [], errorNumber: run.errorNumber + 1 };
  return {
    ...run,
    picked: [],
    selectList: [...run.selectList, ...picked.map((place) => run.cells[place]!.id)],
    remainingNumber: run.remainingNumber - 1,
    correctNumber: run.correctNumber + 1,
  };
}

/** Every order is as likely as any other, which sorting by a random comparator doesn't give. */
export function shuffled<T>(items: T[], random: Random): T[] {
  const rest = [...items];
  return items.map(() => rest.splice(Math.floor(random() * rest.length), 1)[0]!);
}
