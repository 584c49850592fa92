/*
 * Keeps the folders of an owner and makes the ones he gets unasked when foldersOf lists them.
 * Their ids are derived from the owner and the folder's name or source, so a later call finds the
 * same folder instead of adding another.
 */
import { Refusal } from '../../plain/refusal';
import type { Folder } from '../../records/books';
import { idOf, type Database } from '../../records/database';
import { classesOf } from '../classes/seats';
import { membershipOf, teachesClass } from '../rights';

const systemNames = ['教辅', '作业', '考卷', '讲义'];
/**
 * The first three names start out shown, the fourth hidden.
 */
const systemShown = 3;
const longestName = 30;

export const addFolder = (db: Database, folder: Omit<Folder, 'hwcId' | 'isShown'>, isShown = false) =>
  db.folders.add({ ...folder, hwcId: idOf(`contents of ${folder.id}`), isShown });

function addSystemFolders(db: Database, ownerId: string) {
  systemNames.forEach((name, place) => {
    // The name is part of the id: renaming an entry of systemNames would give each owner a further
    // folder beside the old one.
    const id = idOf(`folder ${ownerId} ${name}`);
    if (!db.folders.find(id)) addFolder(db, { id, ownerId, name, kind: 'system' }, place < systemShown);
  });
}

/** A student's folder for a teacher's gathering folder; he gets one while she teaches one of his classes. */
export function gatheringFolderOf(db: Database, studentId: string, source: Folder): Folder | undefined {
  // A folder made earlier is returned before teaching is looked at, so the student keeps it when
  // she no longer teaches him.
  const id = idOf(`folder ${studentId} ${source.id}`);
  const known = db.folders.find(id);
  if (known) return known;
  const teacher = { db, account: { id: source.ownerId } };
  const membership = classesOf(db, studentId)
    .filter((organClass) => teachesClass(teacher, organClass))
    .map(({ organId }) => membershipOf(teacher, organId))
    .find(Boolean);
  if (!membership) return undefined;
  // Of a teacher's several subjects the folder takes the first.
  const [subjectId] = membership.subjectIds;
  return addFolder(db, {
    id,
    ownerId: studentId,
    name: source.name,
    kind: 'gathering',
    subjectId,
    sourceId: source.id,
  });
}

/** The system folders first. Those that an owner gets without asking are made here, at the first call that needs them. */
export function foldersOf(db: Database, ownerId: string): Folder[] {
  if (!ownerId) return [];
  addSystemFolders(db, ownerId);
  // Students' copies carry a sourceId, which keeps them from being taken for sources themselves.
  if (db.students.find(ownerId))
    for (const source of db.folders.where(({ kind, sourceId }) => kind === 'gathering' && !sourceId))
      gatheringFolderOf(db, ownerId, source);
  return db.folders.of(ownerId).sort((a, b) => Number(b.kind === 'system') - Number(a.kind === 'system'));
}

/**
 * A teacher may change her own gathering folder, a student not his copy of it.
 */
export const isChangeable = ({ kind, sourceId }: Folder) => kind !== 'system' && !sourceId;

/** Of a folder or a notebook. */
export function checkedName(given: unknown): string {
  const name = typeof given === 'string' ? given.trim() : '';
  if (!name) throw new Refusal('名称不能为空');
  // Spreading counts code points, so a rare character that has a `length` of 2 counts once; 30
  // pass, 31 are refused.
  if ([...name].length > longestName) throw new Refusal(`名称不能超过${longestName}个字`);
  return name;
}
