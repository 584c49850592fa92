/*
 * Manages the folders that notebooks are sorted into: listing, creating, renaming, showing on the
 * home page and deleting. A folder is of the system, gathering or private kind, and creating makes
 * one of the last two. A student's copy of a teacher's gathering folder points back to it by
 * sourceId; renaming or deleting the original reaches its copies too. Listings and the search for
 * a taken name start from the folders of the current owner. Teachers can also see per student of a
 * class when something in the copy last changed.
 */
import { homePlaces, type GatheredStudent, type userHwcDomain } from '@/domain/notebooks/folder';
import type { SignedInCall } from '../../calls/call';
import { pick, subjectOf, subjects } from '../../catalogues/lookups';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Folder } from '../../records/books';
import type { Database } from '../../records/database';
import { isFamily, owned, ownerIdOf } from '../../rules/caller';
import { rollOf } from '../../rules/classes/studentReply';
import { makeOnce } from '../../rules/makeOnce';
import { addFolder, checkedName, foldersOf, gatheringFolderOf, isChangeable } from '../../rules/notebooks/folders';
import { openClass } from '../../rules/rights';
import { signedIn, teacher, type Endpoints } from '../endpoint';

/**
 * The flags do not agree in sense: isShow is 0 for a shown folder, while isSyncStudent and type
 * are 1 for private and changeable ones.
 */
const folderReply = (folder: Folder): userHwcDomain => ({
  id: folder.id,
  hwcId: folder.hwcId,
  subjectId: folder.subjectId,
  hwcType: folder.kind === 'system' ? 0 : 1,
  isSyncStudent: folder.kind === 'private' ? 1 : 0,
  isShow: folder.isShown ? 0 : 1,
  handwritingClassifyDomain: { name: folder.name, type: isChangeable(folder) ? 1 : 0 },
});

const ownFolders = (call: SignedInCall) => foldersOf(call.db, ownerIdOf(call));
const replies = (call: SignedInCall, test: (folder: Folder) => boolean) =>
  ownFolders(call).filter(test).map(folderReply);
const shown = (call: SignedInCall) => replies(call, ({ isShown }) => isShown);

function list({ subjectId }: { subjectId?: string }, call: SignedInCall) {
  // System folders pass whatever the subject, and a teacher gets hers unfiltered. For a family the
  // subject must match exactly, so a request without one finds the folders that have none.
  const isAsked = (folder: Folder) =>
    folder.kind === 'system' || !isFamily(call) || folder.subjectId === (subjectId || undefined);
  return {
    userHwcDomainSyncs: replies(call, (folder) => isAsked(folder) && folder.kind !== 'private'),
    userHwcDomains: replies(call, (folder) => isAsked(folder) && folder.kind === 'private'),
  };
}

const nameTaken = '文件夹名称已存在';

/**
 * The folder's own id is left out, so that saving it under its present name is no clash. The same
 * name may stand in another subject or kind.
 */
const twinOf = (call: SignedInCall, { id, name, kind, subjectId }: Omit<Folder, 'hwcId' | 'isShown'>) =>
  ownFolders(call).find(
    (other) => other.id !== id && other.name === name && other.kind === kind && other.subjectId === subjectId,
  );

function create(request: { name: string; isSyncStudent: number; subjectId?: string }, call: SignedInCall) {
  const ownerId = ownerIdOf(call);
  if (!ownerId) throw new Refusal('请先选择学生');
  // Exactly 0 asks for a gathering folder; any other value makes a private one.
  const kind: Folder['kind'] = request.isSyncStudent === 0 ? 'gathering' : 'private';
  if (kind === 'gathering' && isFamily(call)) throw forbidden('只有老师可以创建作业夹');
  // A subject sent by a teacher is dropped without a refusal, and so is an empty one.
  const subjectId = (isFamily(call) && request.subjectId) || undefined;
  if (subjectId && !subjectOf(subjectId)) throw new Refusal('学科不存在');
  const folder = { id: call.db.newId(), ownerId, name: checkedName(request.name), kind, subjectId };
  // Passed on as a function, so the folder is added only if makeOnce calls it after weighing the
  // twin.
  const make = () => addFolder(call.db, folder);
  return folderReply(makeOnce(call, request, { twin: twinOf(call, folder), refusal: nameTaken, make }));
}

