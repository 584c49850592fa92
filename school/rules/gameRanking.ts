import type { GameRun } from '../records/games';

const byPlace = (a: GameRun, b: GameRun) =>
  (b.score ?? 0) - (a.score ?? 0) || a.useTime - b.useTime || a.createTime - b.createTime;

/** Each player's best run that succeeded in time, the best of all first. */
export function bestRuns(runs: GameRun[]): GameRun[] {
  const best = new Map<string, GameRun>();
  for (const run of runs.filter(({ success, timeout }) => success === 0 && timeout !== 0).sort(byPlace))
    if (!best.has(run.studentId)) best.set(run.studentId, run);
  return [...best.values()];
}

/** The whole percentage of the other players who are placed lower. */
export const percentBeaten = (place: number, players: number) =>
  players === 1 ? 100 : Math.floor(((players - 1 - place) * 100) / (players - 1));
