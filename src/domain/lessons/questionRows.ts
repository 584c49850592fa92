import { isHeading } from '@/domain/works/question';
import type { LessonQuestion } from './microLesson';

const lessonsPerQuestion = 3;

export const hasLessons = ({ microLessons, microLessonAllPublics, microLessonOrganPublics }: LessonQuestion) =>
  [microLessons, microLessonAllPublics, microLessonOrganPublics].some((lessons) => !!lessons?.length);

/** Only the teacher's own lessons count. */
export const mayRecord = ({ microLessons }: LessonQuestion) => (microLessons?.length ?? 0) < lessonsPerQuestion;

export const questionsAmong = (rows: LessonQuestion[]) => rows.filter((row) => !isHeading(row));

/** The question's text, after that of the stem which it shares with others. */
export function textWithStem({ headId, showQbtContent }: LessonQuestion, rows: LessonQuestion[]): string {
  const stem = headId ? rows.find(({ topicId }) => topicId === headId) : undefined;
  return (stem?.topicContent ?? '') + (showQbtContent ?? '');
}
