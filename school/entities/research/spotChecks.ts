/*
 * Keeps the teachers whom a manager has picked for spot checks, by school and record type.
 * Requests and replies speak of favorites, and the handlers translate: favoriteId is the teacher,
 * userId the manager. Whoever is signed in sees, adds and removes checks under the own account
 * only.
 */
import type { UserOcFavorite } from '@/domain/research/management';
import type { SignedInCall } from '../../calls/call';
import { forbidden } from '../../plain/refusal';
import { idOf } from '../../records/database';
import { needManager, teacherFields } from '../../rules/research/managers';
import { manages } from '../../rules/research/rights';
import { ofList, teacher, type Endpoints } from '../endpoint';

/**
 * School and type are echoed from the request, which the filter has made equal to the stored ones.
 */
function list({ favoriteOrganId, ocType }: UserOcFavorite, call: SignedInCall): UserOcFavorite[] {
  needManager(call, favoriteOrganId);
  return call.db.spotChecks
    .of(call.account.id)
    .filter(({ organId, type }) => organId === favoriteOrganId && type === ocType)
    .map(({ id, managerId, teacherId }) => ({
      id,
      favoriteOrganId,
      ocType,
      favoriteType: 1,
      favoriteId: teacherId,
      userId: managerId,
      favoriteUserDomain: teacherFields(call, teacherId).userDomain,
    }));
}

function add(favorites: UserOcFavorite[], call: SignedInCall) {
  const managerId = call.account.id;
  // Every teacher must exist and be managed by the caller in that school before the first check is
  // stored.
  const checks = favorites.map(({ favoriteId: teacherId, favoriteOrganId: organId, ocType: type }) => {
    if (!call.db.accounts.find(teacherId) || !manages(call, { ownerId: teacherId, organId })) throw forbidden();
    // The id follows from manager, teacher, school and type, so picking the same teacher again
    // yields the same id.
    return { id: idOf(`spot check ${managerId} ${teacherId} ${organId} ${type}`), managerId, teacherId, organId, type };
  });
  for (const check of checks) call.db.spotChecks.add(check);
}

function remove(entries: { id: string }[], { db, account }: SignedInCall) {
  const checks = entries.map(({ id }) => db.spotChecks.get(id));
  // One entry of another manager refuses the whole request, before anything is removed.
  if (checks.some(({ managerId }) => managerId !== account.id)) throw forbidden();
  for (const check of checks) db.spotChecks.remove(check);
}

export const spotChecks: Endpoints = {
  '/qbms/userOcFavoriteRest/queryUserOcFavoriteDetails': teacher(list),
  '/qbms/userOcFavoriteRest/addUserOcFavorites': teacher(ofList(add)),
  '/qbms/userOcFavoriteRest/deleteUserOcFavorites': teacher(ofList(remove)),
};
