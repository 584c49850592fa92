/*
 * Manages the settings that say which grades and subjects a teacher looks after in an
 * organisation. A set comes in three forms: one with a district, one with assigns, and a plain
 * task with neither. Only tasks are listed, saved and deleted here, and each of these first asks
 * needAssigner about the organisation concerned. ownSet is the reading side for the teacher
 * herself and answers for all three forms.
 */
import type { Named } from '@/domain/account/user';
import { taskType, type KbSet, type KbSetTask } from '@/domain/research/management';
import type { SignedInCall } from '../../calls/call';
import { grades, pick, subjects } from '../../catalogues/lookups';
import { forbidden, Refusal } from '../../plain/refusal';
import type { ManagerSet } from '../../records/research';
import { organDomain } from '../../rules/account/organDomain';
import { needAssigner, teacherFields } from '../../rules/research/managers';
import { needColleague } from '../../rules/research/recordFields';
import { ofList, teacher, type Endpoints } from '../endpoint';

function ownSet(_: object, { db, account, session }: SignedInCall): KbSet {
  // A teacher can have sets in several organisations; the one of the current session counts.
  // Without one the reply is empty, not a refusal.
  const set = db.managerSets.of(account.id).find(({ organId }) => organId === session.organId);
  if (!set) return {};
  const { district, gradeIds, subjectIds, assigns } = set;
  // Tested first: a district set is answered with its organisations alone, without grades,
  // subjects or isManage.
  if (district)
    return { districtId: district.id, organDomains: district.organIds.map((id) => organDomain(db.organs.get(id))) };
  return {
    type: taskType,
    isManage: assigns ? 0 : 1,
    gradeDomains: pick(grades, gradeIds),
    subjectDomains: pick(subjects, subjectIds),
  };
}

/**
 * The other two forms must not be changed through the task endpoints, so saving and deleting both
 * test this.
 */
const isTask = ({ district, assigns }: ManagerSet) => !district && !assigns;

function tasks({ sgOrganId }: { sgOrganId: string }, call: SignedInCall): KbSetTask[] {
  needAssigner(call, sgOrganId);
  return call.db.managerSets
    .where((set) => set.organId === sgOrganId && isTask(set))
    .map(({ id, userId, gradeIds, subjectIds }) => ({
      id,
      ...(!call.school.isAnother && { gradeIds, subjectIds }),
      ...teacherFields(call, userId),
      gradeDomains: pick(grades, gradeIds),
      subjectDomains: pick(subjects, subjectIds),
    }));
}

/** An empty list would mean no limit. */
function limitOf(list: Named[], ids: string[] | undefined, missing: string) {
  // Ids that the catalogue doesn't know are dropped before the count, so a list of nothing but
  // unknown ids is refused just like an empty one.
  const known = pick(list, ids).map(({ id }) => id);
  if (known.length === 0) throw new Refusal(missing);
  return known;
}

function saveTask({ userId, sgOrganId: organId, ...task }: KbSetTask & { sgOrganId: string }, call: SignedInCall) {
  const { db } = call;
  needAssigner(call, organId);
  needColleague(call, userId, organId);
  // A teacher has one set for each organisation. Saving again reuses the id of the earlier one, so
  // the task is changed and not doubled.
  const earlier = db.managerSets.of(userId).find((set) => set.organId === organId);
  if (earlier && !isTask(earlier)) throw forbidden('不能修改该老师的设置');
  const gradeIds = limitOf(grades, task.gradeIds, '请选择年级');
  const subjectIds = limitOf(subjects, task.subjectIds, '请选择学科');
  db.managerSets.add({ id: earlier?.id ?? db.newId(), userId, organId, gradeIds, subjectIds });
}

function deleteTasks(entries: { id: string }[], call: SignedInCall) {
  // The organisation to check is read from the stored sets, not from the request, which names only
  // ids.
  const sets = entries.map(({ id }) => call.db.managerSets.get(id));
  for (const { organId } of sets) needAssigner(call, organId);
  // Both checks cover the whole list before the first removal, so one set that may not be deleted
  // leaves all of them in place.
  if (!sets.every(isTask)) throw forbidden();
  for (const set of sets) call.db.managerSets.remove(set);
}

export const managerSets: Endpoints = {
  '/qbms/kbSetRest/queryKbSetDetails': teacher(tasks),
  '/qbms/kbSetRest/addKbSet': teacher(saveTask),
  '/qbms/kbSetRest/deleteKbSets': teacher(ofList(deleteTasks)),
  '/qbms/kbSetRest/queryOwnKbSetBTV2': teacher(ownSet),
};
