/*
 * Serves the game lists, rankings, statistics and personal histories, and stores new runs of the
 * screen games. The readers share runsOf, which narrows the stored runs by game, use type and
 * period; ranking and analysis then reduce them with bestRuns, while a personal history keeps
 * every run of the caller. What leaves here about other students is cut down on the way: results
 * pass through resultOf, names through nameShownTo, and ids are sent only to their owner.
 */
import { Game, isScored, recordGameId } from '@/domain/games/games';
import { screenLevels } from '@/domain/games/levels';
import type { GameRankingItem, GameRecord, GameRecordAnalysis, GameRecordQb } from '@/domain/games/records';
import { rounded } from '@/domain/numbers';
import { nameShownTo } from '@/domain/text/halfName';
import type { SignedInCall } from '../calls/call';
import { Page, type Paged } from '../calls/paging';
import { mean } from '../plain/numbers';
import { forbidden, Refusal } from '../plain/refusal';
import { sealed } from '../plain/seal';
import type { GameRun } from '../records/games';
import { bestRuns, percentBeaten } from '../rules/gameRanking';
import { addressOf } from '../rules/uploads';
import { signedIn, type Endpoints } from './endpoint';

interface Filter {
  gameId?: string | number;
  useType?: string | number;
  otherId?: string;
}

/**
 * Caps the number of places listed; the caller's own place is added even when it lies beyond the
 * cap.
 */
const longestRanking = 100;

const gameList = [
  { id: Game.arithmetic, name: '数趣坊书写赛' },
  { id: Game.schulte, name: '标准舒尔特' },
  { id: Game.findNumbers, name: '找数舒尔特' },
  { id: Game.differences, name: '大家来找茬' },
];

/** In seconds, by record game id. */
const screenLimits = new Map(
  Object.entries(screenLevels).flatMap(([game, levels]) =>
    levels.map(({ limit }, index) => [recordGameId(Number(game), index + 1), limit] as const),
  ),
);

/**
 * The filter values may arrive as strings or numbers, so each is converted to the type the stored
 * run uses. Without otherId the runs of every period match.
 */
const runsOf = ({ gameId, useType, otherId }: Filter, { db }: SignedInCall) =>
  db.gameRuns
    .of(String(gameId))
    .filter((run) => run.useType === Number(useType) && (!otherId || run.periodId === String(otherId)));

/** What anybody may know of a run. */
const resultOf = ({ gameId, useTime, success, timeout, score }: GameRun): GameRecord => ({
  gameId: isScored(gameId) ? Game.arithmetic : gameId,
  useTime,
  success,
  timeout,
  score,
});

/**
 * Extends the public result with details meant for the player alone, so it is used just for the
 * caller's own runs. The picture link is given only if at least one answer has a question, and it
 * carries the sealed run id instead of the plain one.
 */
function ownRecord(run: GameRun, origin: string): GameRecord {
  const { id, createTime, pageName, answers } = run;
  return {
    ...resultOf(run),
    createTime,
    gamePageDomain: pageName ? { name: pageName } : undefined,
    recordDetail: answers?.map(({ userAnswer, correct }) => ({ userAnswer, correct })),
    markBgpUrlCorrect: answers?.some(({ question }) => question) ? `${origin}/games/${sealed(id)}.svg` : undefined,
  };
}

function ranking(filter: Filter, call: SignedInCall): GameRankingItem[] {
  const { db, session } = call;
  const ownName = db.students.find(session.studentId)?.name;
  return bestRuns(runsOf(filter, call)).flatMap(({ studentId, score, useTime }, place) => {
    const isOwn = studentId === session.studentId;
    // Places count from 0, so 0 to 99 are listed for everybody. A caller at place 150 still gets
    // an entry, with ranking 151, as the last one in the list.
    if (place >= longestRanking && !isOwn) return [];
    const { name, sex, portrait } = db.students.find(studentId) ?? {};
    const student = { name: nameShownTo(ownName, name), sex, headPortraitUrl: addressOf(call, portrait) };
    // The student id is filled in only on the caller's own entry, which is also how that entry can
    // be told from the rest.
    return { ranking: place + 1, studentId: isOwn ? studentId : undefined, student, score, useTime };
  });
}

