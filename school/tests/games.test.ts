/** @jest-environment node */
import type { GameRankingItem, GameRecord, GameRecordAnalysis } from '@/domain/games/records';
import { seededSchool } from './cycleFixture';

const school = seededSchool();
const path = (name: string) => `/xqpy/gameRecordRest/${name}`;
const save = path('addMyGameRecordApp');

test('the best run of a child is ranked among all schools, and names nobody else', async () => {
  const family = await school.family();
  const filter = { gameId: '11', useType: '1' };
  const analysis = () => family.get<GameRecordAnalysis>(path('queryGameRecordAnalysisByGameId'), filter);
  // Before the first run there is nothing to rank, and the field is absent rather than 0.
  expect(await analysis()).not.toHaveProperty('rankingPercent');

  // The best run is neither the first nor the last, so a ranking that took either would show.
  for (const useTime of [9000, 4000, 7000]) await family.get(save, { gameId: '11', useTime });
  // The own row comes first because 4000 beats all the others, not because it is the caller's.
  const [own, ...others] = await family.get<GameRankingItem[]>(path('queryGameRecordsRankingByGameId'), filter);
  expect(own).toMatchObject({ ranking: 1, useTime: 4000, studentId: expect.any(String), student: { name: '陈晨' } });
  expect(others).toHaveLength(30);
  // Collects the rows that give somebody away: those with an id, or with a name that isn't one
  // character followed by asterisks. An empty list is expected, so a failure prints the offenders.
  expect(others.filter(({ studentId, student }) => studentId || !/^.\*+$/.test(student!.name!))).toEqual([]);
  expect(await analysis()).toMatchObject({ rankingPercent: 100, myFirstGameRecord: { useTime: 4000 } });

  // Here the game is given as a number and above as text; both are taken.
  const records = (useType: number) =>
    family.get<GameRecord[]>(path('queryMyGameRecordsByGameId'), { gameId: 11, useType });
  // All three runs are kept, though the ranking shows only the best.
  expect(await records(1)).toHaveLength(3);
  expect(await records(2)).toEqual([]);
});

test('a player alone beats everybody, and of equal runs the earlier comes first', async () => {
  const family = await school.family();
  await family.get(save, { gameId: '12', useTime: 20_000 });
  const alone = await family.get(path('queryGameRecordAnalysisByGameId'), { gameId: '12', useType: 1 });
  // With nobody to compare with, the share of beaten players is set to 100.
  expect(alone).toMatchObject({ rankingPercent: 100, aveUseTime: 20_000 });

  await family.get(save, { gameId: '11', useTime: 5000 });
  const rows = await family.get<GameRankingItem[]>(path('queryGameRecordsRankingByGameId'), {
    gameId: '11',
    useType: 1,
  });
  const equal = rows.filter(({ useTime }) => useTime === 5000);
  // Makes sure that another player has the same time, without which the next line would prove
  // nothing.
  expect(equal.length).toBeGreaterThan(1);
  // Only the caller's row has an id. It comes last among its equals, as its run was saved just
  // now.
  expect(equal.at(-1)!.studentId).toBeDefined();
});

test('a run that can not have been played is refused', async () => {
  const family = await school.family();
  // The longest time depends on the game: 10001 is too long for game 11, while game 12 took 20000
  // above. The text '5' is refused too, so a time has to be a real number.
  const runs = [
    {},
    { gameId: '61', useTime: 1 },
    ...[10_001, -1, '5', null].map((useTime) => ({ gameId: '11', useTime })),
  ];
  for (const run of runs) expect(await family.post(save, run)).toMatchObject({ errCode: 200400 });
  // The same run is fine for a child; it is the teacher's realm that is refused, hence the other
  // code.
  expect(await (await school.teacher()).post(save, { gameId: '11', useTime: 5000 })).toMatchObject({ errCode: 200403 });
});
