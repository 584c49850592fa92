/*
 * Works out the small labels that a list shows for a lesson.
 */
import { Review, type MicroLesson } from '@/domain/lessons/microLesson';
import { Toast } from '@/popup/Toast';
import type { Tone } from '@/ui/colors';

export interface LessonTag {
  /** None: the lesson has no such tag. */
  text?: string;
  tone?: Tone;
  onPress?: () => void;
}

function review({ status, remark }: MicroLesson): LessonTag {
  if (status === Review.passed) return {};
  if (status === Review.pending) return { text: '审核中', tone: 'blue' };
  // Whatever is neither passed nor pending reads as not passed, but just a rejected lesson can be
  // pressed to see the remark.
  const onPress = status === Review.rejected ? () => Toast.error(remark ?? '') : undefined;
  return { text: '未通过', tone: 'red', onPress };
}

export const tags = {
  review,
  kind: ({ isQbt }) => ({ text: isQbt === 0 ? '单题' : '整页' }),
  wholeWork: ({ isQbt }) => (isQbt === 1 ? { text: '整卷' } : {}),
  teacher: ({ teacher }) => ({ text: teacher?.name }),
  // A missing name counts as empty, so grade and subject can each stand alone.
  course: ({ gradeDomain, subjectDomain }) => ({ text: (gradeDomain?.name ?? '') + (subjectDomain?.name ?? '') }),
} satisfies Record<string, (lesson: MicroLesson) => LessonTag>;
