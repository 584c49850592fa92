/*
 * Reads the evaluation reports of a grade, a class and its groups, with the week of the term and
 * the evaluation sections. Reports for a chosen time spread `timeField(time)` into their
 * parameters and stay disabled until `isAskable(time)` holds.
 */
import { read, readRows } from '@/api/core/read';
import type { Named } from '@/domain/account/user';
import { isAskable, timeField, type ReportTime } from '@/domain/evaluation/reportTime';
import type { EvalGroupReport, EvalReportTable, GradeOverview } from '@/domain/evaluation/tables';

export const useIndexReport = read<GradeOverview>({
  path: '/xqdb/evalReport/queryGradeClassReport',
  isBackground: true,
});

export const getWeekOfTerm = read<number>({ path: '/xqdb/evalReport/getWeekOfTerm', isBackground: true });

export const useQueryEvalSections = readRows<Named>({
  path: '/xqdb/evalSection/queryEvalSections',
  isBackground: true,
});

/**
 * The caller's `enabled` can only hold the read back: with a time that can't be asked for, true
 * has no effect.
 */
export const getGradeReport = read<EvalReportTable, [gradeId: string, time: ReportTime, enabled: boolean]>(
  (gradeId, time, enabled) => ({
    path: '/xqdb/evalReport/queryGradeReport',
    params: { gradeId, ...timeField(time) },
    enabled: enabled && isAskable(time),
    isBackground: true,
    staleTime: 0,
  }),
);

/**
 * `RankingArgs` numbers `scoreType` the other way round, so a value must not be passed from one to
 * the other.
 */
interface Order {
  /** 1: the highest first. */
  orderType: number;
  /** 1 the mean of the days, 2 their sum. */
  scoreType?: number;
}

/**
 * An undefined or empty `classId` disables the read, so it may be called before a class is chosen.
 */
export const getClassReport = read<EvalReportTable, [classId: string | undefined, time: ReportTime, order: Order]>(
  (classId, time, order) => ({
    path: '/xqdb/evalReport/queryClassReport',
    params: { classId, ...timeField(time), ...order },
    enabled: !!classId && isAskable(time),
  }),
);

/** Here `scoreType` 2 is the mean of the days, and 1 their sum. */
type RankingArgs = [classId: string, evalId: string | undefined, time: ReportTime, scoreType: number];

/**
 * Shared by the group and the term report, so both wait for the same three choices: class,
 * evaluation and time.
 */
const ranking = (...[classId, evalId, time, scoreType]: RankingArgs) => ({
  params: { classId, evalId, ...timeField(time), scoreType },
  enabled: !!classId && !!evalId && isAskable(time),
});

export const getGroupReport = readRows<EvalGroupReport, RankingArgs>((...args) => ({
  ...ranking(...args),
  path: '/xqdb/evalReport/queryGroupReport',
  isBackground: true,
  staleTime: 0,
}));

export const getTermReport = readRows<EvalGroupReport, RankingArgs>((...args) => ({
  ...ranking(...args),
  path: '/xqdb/evalReport/queryTeamReport',
}));
