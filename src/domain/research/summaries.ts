import { rounded, sum } from '@/domain/numbers';
import type { Appraisal } from './appraisal';
import type { OpenCourse } from './openCourse';

/** The better level stands first. */
const levelScale = ['甲', '乙', '丙', '丁', 'A', 'B', 'C', 'D', '优', '良', '中', '差'];

/** A score of 0 counts as none. */
export function scored(scores: (number | undefined)[]) {
  const given = scores.flatMap((score) => score || []);
  return { count: given.length, average: sum(given) / (given.length || 1) };
}

/** Who has several observations of the course counts once, with the points of the latest that has any. */
export function listenersFigures(observations: Pick<OpenCourse, 'userId' | 'createTime' | 'ocScore'>[]) {
  const points = new Map<string, number | undefined>();
  for (const { userId, ocScore } of [...observations].sort((a, b) => a.createTime - b.createTime))
    points.set(userId, ocScore || points.get(userId));
  const { count, average } = scored([...points.values()]);
  return { listeners: points.size, scored: count, average: Math.floor(average) };
}

export function appraisalSummary(results: Appraisal[]) {
  const { count, average } = scored(results.map(({ allScore }) => allScore));
  const levels = levelScale.flatMap((word) => results.filter(({ allLevel }) => allLevel === word).map(() => word));
  return {
    scores: { count, average: rounded(average, 1).toFixed(1) },
    levels: { count: levels.length, highest: levels[0], lowest: levels.at(-1) },
  };
}
