import type { Named } from '@/domain/account/user';
import { numberOf, twoDecimals, type Figure } from '@/domain/reports/figure';

export interface GradeOverview {
  grades?: (Partial<Named> & { classes?: (Partial<Named> & { gradeId?: string })[] })[];
}

/** The first header and the first cell of each row belong to the labels. */
export interface EvalReportTable {
  headers?: string[];
  datas?: Figure[][];
}

interface Scored {
  name?: string;
  evalScore?: { score?: Figure } | null;
}

export interface EvalGroupReport extends Pick<Scored, 'evalScore'> {
  groupName?: string;
  teamName?: string;
  /** The leader or the master. */
  student?: Scored | null;
  students?: Scored[] | null;
}

export interface EvalForm {
  name?: string;
  updateTime?: number;
  maskDomain?: { destPdfFileName?: string; destPdf?: string };
}

export const evalFrequencies = ['按日', '按周', '按月', '按学期', '按学年'].map((name, place) => ({
  name,
  code: place + 1,
}));

export const evalHwTypes = [
  { name: '加分卡', code: 81 },
  { name: '减分卡', code: 82 },
];

/** As it came, but a fraction has two decimals. */
export function scoreText(cell: Figure) {
  const text = String(cell ?? '');
  return text.includes('.') && numberOf(cell) !== undefined ? twoDecimals(cell) : text;
}

/** A grade's table as one series of its classes for each section. */
export function comparisonOf({ headers, datas }: EvalReportTable) {
  const tabs = headers?.slice(1) ?? [];
  const rows = datas ?? [];
  return {
    tabs,
    seriesTotal: tabs.map((_, section) => rows.map((row) => row[section + 1])),
    classes: rows.map(([name]) => String(name ?? '')),
  };
}

export function rankingLines({ groupName, teamName, evalScore, student, students }: EvalGroupReport, isTeam: boolean) {
  const members = (students ?? []).map((member) => `${member.name ?? ''}${scoreText(member.evalScore?.score)}   `);
  return {
    title: `${(isTeam ? teamName : groupName) ?? ''}   ${scoreText(evalScore?.score)}分`,
    leader: `${isTeam ? '师傅' : '组长'}  ${student?.name ?? ''}${scoreText(student?.evalScore?.score)}`,
    /** In pieces, so that the line wraps between people only. */
    members: isTeam ? ['徒弟  ', ...members] : members,
  };
}
