export const Game = { arithmetic: 44, schulte: 1, findNumbers: 3, differences: 6 } as const;

/** 1 on screen, 2 on paper; it travels as a number or as a text. */
export type UseType = number | string;
export const isOnPaper = (useType: UseType) => Number(useType) === 2;

export const levelArr = [
  { id: 1, name: '初级' },
  { id: 2, name: '中级' },
  { id: 3, name: '高级' },
  { id: 4, name: '字母' },
];

/** The levels to choose from; none in the games that are played on paper only. */
export function levelsOf(gameId: number) {
  if (gameId === Game.schulte) return levelArr;
  return gameId === Game.findNumbers ? levelArr.slice(0, 3) : [];
}

/** A stored level that the game doesn't have counts as the first. */
export const storedLevel = (gameId: number, stored?: string) =>
  levelsOf(gameId).find(({ id }) => String(id) === stored)?.id ?? 1;

/** Game and level, as records name them. */
export type RecordGameId = number | string;
export const recordGameId = (gameId: number, level: number): RecordGameId =>
  gameId === Game.arithmetic ? gameId : `${gameId}${level}`;

/** The arithmetic game is won by score, all others by time. */
export const isScored = (gameId?: RecordGameId) => Number(gameId) === Game.arithmetic;
