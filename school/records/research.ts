import type { ScoreItemDomain } from '@/domain/research/appraisal';
import type { OcTypeOrgan } from '@/domain/research/openCourse';
import { GroupedTable, Table } from './table';

/** A kind of record that a school keeps. */
export interface ResearchKind extends Required<OcTypeOrgan> {
  id: string;
  organId: string;
}

/** A teacher has this form as a research notebook. */
interface Notebook {
  id: string;
  ownerId: string;
  bookId: string;
  createTime: number;
}

/** What managers mark on a record, and whether its owner has an appraisal to read; named and valued as in replies. */
export type RecordMark = 'isAdminRead' | 'isLeadRead' | 'isShareAdmin' | 'isShareLead' | 'isReadAdminLead';

export interface ResearchRecord {
  id: string;
  type: number;
  name: string;
  ownerId: string;
  creatorId: string;
  organId: string;
  gradeId?: string;
  subjectId?: string;
  /** A chapter or one of its sections. */
  chapterId?: string;
  /** A `Scope`. */
  scope: number;
  /** Of an open course: the start of its lesson. */
  createTime: number;
  updateTime: number;
  dateNum?: number;
  place?: string;
  /** Of an observation the observed course, of a course its preparation. */
  tiedId?: string;
  autoId?: string;
  marks: Record<RecordMark, number>;
}

/** The pages of a notebook that make one record. */
export interface WrittenGroup {
  id: string;
  ownerId: string;
  bookId: string;
  /** Among the groups of the book, from 0. */
  place: number;
  /** None: the record was deleted, and these pages make no other until they are archived. */
  recordId?: string;
  /** The record of a clear that has its strokes since it was archived. */
  archiveId?: string;
}

/** A linked work, a file or a photo page. The tie of a preparation is the course's `tiedId`. */
export interface RecordLink {
  id: string;
  recordId: string;
  /** A `LinkKind`. */
  type: number;
  workId?: string;
  name?: string;
  /** Of the file. */
  path?: string;
  size?: { width: number; height: number };
  createTime: number;
}

export interface ScoreItem extends Omit<ScoreItemDomain, 'userScoreItemDomain'> {
  /** The school or the district whose table it is in. */
  keeperId: string;
  classify: number;
}

export interface SavedAppraisal {
  id: string;
  /** Of a listener's appraisal: the open course. */
  recordId: string;
  classify: number;
  appraiserId: string;
  /** By the ids of their items. */
  entries: Map<string, { score: number; appraiserContent?: string }>;
  time: number;
}

/** What a teacher manages: as a district's manager some schools, else grades and subjects of her school. */
export interface ManagerSet {
  id: string;
  userId: string;
  organId: string;
  district?: { id: string; organIds: string[] };
  /** An empty list holds all. */
  gradeIds: string[];
  subjectIds: string[];
  /** She gives such sets to others. */
  assigns?: boolean;
}

/** The records that a tile had when it was last opened, or when it was removed. */
export interface TileSnapshot {
  id: string;
  recordIds: string[];
}

interface SpotCheck {
  id: string;
  managerId: string;
  teacherId: string;
  organId: string;
  /** The kind of record. */
  type: number;
}

/** The archiving of a notebook, for those who watch its progress. */
export interface ArchiveTask {
  id: string;
  ownerId: string;
  startTime: number;
}

const tableByRecord = <T extends { id: string; recordId: string }>() => new GroupedTable<T>(({ recordId }) => recordId);

export const researchTables = () => ({
  researchKinds: new GroupedTable<ResearchKind>(({ organId }) => organId),
  notebooks: new GroupedTable<Notebook>(({ ownerId }) => ownerId),
  researchRecords: new Table<ResearchRecord>(),
  writtenGroups: new GroupedTable<WrittenGroup>(({ ownerId }) => ownerId),
  recordLinks: tableByRecord<RecordLink>(),
  praises: tableByRecord<{ id: string; recordId: string; userId: string }>(),
  scoreItems: new GroupedTable<ScoreItem>(({ keeperId }) => keeperId),
  appraisals: tableByRecord<SavedAppraisal>(),
  openedTiles: new Table<TileSnapshot>(),
  removedTiles: new Table<TileSnapshot>(),
  spotChecks: new GroupedTable<SpotCheck>(({ managerId }) => managerId),
  archiveTasks: new GroupedTable<ArchiveTask>(({ ownerId }) => ownerId),
  managerSets: new GroupedTable<ManagerSet>(({ userId }) => userId),
});