/**
 * The averages are taken over the runs that bestRuns keeps, not over every run played. If there
 * are none, the reply is an empty object, which also avoids a mean over nothing.
 */
function analysis(filter: Filter, call: SignedInCall): GameRecordAnalysis {
  const best = bestRuns(runsOf(filter, call));
  if (!best[0]) return {};
  // Gives -1 if the caller has no run here. Reading index -1 of an array is undefined, so own is
  // undefined and both fields about the caller are left out below.
  const place = best.findIndex(({ studentId }) => studentId === call.session.studentId);
  const own = best[place];
  return {
    firstGameRecord: resultOf(best[0]),
    aveUseTime: Math.round(mean(best.map(({ useTime }) => useTime))),
    aveScore: isScored(filter.gameId) ? rounded(mean(best.map(({ score = 0 }) => score)), 1) : undefined,
    ...(own && { myFirstGameRecord: resultOf(own), rankingPercent: percentBeaten(place, best.length) }),
  };
}

/**
 * Finds the periods in which the caller played the arithmetic game and groups them by question
 * bank. Banks are compared as they are, so if they are objects, periods fall into one group only
 * when they hold the same object.
 */
function playedBanks(_: object, { db, session }: SignedInCall): GameRecordQb[] {
  const own = db.gameRuns.of(String(Game.arithmetic)).filter(({ studentId }) => studentId === session.studentId);
  const periods = db.gamePeriods.where(({ id }) => own.some(({ periodId }) => periodId === id));
  return [...new Set(periods.map(({ bank }) => bank))].map((bank) => ({
    questionBankDomain: bank,
    periodDomainQb: periods.filter((period) => period.bank === bank).map(({ id, name }) => ({ id, name })),
  }));
}

/**
 * Sorts by creation time, newest first, before paging, so page borders follow that order.
 */
function ownRecords(filter: Paged<Filter>, call: SignedInCall) {
  const own = runsOf(filter, call).filter(({ studentId }) => studentId === call.session.studentId);
  own.sort((a, b) => b.createTime - a.createTime);
  return new Page(own, filter, (run) => ownRecord(run, call.origin));
}

function saveRun(body: Pick<Filter, 'gameId'> & { useTime?: unknown }, { db, session: { studentId } }: SignedInCall) {
  if (!studentId) throw forbidden('请先选择学生');
  const { useTime } = body;
  const gameId = String(body.gameId);
  // This lookup is also the test that the game exists: only ids built from screenLevels have a
  // limit, so runs of other games cannot be added here.
  const limit = screenLimits.get(gameId);
  if (!limit) throw new Refusal('游戏不存在');
  // Limits are in seconds and useTime is in milliseconds: a limit of 60 accepts values up to
  // 60000, both ends included.
  if (typeof useTime !== 'number' || useTime < 0 || useTime > limit * 1000) throw new Refusal('用时不正确');
  // These values are set here and not read from the body, and no score is stored for such a run.
  const played = { useType: 1, createTime: Date.now(), success: 0, timeout: 1 };
  db.gameRuns.add({ id: db.newId(), studentId, gameId, useTime, ...played });
}

export const games: Endpoints = {
  '/xqpy/gameRecordRest/queryGames': signedIn(() => gameList),
  '/xqpy/gameRecordRest/queryMyGameRecordQb': signedIn(playedBanks),
  '/xqpy/gameRecordRest/queryGameRecordsRankingByGameId': signedIn(ranking),
  '/xqpy/gameRecordRest/queryGameRecordAnalysisByGameId': signedIn(analysis),
  '/xqpy/gameRecordRest/queryMyGameRecordsByGameId': signedIn(ownRecords),
  '/xqpy/gameRecordRest/addMyGameRecordApp': signedIn(saveRun),
};
