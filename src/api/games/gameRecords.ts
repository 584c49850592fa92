/*
 * Reads the games, the user's records, their ranking and their analysis, and adds the record of a
 * run. The user's records and the analysis are disabled while the number of games is 0.
 */
import {
  addMyGameRecordApp,
  queryGameRecordAnalysisByGameId,
  queryGameRecordsRankingByGameId,
  queryGames,
  queryMyGameRecordQb,
  queryMyGameRecordsByGameId,
} from '@/api/core/paths';
import { read, readPages, readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { RecordGameId, UseType } from '@/domain/games/games';
import type { GameRankingItem, GameRecord, GameRecordAnalysis, GameRecordQb } from '@/domain/games/records';

export const queryGameRecordAnalysisKey = 'queryGameRecordAnalysisByGameId';

/**
 * With a `staleTime` of 0 an answer is out of date at once, so a screen that opens again asks
 * again.
 */
const atEveryOpening = { isBackground: true, staleTime: 0 };

export interface RecordFilter {
  gameId: RecordGameId;
  useType: UseType;
  /** The period, in the arithmetic game. */
  otherId?: string;
}
/** `length` is the number of games: without any there are no records to ask for. */
type RecordArgs = [filter: RecordFilter, length: number];

export const useQueryGames = readRows<object>({ ...atEveryOpening, path: queryGames });

export const useMyGameRecordQb = readRows<GameRecordQb>({ ...atEveryOpening, path: queryMyGameRecordQb });

/**
 * The number of games is in the key, so a changed number gets a ranking of its own instead of the
 * cached one.
 */
export const usequeryGameRecordsRankingByGameId = readRows<GameRankingItem, RecordArgs>((params, length) => ({
  ...atEveryOpening,
  path: queryGameRecordsRankingByGameId,
  params,
  key: [length],
}));

export const usequeryGameRecordAnalysisByGameId = read<GameRecordAnalysis, RecordArgs>((params, length) => ({
  ...atEveryOpening,
  path: queryGameRecordAnalysisByGameId,
  params,
  key: [queryGameRecordAnalysisKey],
  enabled: length > 0,
}));

export const usequeryMyGameRecordsByGameId = readPages<GameRecord, RecordArgs>((params, length) => ({
  path: queryMyGameRecordsByGameId,
  params,
  staleTime: 0,
  enabled: length > 0,
}));

/** Two runs may take the same time: `endedAt` tells them apart. */
export const useAddMyGameRecordAppMutation = write<{ gameId: RecordGameId; useTime: number; endedAt: number }>({
  path: addMyGameRecordApp,
  // `endedAt` isn't sent: two runs with a `useTime` of 42 post equal bodies and differ only in the
  // write's own arguments.
  body: ({ gameId, useTime }) => ({ gameId, useTime }),
});
