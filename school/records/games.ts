import type { Named } from '@/domain/account/user';
import { GroupedTable, Table } from './table';

/** An answer on a game's page. */
export interface GameAnswer {
  /** The printed sum; absent where only a number is asked for. */
  question?: string;
  userAnswer: string;
  /** 0: right. */
  correct: number;
  /** Written after the time was up, and not counted. */
  isLate?: boolean;
}

export interface GameRun {
  id: string;
  studentId: string;
  /** Game and level. */
  gameId: string;
  /** 1 on screen, 2 on paper. */
  useType: number;
  periodId?: string;
  createTime: number;
  useTime: number;
  /** 0: it succeeded. */
  success: number;
  /** 0: it ran out of time. */
  timeout: number;
  score?: number;
  pageName?: string;
  answers?: GameAnswer[];
}

/** An issue of a book of sums; only the games know these books. */
interface GamePeriod extends Named {
  bank: Named;
}

export const gameTables = () => ({
  gameRuns: new GroupedTable<GameRun>(({ gameId }) => gameId),
  gamePeriods: new Table<GamePeriod>(),
});
