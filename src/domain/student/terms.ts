import { semesters } from '@/config/constants';

/** A term is a place in these lists, and in `semesters`. */
export const termNames = ['上学期', '下学期', '全学年', '中考'];
export const termWords = ['上', '下', '年级', '中考'];
export const noTerm = -1;

/** Which term one of a school's semesters is. */
export const termOf = ({ id }: { id: string | number }) => semesters.indexOf(Number(id) || null);

const examTerm = termNames.indexOf('中考');
/** "中考复习". */
const examGradeId = '400';

const goesWith = (termIndex: number, gradeId?: string) => termIndex !== examTerm || gradeId === examGradeId;

/** The entrance exam is a term of one grade only; any other falls back to its first term. */
export const termIn = (gradeId: string | undefined, termIndex: number) =>
  goesWith(termIndex, gradeId) ? termIndex : 0;

export function termAfterTap(gradeId: string | undefined, termIndex: number, tapped: number) {
  if (!goesWith(tapped, gradeId)) return termIndex;
  return tapped === termIndex ? noTerm : tapped;
}

/** What is no term counts as none. */
export const storedTerm = (text: string) => termNames.findIndex((_, index) => String(index) === text);
