/*
 * Words a report's figures as one line of text. `summary` takes a list of fields with their
 * wordings and returns the function that fills it in, so the exported lines differ only in their
 * lists, whose order is the order on the line.
 */
import { handlerShowTime } from '@/domain/time/time';
import { figure, orZero, type Figure } from './figure';
import type { QuestionReportRow, StudentsReport } from './workReports';

/** Each part is there while its field is neither missing nor zero. */
type Parts<Report> = [field: keyof Report, text: (value: number, report: Report) => string][];

const summary =
  <Report>(parts: Parts<Report>) =>
  (report?: Report | null) =>
    parts
      .map(([field, text]) => {
        const value = figure(report?.[field] as Figure);
        // Two spaces end each part, the last one too; without a report the whole text is empty.
        return report && value ? `${text(value, report)}  ` : '';
      })
      .join('');

export const classSummary = summary<StudentsReport>([
  ['publishCount', (count) => `共${count}人`],
  ['commitCount', (count) => `提交${count}人`],
  ['unCommitCount', (count) => `未交${count}人`],
  ['avgErrorCount', (count) => `平均错${count}题`],
  ['avgTimeConsuming', (time) => `平均用时${handlerShowTime(time)}`],
]);

/**
 * The fastest time depends on `maxTimeConsuming`, not on its own field, so a minimum of zero is
 * still worded when a slowest time exists.
 */
export const workTimeSummary = summary<StudentsReport>([
  ['avgScore', (score) => `均分 ${score}`],
  ['maxTimeConsuming', (_, { minTimeConsuming }) => `最快 ${handlerShowTime(orZero(minTimeConsuming))}`],
  ['maxTimeConsuming', (time) => `最慢 ${handlerShowTime(time)}`],
  ['avgTimeConsuming', (time) => `平均用时 ${handlerShowTime(time)}`],
]);

export const questionTimeSummary = summary<QuestionReportRow>([
  ['avgUserSocre', (score) => `均分 ${score}`],
  ['avgTimeConsuming', (time) => `平均用时 ${handlerShowTime(time)}`],
  ['correctRate', (rate) => `正确率 ${rate}%`],
]);
