/*
 * Gives a work to one class, turning the plan's day counts into opening and closing times and
 * filling in default settings. The id is made from work and class, so the pair identifies the
 * publication.
 */
import { idOf, type Database } from '../../records/database';
import type { Publication, Work } from '../../records/works';
import { classId } from '../classes';
import { organIds } from '../organs';
import { teacherId } from '../teachers';
import { past, planned } from '../times';
import type { WorkPlan } from './plan';

export const organOf = (teacher: string) => (teacher === '高翔' ? organIds.second : organIds.first);

type Publishing = Pick<WorkPlan, 'teacher' | 'made' | 'opens' | 'due' | 'settings'>;

export function publish(db: Database, work: Work, plan: Publishing, classNum: number): Publication {
  // Days count backwards, so minus one is the day after: opens -2 gives due -3, and made 2 alone
  // gives 1.
  const { teacher, made, opens, due = (opens ?? made) - 1 } = plan;
  const createTime = past(made, 9);
  // The plan's settings are spread last and win over the defaults, times included.
  return db.publications.add({
    id: idOf(`publication ${work.id} ${classNum}`),
    workId: work.id,
    classId: classId(organOf(teacher), classNum),
    teacherId: teacherId(teacher),
    createTime,
    settings: {
      startTime: opens === undefined ? createTime : planned(opens, 8),
      finishTime: planned(due, 22),
      isShowAnswer: 4,
      isShowScore: 0,
      isPhoto: 1,
      isPublish: 1,
      ...plan.settings,
    },
  });
}
