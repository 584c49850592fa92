/*
 * Fills the store with works. Question banks and spare topics go in first. Then each plan becomes
 * a work record, gets its questions, is laid out if the plan asks for it, and is published to the
 * classes it names, with hand-ins built on the questions just added. The marked test and the
 * papers of wrong answers come last, because the latter copy works and read answers that must
 * already be stored.
 */
import type { Database } from '../../records/database';
import { layWork } from '../../rules/pages/layWork';
import * as equations from '../exercises/equations';
import type { Exercise } from '../exercises/exercise';
import * as functions from '../exercises/functions';
import * as geometry from '../exercises/geometry';
import { changes } from '../exercises/otherSubjects';
import type { Stores } from '../stores';
import { teacherId } from '../teachers';
import { knowledgeId, sectionId, textbook } from '../textbooks';
import { past } from '../times';
import { seedBanks } from './banks';
import { addHandIns } from './handIns';
import { seedMarkedTest } from './markedTest';
import type { WorkPlan } from './plan';
import { plans } from './plans';
import { organOf, publish } from './publish';
import { addQuestions, addTopic } from './questions';
import { workId } from './workId';
import { seedWrongPapers } from './wrongPapers';

/** Most of these stand in no work, and are found as similar to one that does. */
function addSpareTopics(db: Database) {
  // Spreading the modules mixes their exports, so the filter keeps the arrays and drops the rest.
  const families = [...Object.values({ ...equations, ...functions, ...geometry }), changes].filter((each) =>
    Array.isArray(each),
  );
  // The first knowledge point alone decides the chapter, so an exercise in these arrays needs at
  // least one.
  for (const exercise of (families as Exercise[][]).flat())
    addTopic(db, db.chapters.get(knowledgeId(exercise.points![0]!)), exercise);
}

function addWork(stores: Stores, plan: WorkPlan) {
  const { db } = stores;
  const { name, teacher, subject, grade, chapter, made } = plan;
  const time = past(made, 8);
  // `plan.work` is spread last, so a plan can replace any default above it, even the times.
  const work = db.works.add({
    ...textbook(subject, grade),
    id: workId(name),
    name,
    ownerId: teacherId(teacher),
    organId: organOf(teacher),
    qrType: 1,
    makeType: 1,
    isCreate: 0,
    isCard: 1,
    isCardTemplate: 1,
    chapterId: chapter && sectionId(chapter),
    createTime: time,
    changeTime: time,
    exportTime: time,
    ...plan.work,
  });
  const asked = addQuestions(db, work, plan.sections);
  if (plan.isLaid) layWork(db, work);
  for (const classNum of plan.classes ?? []) addHandIns(stores, plan, publish(db, work, plan, classNum), asked);
}

export function seedWorks(stores: Stores) {
  const { db, files } = stores;
  seedBanks(db, files);
  addSpareTopics(db);
  for (const plan of plans) addWork(stores, plan);
  // Needs the work to have a page by now; without one the assignment throws.
  db.pages.of(workId('3.2 解一元一次方程'))[0]!.hasNoPicture = true;
  seedMarkedTest(stores);
  seedWrongPapers(db);
}
