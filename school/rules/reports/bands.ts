import type { Caller } from '../../calls/call';
import { averageOf, highestOf, lowestOf } from '../../plain/numbers';
import { workHeader } from '../works/workReply';
import { fullMarksOf, markedOf, resultsOf } from './results';
import { scopeOf, type ReportRequest } from './scope';

const bandWidth = 5;

/** From the top down to the band of the lowest score. A lower bound belongs to its band, full marks to the top one. */
export function bandsOf(scores: number[], fullMarks: number) {
  if (scores.length === 0) return [];
  const top = Math.max(0, Math.ceil(fullMarks / bandWidth) - 1);
  const bands = scores.map((score) => Math.min(top, Math.floor(score / bandWidth)));
  return Array.from({ length: top - lowestOf(bands) + 1 }, (_, place) => top - place).map((band) => ({
    scoreParagraph: `${band * bandWidth}-${(band + 1) * bandWidth}`,
    scoreCount: bands.filter((each) => each === band).length,
    scoreAllCount: bands.filter((each) => each >= band).length,
  }));
}

/** Families read it too, so it names nobody. */
export function bandsReport(request: ReportRequest, call: Caller) {
  const { db } = call;
  const scope = scopeOf(call, request);
  const scores = markedOf(resultsOf(db, scope)).map(({ totalScore }) => totalScore);
  const totalSocre = fullMarksOf(db, scope.work.id);
  return {
    totalSocre,
    minSocre: lowestOf(scores),
    maxSocre: highestOf(scores),
    maxLocalScore: highestOf(scores),
    avgSocre: averageOf(scores),
    scoreParagraphs: bandsOf(scores, totalSocre),
    qbDomain: { ...workHeader(db, scope.work), isShowScore: scope.publications[0]?.settings.isShowScore === 1 ? 2 : 0 },
  };
}
