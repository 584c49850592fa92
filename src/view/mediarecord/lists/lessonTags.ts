import { Review, type MicroLesson } from '@/domain/lessons/microLesson';
import { Toast } from '@/popup/Toast';
import { colors } from '@/ui/colors';

export interface Tag {
  /** None: the lesson has no such tag. */
  text?: string;
  color?: string;
  onPress?: () => void;
}

function review({ status, remark }: MicroLesson): Tag {
  if (status === Review.passed) return {};
  if (status === Review.pending) return { text: '审核中', color: colors.primary };
  const onPress = status === Review.rejected ? () => Toast.error(remark ?? '') : undefined;
  return { text: '未通过', color: colors.danger, onPress };
}

export const tags = {
  review,
  kind: ({ isQbt }) => ({ text: isQbt === 0 ? '单题' : '整页' }),
  wholeWork: ({ isQbt }) => (isQbt === 1 ? { text: '整卷' } : {}),
  teacher: ({ teacher }) => ({ text: teacher?.name }),
  course: ({ gradeDomain, subjectDomain }) => ({ text: (gradeDomain?.name ?? '') + (subjectDomain?.name ?? '') }),
} satisfies Record<string, (lesson: MicroLesson) => Tag>;