function changeableFolder(call: SignedInCall, id: string) {
  const folder = owned(call, call.db.folders.get(id));
  if (!isChangeable(folder)) throw forbidden('该文件夹不能修改');
  return folder;
}

/**
 * The folder itself and the copies made from it. The result is a new array, so remove can delete
 * folders while it walks through it.
 */
const withFollowers = (db: Database, folder: Folder) => [
  folder,
  ...db.folders.where(({ sourceId }) => sourceId === folder.id),
];

/**
 * The checks all stand before the first assignment, so a refusal leaves the folder as it was.
 */
function update(request: { id: string; name?: string; isShow?: number }, call: SignedInCall) {
  const folder = changeableFolder(call, request.id);
  const name = request.name === undefined ? folder.name : checkedName(request.name);
  const isShown = request.isShow === undefined ? folder.isShown : request.isShow === 0;
  if (twinOf(call, { ...folder, name })) throw new Refusal(nameTaken);
  // Counts only when a hidden folder is to be shown; a folder already on the home page can still
  // be renamed when the page is full.
  if (isShown && !folder.isShown && shown(call).length >= homePlaces)
    throw new Refusal(`首页最多显示${homePlaces}个文件夹`);
  // Showing or hiding touches this folder alone, while the name is passed on to the copies, whose
  // owners decide for themselves what they show.
  folder.isShown = isShown;
  for (const each of withFollowers(call.db, folder)) each.name = name;
}

function remove({ id }: { id: string }, call: SignedInCall) {
  const { db } = call;
  for (const folder of withFollowers(db, changeableFolder(call, id))) {
    // The notebooks outlive their folder: they lose the reference and become loose. Without this
    // step they would point to a folder that is gone.
    for (const own of db.ownBooks.of(folder.ownerId)) if (own.folderId === folder.id) own.folderId = undefined;
    db.folders.remove(folder);
  }
}

function gatheredStudents({ id, ctchClassId }: { id: string; ctchClassId: string }, call: SignedInCall) {
  const { db } = call;
  const source = owned(call, db.folders.get(id));
  if (source.kind !== 'gathering') throw new Refusal('该文件夹不是作业夹');
  openClass(call, ctchClassId);
  const baseReports = rollOf(db, ctchClassId).map((student): GatheredStudent => {
    const userHwcId = gatheringFolderOf(db, student.id, source)?.id;
    // The test for a folder id comes first because loose notebooks have no folderId: for a student
    // without a copy, undefined would otherwise equal undefined and count them in.
    const kept = db.ownBooks.of(student.id).filter(({ folderId }) => userHwcId && folderId === userHwcId);
    // Math.max of an empty list is -Infinity, so a student with nothing in the folder gets no time
    // at all.
    const updateTime = kept.length > 0 ? Math.max(...kept.map((own) => own.updateTime)) : undefined;
    return { ...student, userHwcId, updateTime };
  });
  return { baseReports };
}

export const folders: Endpoints = {
  '/qbms/handwritingClassifyRest/initAddOwnHandwritingClassify': signedIn((_, call) => ownFolders(call).length > 0),
  '/qbms/handwritingClassifyRest/addOwnHandwritingClassify': signedIn(create),
  '/qbms/userHwcRest/queryOwnUserHwcDetails': signedIn(list),
  '/qbms/userHwcRest/queryOwnUserHwcSubjects': signedIn((_, call) =>
    pick(subjects, [...new Set(ownFolders(call).flatMap(({ subjectId }) => subjectId ?? []))]),
  ),
  '/qbms/userHwcRest/queryOwnShowUserHwcDetails': signedIn((_, call) => shown(call)),
  '/qbms/userHwcRest/queryOwnManageUserHwcDetails': signedIn((_, call) => ({
    userHwcDomainShows: shown(call),
    userHwcDomains: replies(call, ({ isShown }) => !isShown),
  })),
  '/qbms/userHwcRest/updateOwnUserHwc': signedIn(update),
  '/qbms/userHwcRest/deleteOwnOneUserHwc': signedIn(remove),
  '/qbms/bbbRest/queryOwnOneHwcClassBbbStudents': teacher(gatheredStudents),
};
