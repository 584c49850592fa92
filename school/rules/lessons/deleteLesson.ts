/*
 * Removes a lesson's stored file together with its record.
 */
import type { Lesson } from '../../records/lessons';
import type { School } from '../../school';

export function deleteLesson({ db, files }: School, lesson: Lesson) {
  files.remove(lesson.path);
  db.lessons.remove(lesson);
}
