import { Database } from '../database';
import { seedClasses } from './classes';
import { seedFamilies } from './families';
import { seedNotebookPages } from './notebookPages';
import { seedOrgans } from './organs';
import { seedPens } from './pens';
import { seedTeachers } from './teachers';
import { seedWorks } from './works';

/** A district with a few schools in the middle of a school year. */
export function seed(): Database {
  const db = new Database();
  seedOrgans(db);
  seedTeachers(db);
  seedClasses(db);
  seedFamilies(db);
  seedPens(db);
  seedWorks(db);
  seedNotebookPages(db);
  return db;
}
