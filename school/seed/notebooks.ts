/*
 * Adds two notebooks, each owned by a seeded teacher and dated back, one by 20 days and one by 40.
 */
import type { Database } from '../records/database';
import { teacherId } from './teachers';
import { past } from './times';

export function seedNotebooks(db: Database) {
  db.notebooks.add({ id: db.newId(), name: '听课笔记', ownerId: teacherId('刘洋'), createTime: past(20, 10) });
  db.notebooks.add({ id: db.newId(), name: '教研笔记', ownerId: teacherId('王芳'), createTime: past(40, 10) });
}
