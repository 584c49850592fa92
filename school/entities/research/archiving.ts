/*
 * Archives a teacher's notebook and reports progress on it. The archiving is finished before the
 * key is returned; the progress shown afterwards is worked out from the time since the task
 * started. The stored task therefore holds only an owner and a start time, and nothing has to
 * update it.
 */
import { doneStep, failedStep, stepSeparator, taskRunningCode } from '@/domain/longTask';
import type { CleanProgress } from '@/domain/research/management';
import type { SignedInCall } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { ArchiveTask } from '../../records/research';
import { noteWritingIn } from '../../rules/notebooks/books';
import { archiveNotebook } from '../../rules/research/notebooks';
import { teacher, type Endpoints } from '../endpoint';

/**
 * The place in this list is the step number, so the order matters and doneStep must reach the last
 * text for it to be shown.
 */
const steps = [
  '准备存档',
  '读取本子',
  '读取页面',
  '读取笔迹',
  '生成历史记录',
  '保存笔迹',
  '存档教研记录',
  '清除笔迹',
  '启用新本',
  '存档完成',
];
const stepMs = 300;

/**
 * With 300 ms a step, 1000 ms after the start gives step 3. The cap keeps an old task at doneStep
 * however long ago it began.
 */
const stepOf = ({ startTime }: ArchiveTask) => Math.min(doneStep, Math.floor((Date.now() - startTime) / stepMs));

/** All is done at once, whether or not anybody watches the progress. */
function archive({ userOrStudentId, qbId }: { userOrStudentId: string; qbId: string }, call: SignedInCall) {
  const { db, school } = call;
  const ownerId = call.account.id;
  if (userOrStudentId !== ownerId || !db.notebooks.of(ownerId).some(({ bookId }) => bookId === qbId)) throw forbidden();
  // While the steps of an earlier task are still running by the clock, a second archive is
  // refused, even for another notebook of the same teacher.
  if (db.archiveTasks.of(ownerId).some((task) => stepOf(task) < doneStep))
    throw new Refusal('正在存档，请稍后再试', taskRunningCode);
  archiveNotebook(school, ownerId, qbId);
  noteWritingIn(call, ownerId, qbId);
  return { progressKey: db.archiveTasks.add({ id: db.newId(), ownerId, startTime: Date.now() }).id };
}

function progress({ progressKey }: { progressKey: string }, { db, account }: SignedInCall): CleanProgress {
  // Searched among the caller's own tasks, so a key of somebody else is answered as a failed step,
  // like one that doesn't exist.
  const task = db.archiveTasks.of(account.id).find(({ id }) => id === progressKey);
  if (!task) return { currentStep: failedStep, currentStepString: '存档任务不存在' };
  const currentStep = stepOf(task);
  // Gives all texts up to the current one: step 2 joins the first three.
  return { currentStep, currentStepString: steps.slice(0, currentStep + 1).join(stepSeparator) };
}

/** Of the caller's latest task, for a device that doesn't know its key. */
function ownProgress(_: object, call: SignedInCall) {
  const progressKey = call.db.archiveTasks.of(call.account.id).at(-1)?.id;
  return progressKey && { progressKey, ...progress({ progressKey }, call) };
}

export const archiving: Endpoints = {
  '/qbms/strokeFileRest/cleanOneUserQbStrokeFiles': teacher(archive),
  '/qbms/strokeFileRest/cleanOneUserQbProgress': teacher(progress),
  '/qbms/strokeFileRest/queryOwnCleanSfProgress': teacher(ownProgress),
};
