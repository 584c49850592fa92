import { useTeacherAllClass } from '@/api/classes/classes';
import { ClassStrip } from '@/ui/chips/ClassStrip';

type TeachersClass = NonNullable<ReturnType<typeof useTeacherAllClass>>[number];

interface ClassListProps {
  /** The one chosen at first. */
  classId?: string;
  callback: (chosen: TeachersClass) => void;
}

/** The teacher's classes, of which one is always chosen. */
export const ClassList = (props: ClassListProps) => <ClassStrip entries={useTeacherAllClass() ?? []} {...props} />;
