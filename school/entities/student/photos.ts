/*
 * Deletes photos that a child handed in, along with their files. All photos are looked up and
 * checked first, and only then is the first one removed.
 */
import { lastPhoto } from '@/domain/student/submission';
import type { SignedInCall } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import { ownerIdOf } from '../../rules/caller';
import { isMarkedByTeacher } from '../../rules/works/clearRefusal';
import { workToHandIn } from '../../rules/works/handInByApp';
import { ofList, parent, type Endpoints } from '../endpoint';

function remove(photos: { id: string }[], call: SignedInCall) {
  const own = call.db.handIns.where(({ studentId }) => studentId === ownerIdOf(call));
  const found = photos.map(({ id }) => {
    // Searching only the child's own hand-ins makes a foreign id and an unknown one fail alike.
    const handIn = own.find((each) => each.photos.some((photo) => photo.id === id));
    if (!handIn) throw forbidden();
    const { settings, studentId } = workToHandIn(call, { qbId: handIn.workId });
    if (isMarkedByTeacher(call, handIn.workId, studentId)) throw new Refusal('老师已批改，不能删除照片');
    // Compares with the whole request, not with this photo alone. If both photos of a hand-in are
    // asked for, none stays, though each by itself would leave the other.
    const stays = handIn.photos.some((photo) => !photos.some((other) => other.id === photo.id));
    if (settings?.isPhoto === 0 && !stays) throw new Refusal(lastPhoto);
    return { photo: handIn.photos.find((each) => each.id === id)!, handIn };
  });
  for (const { photo, handIn } of found) {
    handIn.photos = handIn.photos.filter((other) => other !== photo);
    // A photo may lack either path, so only those present are removed.
    for (const path of [photo.path, photo.markedPath]) if (path) call.school.files.remove(path);
  }
}

/** The photos with which a child handed a work in. */
export const photos: Endpoints = { '/qbms/qbrPhotoRest/deleteQbrPhotos': parent(ofList(remove)) };
