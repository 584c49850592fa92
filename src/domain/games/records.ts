/*
 * Describes finished runs and rankings as data and turns them into what the record screens show.
 * Whether a game counts by score or by time, and whether it was played on paper, decides the
 * labels, the table columns and what a press on a row opens. The functions are pure and share no
 * state; they lean on the flag fields, in which 0 stands for yes.
 */
import type { Named } from '@/domain/account/user';
import { figure } from '@/domain/reports/figure';
import { formatDate } from '@/domain/time/time';
import { Game, isOnPaper, isScored, type RecordGameId, type UseType } from './games';

export interface PaperAnswer {
  userAnswer?: string;
  /** 0: right. */
  correct?: number;
}

/** One run; times are milliseconds. */
export interface GameRecord {
  gameId: RecordGameId;
  useTime?: number;
  createTime?: number;
  /** 0: the run succeeded. */
  success?: number;
  /** 0: it ran out of time. */
  timeout?: number;
  score?: number;
  /** Picture of the marked page. */
  markBgpUrlCorrect?: string;
  gamePageDomain?: { name: string };
  recordDetail?: PaperAnswer[];
}

export interface GameRankingItem extends Pick<GameRecord, 'score' | 'useTime'> {
  /** From 1; 0: no place. */
  ranking: number;
  /** Only in the caller's own row. */
  studentId?: string;
  student?: { name?: string; headPortraitUrl?: string; sex?: number };
}

export interface GameRecordAnalysis {
  myFirstGameRecord?: GameRecord;
  firstGameRecord?: GameRecord;
  aveUseTime?: number;
  aveScore?: number;
  rankingPercent?: number;
}

export interface GameRecordQb {
  questionBankDomain?: Named;
  periodDomainQb?: Named[];
}

/**
 * Both a missing time and 0 give an empty text, which lets callers put in their own fallback;
 * 12340 gives "12.34".
 */
export const secondsText = (milliseconds?: number) => (milliseconds ? (milliseconds / 1000).toFixed(2) : '');

/**
 * Ids are compared as texts, since one may come as a number. The check for a present id matters:
 * without it a missing `studentId` would match the first row from the end that has none, as both
 * would read "undefined".
 */
export const ownRow = (rows: GameRankingItem[], studentId?: string) =>
  rows.findLast((row) => !!row.studentId && String(row.studentId) === String(studentId));

/** The own best, and the best and the mean of all players. */
export function analysisFigures(gameId: number, analysis: GameRecordAnalysis): [label: string, figure: string][] {
  const { myFirstGameRecord: own, firstGameRecord: best, aveScore, aveUseTime } = analysis;
  const resultOf = (record?: Pick<GameRecord, 'score' | 'useTime'>) =>
    isScored(gameId) ? `${figure(record?.score)}分` : `${record ? secondsText(record.useTime) : 0}s`;
  // In a timed game without a best run the mean is left out, so that it reads "0s" just as the
  // best does.
  const mean = isScored(gameId) || best ? { score: aveScore, useTime: aveUseTime } : undefined;
  return [
    ['我的最佳:', resultOf(own)],
    ['全国最佳:', resultOf(best)],
    ['全国平均:', resultOf(mean)],
  ];
}

export interface RecordColumn {
  title: string;
  share: number;
  text(record: GameRecord, index: number): string | number | undefined;
  isRed?(record: GameRecord): boolean;
}

export function recordColumns(gameId: number, useType: UseType): RecordColumn[] {
  const scored = isScored(gameId);
  const onPaper = isOnPaper(useType);
  // Conditions that don't hold leave `false` in the list, and the filter at the end takes it out.
  // A timed game on paper gets page, date, time and state; on screen only date and time remain.
  const columns: (RecordColumn | false)[] = [
    (scored || onPaper) && { title: '页码', share: 1, text: (run, index) => run.gamePageDomain?.name ?? index + 1 },
    { title: '训练时间', share: 3, text: (run) => run.createTime && formatDate(run.createTime, 'MM/dd  HH:mm') },
    {
      title: '用时(s)',
      share: 2,
      text: (run) => secondsText(run.useTime) || 0,
      // Running out of time is marked for timed games only; a scored run isn't red even when its
      // timeout flag is 0.
      isRed: (run) => !scored && run.timeout === 0,
    },
    !scored &&
      onPaper && { title: '状态', share: 2, text: (run) => (run.timeout !== 0 && run.success === 0 ? '成功' : '失败') },
    scored && { title: '得分', share: 1, text: (run) => run.score },
  ];
  return columns.filter((column) => !!column);
}

/**
 * A run on paper without a picture gets an arrow only if it failed or ran out of time.
 */
export const hasArrow = ({ gameId, markBgpUrlCorrect, success, timeout }: GameRecord, useType: UseType) =>
  isScored(gameId) || !!markBgpUrlCorrect || (isOnPaper(useType) && (success === 1 || timeout === 0));

/** What a press on a run shows. */
export function detailOf(gameId: number, useType: UseType): 'page' | 'answers' | undefined {
  // These two open the page even when played on screen, so they must be settled before the check
  // for paper.
  if (gameId === Game.arithmetic || gameId === Game.differences) return 'page';
  if (!isOnPaper(useType)) return undefined;
  return gameId === Game.schulte ? 'answers' : 'page';
}
