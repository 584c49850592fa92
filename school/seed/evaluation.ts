/*
 * Seeds evaluation data: sections for two organs, a conduct level for each student, groups and
 * teams for two classes, and one evaluation form. Classes and students must exist before it runs.
 * One student then gets scores and lessons on top of his level, on days counted back from today.
 */
import { idsOf, subjects } from '../catalogues/lookups';
import { idOf, type Database } from '../records/database';
import { seatsIn } from '../rules/classes/seats';
import { chance, pinOf } from '../rules/evaluation/conduct';
import { evalFormMaker } from '../rules/evaluation/layEvalForm';
import type { FileStores } from '../rules/laying/laidFiles';
import { dayOf } from '../rules/time/terms';
import { classId, studentId } from './classes';
import { organIds } from './organs';
import { past } from './times';

const { first, second } = organIds;

const sectionNames = ['品德修养', '学业表现', '身心健康', '艺术素养', '劳动实践', '课堂纪律'];
/**
 * The organ is part of the id, as both organs use the same section names.
 */
export const evalSectionId = (name: string, organId: string = first) => idOf(`section ${organId} ${name}`);

/**
 * Here `classId` is an id and hides the imported function of that name.
 */
function seedGroups(db: Database, classId: string, size: number, isTeam: boolean) {
  const all = seatsIn(db, classId).map(({ studentId }) => studentId);
  // Cuts the seats in order, and the last group takes what is left: 41 seats in sixes make seven
  // groups, the last of five. No seats make no group.
  for (let place = 0; place * size < all.length; place++) {
    const name = `第${place + 1}${isTeam ? '队' : '组'}`;
    const studentIds = all.slice(place * size, (place + 1) * size);
    db.evalGroups.add({ id: idOf(`${classId} ${name}`), name, classId, isTeam, studentIds });
  }
}

export function seedEvaluation({ db, files }: FileStores) {
  for (const organId of [first, second])
    for (const name of sectionNames) db.evalSections.add({ id: evalSectionId(name, organId), name, organId });
  for (const { id } of db.students.all()) db.conducts.add({ id, level: chance(id) });
  for (const id of [classId(first, 35), classId(first, 24)]) {
    seedGroups(db, id, 6, false);
    seedGroups(db, id, 3, true);
  }

  const today = dayOf(Date.now());
  const maths = (daysAgo: number) => pinOf(today - daysAgo, idsOf(subjects, '数学')[0]!);
  // Needs the conduct record added above. The three maths days cover a rated lesson, a null one
  // and an empty one.
  Object.assign(db.conducts.get(studentId(first, 35, 7)), {
    scores: { [pinOf(today, evalSectionId('品德修养'))]: 85.5, [pinOf(today, evalSectionId('学业表现'))]: 85 },
    lessons: { [maths(1)]: { raised: 9, rating: 4 }, [maths(2)]: null, [maths(3)]: {} },
  });

  const makeForm = evalFormMaker({ db, files }, db.classes.get(classId(first, 35)), {
    evalFrequency: 2,
    evalHwType: 81,
  });
  db.evalForms.add(makeForm(idOf('plus cards'), past(12, 10)));
}
