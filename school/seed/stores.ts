/*
 * Bundles the database, strokes and files so that seeders take one argument.
 */
import type { Database } from '../records/database';
import type { StoredFiles } from '../stores/storedFiles';
import type { Strokes } from '../stores/strokes';

export interface Stores {
  db: Database;
  strokes: Strokes;
  files: StoredFiles;
}
