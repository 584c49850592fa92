import type { RecordFilter } from '@/api/games/gameRecords';
import { gameLevelKey } from '@/config/storageKeys';
import { recordGameId, storedLevel } from '@/domain/games/games';
import type { PlayedGame } from '@/nav/params/games';
import { useStoredText } from '@/platform/storage/storage';

/** The records of the level last chosen, which a game's ranking and report share while both are open. */
export function useRecordFilter({ gameId, useType, id }: PlayedGame) {
  const [stored, store] = useStoredText(gameLevelKey + gameId);
  const level = storedLevel(gameId, stored);
  const filter: RecordFilter = { gameId: recordGameId(gameId, level), useType, otherId: id };
  return { filter, level, chooseLevel: (chosen: number) => store(String(chosen)) };
}
