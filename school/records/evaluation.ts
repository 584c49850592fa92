import type { Named } from '@/domain/account/user';
import { GroupedTable, Table } from './table';

interface EvalSection extends Named {
  organId: string;
}

/** What a student did in the lessons of one subject on one day. */
export interface Lesson {
  raised: number;
  rating: number;
  /** By kind: answers after a raised hand, handouts, class tests. */
  questions: { asked: number; right: number }[];
}

/**
 * No screen writes a score or a raised hand, so a student's records are computed from this row, and a student without
 * one has none. Its id is the student's.
 */
export interface Conduct {
  id: string;
  /** From 0 to 1. */
  level: number;
  /** What isn't computed, by day and section or subject; null is a day of absence. */
  scores?: Record<string, number>;
  lessons?: Record<string, Partial<Lesson> | null>;
}

interface EvalGroup extends Named {
  classId: string;
  isTeam: boolean;
  /** The leader or master first. */
  studentIds: string[];
}

export interface LaidEvalForm extends Named {
  classId: string;
  evalFrequency: number;
  path: string;
  time: number;
}

export const evaluationTables = () => ({
  evalSections: new GroupedTable<EvalSection>(({ organId }) => organId),
  conducts: new Table<Conduct>(),
  evalGroups: new GroupedTable<EvalGroup>(({ classId }) => classId),
  evalForms: new GroupedTable<LaidEvalForm>(({ classId }) => classId),
});
