import { useTeacherAllClass } from '@/api/classes/classes';
import { ClassStrip } from '@/ui/chips/ClassStrip';

/** Without an id: all classes. */
interface ClassEntry {
  id?: string;
  name: string;
}

const all: ClassEntry = { name: '全部' };

/** "全部" and the teacher's classes; `callback` gets the chosen one, at first and after every change. */
export const WorkClassList = ({ callback }: { callback: (entry: ClassEntry) => void }) => (
  <ClassStrip entries={[all, ...(useTeacherAllClass() ?? [])]} callback={callback} />
);
