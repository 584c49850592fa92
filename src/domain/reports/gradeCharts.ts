/*
 * Turns grade reports into the columns of bar charts: names, deviations from the grade's average,
 * and counts within the bands. `classCharts` makes one bar for each class of one work,
 * `historyCharts` one for each work of one class. Both go through `chartsOf`, whose arrays run in
 * parallel, so one position means the same bar in each.
 */
import { deviationOf, figureText, numberOf, type Figure } from './figure';

interface ClassFigures {
  id?: string;
  name?: string;
  oneClassAllScoreAvg?: Figure;
  /** Students within the band of scores, and within that of ranks. */
  scoreScopeCount?: Figure;
  rankingCount?: Figure;
}

/** The classes of a grade on one work. */
export interface GradeReportData {
  qbJson?: { name?: string };
  classesAllScoreAvg?: Figure;
  classJsons?: ClassFigures[];
}

const longestCategory = 12;

const categoryOf = (name: string) => (name.length > longestCategory ? `${name.slice(0, longestCategory)}...` : name);

/** A category without figures keeps its place, so that no bar stands under another's name. */
const chartsOf = (bars: { name?: string; figures?: ClassFigures; average: Figure }[] = []) => ({
  categories: bars.map(({ name }) => categoryOf(name ?? '')),
  deviations: bars.map(({ figures, average }) => deviationOf(figures?.oneClassAllScoreAvg, average)),
  scoreCounts: bars.map(({ figures }) => numberOf(figures?.scoreScopeCount)),
  rankCounts: bars.map(({ figures }) => numberOf(figures?.rankingCount)),
});

/**
 * The bars share the one average of the grade. Without a report or classes, `chartsOf` falls back
 * to its empty list.
 */
export const classCharts = (report?: GradeReportData | null) =>
  chartsOf(report?.classJsons?.map((figures) => ({ name: figures.name, figures, average: report.classesAllScoreAvg })));

/**
 * A work that lacks the class still makes a bar, with its name and undefined figures.
 */
export const historyCharts = (reports: GradeReportData[] | undefined, classId: string | undefined) =>
  chartsOf(
    reports?.map(({ qbJson, classJsons, classesAllScoreAvg }) => ({
      name: qbJson?.name,
      figures: classJsons?.find(({ id }) => id === classId),
      average: classesAllScoreAvg,
    })),
  );

/**
 * Compares the texts rounded to two decimals, so 3.3333 equals 3.33. The check of the length is
 * needed because `every` is true of an empty list.
 */
export function hasNoDeviation({ classJsons, classesAllScoreAvg }: GradeReportData) {
  const average = figureText(classesAllScoreAvg);
  return (
    !!average && !!classJsons?.length && classJsons.every((each) => figureText(each.oneClassAllScoreAvg) === average)
  );
}
