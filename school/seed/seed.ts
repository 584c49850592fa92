import { newDatabase, type Database } from '../records/database';
import type { Strokes } from '../records/strokes';
import { seedClasses } from './classes';
import { seedFamilies } from './families';
import { seedMarkedHomework } from './markedHomework';
import { seedNotebookPages } from './notebookPages';
import { seedOrgans } from './organs';
import { seedPens } from './pens';
import { seedTeachers } from './teachers';
import { seedWorks } from './works';

/** A district with a few schools in the middle of a school year. */
export function seed(strokes: Strokes): Database {
  const db = newDatabase();
  seedOrgans(db);
  seedTeachers(db);
  seedClasses(db);
  seedFamilies(db);
  seedPens(db);
  seedWorks(db);
  seedNotebookPages(db);
  seedMarkedHomework(db, strokes);
  return db;
}
