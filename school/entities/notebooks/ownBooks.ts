/*
 * Lists the notebooks a user has and lets their owner move, favour, rename and remove them; a
 * teacher can also list what a student keeps in a copy of her folder. Both listings end in the
 * same helper, which filters one owner's notebooks and puts the latest change first. Changes first
 * pass each notebook through the ownership check.
 */
import type { NotebookFilter, userHwDomain } from '@/domain/notebooks/notebook';
import type { SignedInCall } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { OwnBook } from '../../records/books';
import { owned, ownerIdOf } from '../../rules/caller';
import { pagesOfBook } from '../../rules/notebooks/books';
import { clearRecordsOf } from '../../rules/notebooks/clearRecords';
import { checkedName } from '../../rules/notebooks/folders';
import { isStudentOpenTo } from '../../rules/rights';
import { ofList, signedIn, teacher, type Endpoints } from '../endpoint';

/**
 * For isFavorite and isClean 0 means yes: a favourite gets 0, and so does a notebook with at least
 * one clear record.
 */
function notebookReply({ db, school }: SignedInCall, own: OwnBook): userHwDomain {
  const { id, ownerId, bookId, name, updateTime } = own;
  const dataList = pagesOfBook(db, bookId).map(({ pageId, pageNumber, paperType, paperTypeInt }) => ({
    pageId,
    pageNumber,
    paperType,
    paperTypeInt,
  }));
  return {
    id,
    hwId: bookId,
    name,
    updateTime,
    isSyncStudent: 1,
    isQbOrQbr: 2,
    maskPageJsons: { dataList },
    isFavorite: own.isFavorite ? 0 : 1,
    isClean: clearRecordsOf(school.strokes, ownerId, bookId).length > 0 ? 0 : 1,
  };
}

/**
 * The filter makes a new array, so sorting it in place does not disturb the stored order.
 */
const listed = (call: SignedInCall, ownerId: string, test: (own: OwnBook) => boolean) =>
  call.db.ownBooks
    .of(ownerId)
    .filter(test)
    .sort((a, b) => b.updateTime - a.updateTime)
    .map((own) => notebookReply(call, own));

function ownList({ hwcId, isFavorite, subjectId }: NotebookFilter, call: SignedInCall) {
  const ownerId = ownerIdOf(call);
  // Favourites come from all folders; hwcId and subjectId are ignored here.
  if (isFavorite === 0) return listed(call, ownerId, (own) => own.isFavorite);
  // Loose notebooks have no subject.
  if (!hwcId) return listed(call, ownerId, ({ folderId }) => !folderId && !subjectId);
  // The search by hwcId runs over everybody's folders, hence the ownership check on what it finds.
  const folder = call.db.folders.first((each) => each.hwcId === hwcId);
  if (folder) owned(call, folder);
  // An open list asks once more when its folder has been deleted.
  return folder ? listed(call, ownerId, ({ folderId }) => folderId === folder.id) : [];
}

function gathered({ userHwcId, userOrStudentId }: { userHwcId?: string; userOrStudentId: string }, call: SignedInCall) {
  const { db, account } = call;
  if (!isStudentOpenTo(call, userOrStudentId)) throw forbidden();
  const folder = db.folders.find(userHwcId);
  // A missing folder means an empty list, but the right to the student has been checked by then.
  if (!folder) return [];
  // Two links must hold: the folder belongs to the student, and the folder it was copied from
  // belongs to the calling teacher. A folder without a source is therefore refused, even for her
  // own student.
  if (folder.ownerId !== userOrStudentId || db.folders.find(folder.sourceId)?.ownerId !== account.id) throw forbidden();
  return listed(call, userOrStudentId, ({ folderId }) => folderId === folder.id);
}

/** All of them, or a refusal before any is changed. */
const ownOnes = (call: SignedInCall, ids: string[] = []) => ids.map((id) => owned(call, call.db.ownBooks.get(id)));

function move({ ids, moveToUserHwcId }: { ids: string[]; moveToUserHwcId: string }, call: SignedInCall) {
  const folder = owned(call, call.db.folders.get(moveToUserHwcId));
  // The target is settled before any notebook is touched, and system folders cannot be one.
  if (folder.kind === 'system') throw new Refusal('不能移动到系统文件夹');
  for (const own of ownOnes(call, ids)) own.folderId = folder.id;
}

function favour({ ids, isFavorite }: { ids: string[]; isFavorite: number }, call: SignedInCall) {
  // 0 marks a favourite and any other number takes the mark away.
  for (const own of ownOnes(call, ids)) own.isFavorite = isFavorite === 0;
}

function rename({ id, name }: { id: string; name: string }, call: SignedInCall) {
  // Unlike folders, notebooks are not compared with each other here, so two may bear the same
  // name.
  owned(call, call.db.ownBooks.get(id)).name = checkedName(name);
}

/** The strokes stay, and the next one brings the notebook back. */
function remove(entries: { id: string }[], call: SignedInCall) {
  const ids = entries.map(({ id }) => id);
  for (const own of ownOnes(call, ids)) call.db.ownBooks.remove(own);
}

export const ownBooks: Endpoints = {
  '/qbms/userHwRest/queryOwnUserHwDetails': signedIn(ownList),
  '/qbms/userHwRest/queryUserHwDetails': teacher(gathered),
  '/qbms/userHwRest/updateUserHw': signedIn(rename),
  '/qbms/userHwRest/deleteUserHws': signedIn(ofList(remove)),
  '/qbms/userHwRest/moveUserHwsToHwc': signedIn(move),
  '/qbms/userHwRest/moveUserHwsFavorite': signedIn(favour),
};
