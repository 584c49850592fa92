/*
 * Links a notebook to one class and stores a PDF of two printed pages as a record of its lesson.
 * Classes and books must be seeded first, because both are looked up by id here.
 */
import { formatDate } from '@/domain/time/time';
import { pdfOf } from '../drawings/sheetPdf';
import type { FileStores } from '../rules/laying/laidFiles';
import { pagesOfBook } from '../rules/notebooks/books';
import { bookId } from './books';
import { classId } from './classes';
import { organIds } from './organs';
import { teacherId } from './teachers';
import { past } from './times';

/** 35班 writes in a smart notebook, and 王芳 has kept the board of one of its lessons. */
export function seedClassroom({ db, files }: FileStores) {
  const organClass = db.classes.get(classId(organIds.first, 35));
  organClass.notebookIds = ['notebook-0001'];
  const createTime = past(3, 10);
  // The name carries the same moment as the record's `createTime`, so change them together.
  const name = `讲题课件-${formatDate(createTime, 'yyyyMMdd-HH:mm')}.pdf`;
  const pages = pagesOfBook(db, bookId('备课本')).slice(0, 2);
  // The record below needs the path that this returns.
  const path = files.addNamed(name, 'application/pdf', () => pdfOf(pages.map(({ sheet }) => sheet)));
  db.classRecords.add({ id: db.newId(), name, classId: organClass.id, ownerId: teacherId('王芳'), createTime, path });
}
