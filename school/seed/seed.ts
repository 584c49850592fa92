/*
 * Builds a fresh database and fills it by running the seeders one after the other, handing strokes
 * and files to those that take them. The order carries the dependencies: organs come before
 * teachers, whose role ids are looked up in them.
 */
import { newDatabase, type Database } from '../records/database';
import type { StoredFiles } from '../stores/storedFiles';
import type { Strokes } from '../stores/strokes';
import { seedBooks } from './books';
import { seedClasses } from './classes';
import { seedClassroom } from './classroom';
import { seedEvaluation } from './evaluation';
import { seedFamilies } from './families';
import { seedGames } from './games';
import { seedLaying } from './laying';
import { seedLessons } from './lessons';
import { seedOrgans } from './organs';
import { seedPens } from './pens';
import { seedResearch } from './research/records';
import { seedTeachers } from './teachers';
import { seedTextbooks } from './textbooks';
import { seedWorks } from './works/works';

/** A district with a few schools in the middle of a school year. */
export function seed(strokes: Strokes, files: StoredFiles): Database {
  const db = newDatabase();
  seedOrgans(db);
  seedTeachers(db);
  seedClasses(db);
  seedFamilies(db);
  seedEvaluation({ db, files });
  seedGames(db);
  seedPens(db);
  seedTextbooks(db);
  seedWorks({ db, strokes, files });
  // Needs the memberships from seedTeachers, and the works, whose pages and handout are linked to
  // a preparation.
  seedResearch({ db, strokes, files });
  seedBooks({ db, strokes, files });
  seedLessons({ db, files });
  seedLaying({ db, files });
  seedClassroom({ db, files });
  return db;
}
