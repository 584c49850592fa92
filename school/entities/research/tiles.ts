/*
 * Shows managers one tile per teacher, school and record type, with the number of records not yet
 * looked at. Tiles themselves are not stored: they are worked out from the records, and what is
 * stored are snapshots of record ids, taken when a tile is opened or removed. Comparing the
 * present ids with a snapshot tells what is new since.
 */
import type { UserOcSum } from '@/domain/research/management';
import type { SignedInCall } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import { idOf, type Database } from '../../records/database';
import type { ResearchRecord, TileSnapshot } from '../../records/research';
import { managedTeachers, needAssigner, teacherFields } from '../../rules/research/managers';
import { manages } from '../../rules/research/rights';
import { ofList, teacher, type Endpoints } from '../endpoint';

/** One teacher's records of one kind in one school. */
type Tile = Pick<ResearchRecord, 'ownerId' | 'organId' | 'type'>;

/**
 * Derived from the three fields alone, so the same tile has the same id in every request.
 */
const tileId = ({ ownerId, organId, type }: Tile) => idOf(`tile ${ownerId} ${organId} ${type}`);

const recordIdsOf = (db: Database, { ownerId, organId, type }: Tile) =>
  db.researchRecords
    .where((each) => each.ownerId === ownerId && each.organId === organId && each.type === type)
    .map(({ id }) => id);

/**
 * Without a snapshot every record counts as new. Records a, b, c against a snapshot of a, b give
 * 1; ids of records deleted since don't matter.
 */
const countSince = (recordIds: string[], snapshot?: TileSnapshot) =>
  recordIds.filter((id) => !snapshot?.recordIds.includes(id)).length;

/**
 * Openings are kept per account, so one manager's look doesn't reset the count of another.
 */
const openingId = ({ account }: SignedInCall, id: string) => `${account.id} ${id}`;

function managedTile(call: SignedInCall, id: string): Tile {
  // The id isn't taken apart; the first record that yields it supplies owner, school and type. A
  // tile whose last record is gone is therefore refused as missing.
  const tile = call.db.researchRecords.first((record) => tileId(record) === id);
  if (!tile) throw new Refusal('记录不存在或已被删除');
  if (!manages(call, tile)) throw forbidden();
  return tile;
}

interface Question extends Omit<Tile, 'ownerId'> {
  subjectIdsStr?: string;
  gradeIdsStr?: string;
}

const list = ({ type, organId, subjectIdsStr, gradeIdsStr }: Question, call: SignedInCall): UserOcSum[] =>
  managedTeachers(call, organId, subjectIdsStr, gradeIdsStr).flatMap(({ userId }) => {
    const { db } = call;
    const tile = { ownerId: userId, organId, type };
    const id = tileId(tile);
    const recordIds = recordIdsOf(db, tile);
    // Hides a tile that has no records, or none since its removal. If it was removed with a and b,
    // a new record c brings it back, and an account that never opened it then gets a checkCount of
    // 3.
    if (countSince(recordIds, db.removedTiles.find(id)) === 0) return [];
    const checkCount = countSince(recordIds, db.openedTiles.find(openingId(call, id)));
    return { id, organId, ...teacherFields(call, userId), userCheckOcDomain: { checkCount, userOcSumId: id } };
  });

function open({ userOcSumId: id }: { userOcSumId: string }, call: SignedInCall) {
  // managedTile runs first, so no opening is stored for a tile that the caller doesn't manage.
  call.db.openedTiles.add({ id: openingId(call, id), recordIds: recordIdsOf(call.db, managedTile(call, id)) });
}

/**
 * Removed tiles are stored under the tile id alone, so a removal holds for all managers; that is
 * why needAssigner is asked on top of managedTile. Every entry passes both before the first
 * snapshot is stored.
 */
function remove(entries: { id: string }[], call: SignedInCall) {
  const tiles = entries.map(({ id }) => managedTile(call, id));
  for (const { organId } of tiles) needAssigner(call, organId);
  for (const tile of tiles) call.db.removedTiles.add({ id: tileId(tile), recordIds: recordIdsOf(call.db, tile) });
}

export const tiles: Endpoints = {
  '/qbms/userOcSumRest/queryOwnUserOcSumDetails': teacher(list),
  '/qbms/userOcSumRest/deleteUserOcSums': teacher(ofList(remove)),
  '/qbms/userCheckOcRest/addOrUpdateUserCheckOc': teacher(open),
};
