import type { AppSettings } from './appSettings';
import { tell } from './events';

/**
 * While a teacher marks on paper, what the teacher's pen writes belongs to the answers of the marked student. The
 * student is named by the app (a written number was recognised), or by writing on a page printed for that student.
 */
let marked: { studentId: string; lastPoint: number } | undefined;
let classId = '';
const undecided = new Set<() => void>();

export function mark(studentId: string) {
  marked = { studentId, lastPoint: Date.now() };
  tell({ eventName: 'correctStuId', stuId: studentId });
}
export const stopMarking = () => void (marked = undefined);

export const chosenClass = () => classId;
export function chooseClass(next: string) {
  classId = next;
  if (!next) return;
  const waiting = [...undecided];
  undecided.clear();
  waiting.forEach((decide) => decide());
}
/** The pens send again what they wrote. */
export const forgetUndecided = () => undecided.clear();

/** Gives false when the page's student is only known with a class: `again` is called once one was chosen. */
export function markOn(key: string, settings: AppSettings, again: () => void): boolean {
  const { loginUserId, studentPages, classPages, ownPages, ignorePages, stuTimeOut } = settings;
  if (ownPages.has(key)) {
    if (marked) tell({ eventName: 'correctStuId', stuId: '1' });
    stopMarking();
  }
  if (ignorePages.has(key)) return true;
  const byClass = classPages[key];
  const students = Object.values(byClass ?? {});
  const studentId = studentPages[key] ?? (students.length === 1 ? students[0] : byClass?.[classId]);
  if (byClass && !studentId) {
    if (undecided.size === 0) tell({ eventName: 'chooseClassId', classIds: Object.keys(byClass) });
    undecided.add(again);
    return false;
  }
  if (marked && Date.now() - marked.lastPoint > stuTimeOut) stopMarking();
  if (studentId && studentId !== loginUserId && studentId !== marked?.studentId) mark(studentId);
  if (marked) marked.lastPoint = Date.now();
  return true;
}

/** On pages of the pen's own functions nobody is marked. */
export const markedOn = (key: string, { ignorePages }: AppSettings) =>
  ignorePages.has(key) ? undefined : marked?.studentId;
