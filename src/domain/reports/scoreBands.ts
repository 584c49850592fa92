import { figureText, type Figure } from './figure';

/** How the totals of a class are spread. The server spells "Socre" so. */
export interface ScoreStatistics {
  minSocre?: Figure;
  maxSocre?: Figure;
  avgSocre?: Figure;
  /** Full marks. */
  totalSocre?: Figure;
  /** The highest score, as families are told it. */
  maxLocalScore?: Figure;
  qbDomain?: { isShowScore?: number };
  scoreParagraphs?: { scoreParagraph?: string; scoreCount?: Figure; scoreAllCount?: Figure }[];
}

/** The zeros of a class in which nobody is wholly marked are no scores. */
export const hasScores = ({ scoreParagraphs, maxLocalScore }: ScoreStatistics) =>
  !!scoreParagraphs?.length || !!maxLocalScore;

export const bandTable = (statistics?: ScoreStatistics | null) => ({
  header: ['分数段', '人数', '累计'],
  rows: (statistics?.scoreParagraphs ?? []).map((band) => [
    band.scoreParagraph ?? '',
    figureText(band.scoreCount),
    figureText(band.scoreAllCount),
  ]),
});
