/*
 * Starts the background tasks that lay a work or form and extend a laid work to a class, and
 * reports their progress. Requests are checked before laying.start is called, so a refusal is
 * thrown to the caller directly instead of surfacing in a task. The task then does the laying and
 * returns the mask, which progress merges into its reply. A client polls with the task key, and
 * ownTask hands that key out again while a task is running.
 */
import { noClassId } from '@/domain/classes/organClass';
import { ContentMode, mostCopies, PageType, type MaskSettingRequest } from '@/domain/laying/settings';
import { StepType, taskKinds, type ClassExtension } from '@/domain/laying/tasks';
import { canLay } from '@/domain/works/work';
import type { SignedInCall } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Work } from '../../records/works';
import { seatsIn } from '../../rules/classes/seats';
import { addPackage } from '../../rules/laying/copyPackages';
import { layForm, managedForm } from '../../rules/laying/forms';
import { layFile, maskOf } from '../../rules/laying/laidFiles';
import { correctPages } from '../../rules/pages/correctPages';
import { questionsOf } from '../../rules/questions/rows';
import { isClassOpenTo } from '../../rules/rights';
import { ownPublications, ownWork } from '../../rules/works/access';
import { signedIn, teacher, type Endpoints } from '../endpoint';

/**
 * These tell maskOf what was laid; filesOf in laidFiles.ts uses the same 2 for a work and 3 for a
 * form.
 */
const ownWorkKind = 2;
const formKind = 3;

/**
 * An absent count passes, since it is optional; otherwise it must be a whole number from 1 to
 * mostCopies.
 */
function checkCopies(copies?: number | null) {
  if (copies != null && !(Number.isInteger(copies) && copies >= 1 && copies <= mostCopies))
    throw new Refusal(`份数必须在1到${mostCopies}之间`);
}

/**
 * A class is accepted if it is open to the caller or if she has a publication of this work in it.
 * The noClassId marker stands for no class and needs no check.
 */
function checkClass(call: SignedInCall, work: Work, classId: string) {
  if (classId === noClassId) return;
  if (!isClassOpenTo(call, call.db.classes.get(classId)) && ownPublications(call, work, classId).length === 0)
    throw forbidden();
}

/**
 * The defaults replace undefined only, so an explicit null for page type or content mode is
 * refused.
 */
function settingsOf(request: MaskSettingRequest) {
  const { wordPageType: pageType = PageType.portrait, isUseLastFileToMask: contentMode = 0, isChangeColor } = request;
  // The number test is needed besides the lookup, because the in operator would also accept a
  // member name such as 'portrait'.
  if (typeof pageType !== 'number' || !(pageType in PageType)) throw new Refusal('不支持该版式');
  if (typeof contentMode !== 'number' || !(contentMode in ContentMode)) throw new Refusal('不支持该内容模式');
  // Null or absent counts as 0. The comparison is strict, so the string '1' is refused.
  if (![0, 1].includes(isChangeColor ?? 0)) throw new Refusal('不支持该打印模式');
  return { pageType, contentMode, isGrey: isChangeColor === 1 };
}

/**
 * Checks shared by laying and extending: the work must be the caller's, of a kind that can be
 * laid, and have at least one question.
 */
function layableWork(call: SignedInCall, qbId: string) {
  const work = ownWork(call, { qbId });
  if (!canLay(work)) throw new Refusal('分层卷和个性卷不支持自助铺码');
  if (questionsOf(call.db, work.id).length === 0) throw new Refusal('请先上传题目');
  return work;
}

function lay(request: MaskSettingRequest, call: SignedInCall) {
  const { db, origin, account } = call;
  const { files, laying } = call.school;
  const form = managedForm(call, request.id);
  // A form takes this branch and returns, so the page settings, copies and class in the request
  // have no effect on it.
  if (form) {
    return laying.start(account.id, StepType.laying, async () => {
      const file = await layForm({ db, files }, form);
      await files.findNamed(file.path);
      return { mask: maskOf(origin, file, formKind) };
    });
  }

  const work = layableWork(call, request.id);
  const settings = settingsOf(request);
  checkCopies(request.extendCopies);
  // The class is checked only if the request also asks for automatic class generation.
  if (request.autoGenerateClass && request.classId) checkClass(call, work, request.classId);
  return laying.start(account.id, StepType.laying, async () => {
    // The work is read from the store again here, and once more after correctPages, so the file is
    // laid from the record as it stands at that moment and not as it stood during the checks.
    correctPages(call.school, db.works.get(work.id));
    const file = layFile({ db, files }, db.works.get(work.id), settings);
    await files.findNamed(file.path);
    return { mask: maskOf(origin, file, ownWorkKind) };
  });
}

function extendToClass({ qbId, classId, extendCopies }: ClassExtension, call: SignedInCall) {
  const { db, origin, account } = call;
  const { files, laying } = call.school;
  const work = layableWork(call, qbId);
  checkCopies(extendCopies);
  checkClass(call, work, classId);
  // Picks the last stored file that is not in lecturing mode; a work with lecturing files only is
  // treated as not laid yet.
  const file = db.laidFiles.of(work.id).findLast(({ contentMode }) => contentMode !== ContentMode.lecturing);
  if (!file) throw new Refusal('请先铺码');
  if (classId !== noClassId && seatsIn(db, classId).length === 0) throw new Refusal('该班级还没有学生');

  return laying.start(account.id, StepType.classExtension, async () => {
    // Without a class the package is defined by a number of copies, 1 by default, and a new hwId.
    // With a class, the class alone defines it and extendCopies is not passed on.
    const audience = classId === noClassId ? { copies: extendCopies ?? 1, hwId: db.newId() } : { classId };
    const { path } = addPackage({ db, files }, db.laidFiles.get(file.id), audience, Date.now());
    await files.findNamed(path);
    return { mask: maskOf(origin, file, ownWorkKind), qbJson: { zipUrl: origin + path } };
  });
}

function progress({ maskProgressKey }: { maskProgressKey: string }, { school, account }: SignedInCall) {
  const task = school.laying.find(maskProgressKey);
  // An unknown key and a task of another account get the same refusal, so the reply does not
  // reveal that the key exists.
  if (task?.ownerId !== account.id) throw new Refusal('铺码任务不存在');
  const { step, text } = taskKinds[task.stepType];
  // The names of the two progress fields depend on the kind of task, which is why they are
  // computed keys. The fields of task.made are added beside them.
  return { [step]: task.step, [text]: task.text, ...task.made };
}

/**
 * Answers null if the account has no running task.
 */
function ownTask(_: object, { school, account }: SignedInCall) {
  const task = school.laying.runningOf(account.id);
  return task ? { maskProgressKey: task.key, maskProgressStepType: task.stepType } : null;
}

/**
 * Each task kind brings its own progress path, and all of them lead to the same handler.
 */
export const layingTasks: Endpoints = {
  '/qbms/bbbRest/appQbrToMask': teacher(lay),
  '/qbms/bbbRest/extendQbToClassMask': teacher(extendToClass),
  '/qbms/bbbRest/queryOwnMaskprogress': signedIn(ownTask),
  ...Object.fromEntries(Object.values(taskKinds).map(({ path }) => [path, teacher(progress)])),
};
