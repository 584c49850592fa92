/*
 * Fills the database with runs of arithmetic games for thirty students and a longer history for
 * one more. Nothing is drawn at random: a running `count` picks times, sums and mistakes and also
 * names each run, so the order of the loops decides what every run looks like. All runs go through
 * `add`, whose last argument overrides the usual values.
 */
import { idOf, type Database } from '../records/database';
import type { GameAnswer, GameRun } from '../records/games';
import { studentId } from './classes';
import { organIds } from './organs';
import { past } from './times';

const { first, second, small } = organIds;

const classes: [organId: string, classNum: number][] = [
  [first, 12],
  [second, 21],
  [small, 11],
];
/**
 * Numbers 11 to 20 of each class, which keeps clear of number 5, whose runs are written separately
 * below.
 */
const players = classes.flatMap(([organId, classNum]) =>
  Array.from({ length: 10 }, (_, place) => studentId(organId, classNum, place + 11)),
);
const xiaoMing = studentId(second, 21, 5);

/** The seconds that the quickest take, by record game id. */
const quickest = { 11: 5, 12: 13, 13: 24, 14: 16, 31: 5, 32: 14, 33: 28, 61: 35 };
const notOnScreen = ['12', '61'];

/** From 0 up to 1, spread evenly, and the same at every start. */
const chance = (count: number) => (count * 0.618034) % 1;

/**
 * Mistakes fall on places 1, 4, 7 and so on, `wrong` of them, and the last `late` answers are
 * late. In `correct`, 0 stands for right and 1 for wrong; a wrong answer is one too high.
 */
const sums = (count: number, wrong: number, late = 0): GameAnswer[] =>
  Array.from({ length: 20 }, (_, place) => {
    const a = 11 + ((count * 7 + place * 13) % 38);
    const b = 2 + ((count + place * 5) % 8);
    const isWrong = place % 3 === 1 && place < wrong * 3;
    const userAnswer = String(a + b + Number(isWrong));
    return { question: `${a} + ${b}`, userAnswer, correct: Number(isWrong), isLate: place >= 20 - late };
  });

/**
 * The right answers are 1, 2, 3 and onwards, so '124356789' has two mistakes, at the third and
 * fourth places.
 */
const counted = (written: string): GameAnswer[] =>
  [...written].map((userAnswer, place) => ({ userAnswer, correct: Number(userAnswer !== String(place + 1)) }));

export function seedGames(db: Database) {
  const bank = { id: idOf('口算天天练'), name: '口算天天练' };
  const periods = ['第1期', '第2期', '第3期'].map((name) =>
    db.gamePeriods.add({ id: idOf(`口算 ${name}`), name, bank }),
  );

  let count = 0;
  function add(player: string, gameId: string, seconds: number, given: Partial<GameRun>) {
    const played = { useType: 2, success: 0, timeout: 1, createTime: past(1 + (count % 20), 19) };
    const useTime = Math.round(seconds * 1000);
    // `given` is spread last, so a run may replace its time, date or result. `count` goes up only
    // here, after the callers have used it for their arguments.
    db.gameRuns.add({ id: idOf(`game run ${count++}`), studentId: player, gameId, useTime, ...played, ...given });
  }
  function addSums(player: string, periodId: string, page: number) {
    const answers = sums(count, count % 4, count % 3);
    // Twenty answers of 5 points make 100. With a count of 5 there is one mistake and two late
    // answers, which leaves 17 × 5 = 85.
    const score = 5 * answers.filter(({ correct, isLate }) => correct === 0 && !isLate).length;
    add(player, '44', 40 + 20 * chance(count), { periodId, pageName: String(page), answers, score });
  }

  for (const player of players) {
    for (const [gameId, seconds] of Object.entries(quickest)) {
      // From the quickest time up to just under 1.8 times as long: 5 seconds become at most 9.
      add(player, gameId, seconds * (1 + 0.8 * chance(count)), { pageName: '1' });
      if (!notOnScreen.includes(gameId)) add(player, gameId, seconds + Math.floor(5 * chance(count)), { useType: 1 });
    }
    for (const { id } of periods) addSums(player, id, 1);
  }

  // By page. These are spread after the ordinary run, so page 10 gets its own time and page 11 two
  // swapped answers.
  const mishaps: Record<number, Partial<GameRun>> = {
    10: { timeout: 0, success: 1, useTime: 12_400 },
    11: { success: 1, answers: counted('124356789') },
  };
  // One page a day, the twelfth the latest, and each 0.27 seconds quicker: from 9.13 on the first
  // to 6.16 on the last.
  for (let page = 1; page <= 12; page++) {
    const run = { pageName: String(page), createTime: past(13 - page, 19), answers: counted('123456789') };
    add(xiaoMing, '11', 9.4 - page * 0.27, { ...run, ...mishaps[page] });
  }
  for (const page of [1, 2]) {
    for (const gameId of ['31', '61'] as const)
      add(xiaoMing, gameId, quickest[gameId] * (1.6 - page / 7), { pageName: String(page), answers: sums(count, 0) });
    for (const { id } of periods.slice(0, 2)) addSums(xiaoMing, id, page);
  }
}
