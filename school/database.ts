import { createHash } from 'node:crypto';
import type { MarkKind } from '@/domain/mark';
import type { MarkLook, SavedMark } from '@/domain/savedMark';
import type { Named, OrganDomain } from '@/domain/user';
import type { Realm } from './session';
import type { Sheet } from './worksheet';
import { Table } from './table';

/** Times are milliseconds since 1970, mobile numbers texts, ids long texts that say nothing about what they name. */

export interface Organ extends OrganDomain {
  id: string;
  inviteCode?: number;
  inviteExpireTime?: number;
  subjectIds: string[];
  gradeIds: string[];
  editionIds: string[];
  roles: Named[];
  /** Functions of the apps that the school has not taken, by their titles. */
  withoutFunctions: string[];
  /** Students' login names are made of the prefix and a running number. */
  studentPrefix: string;
  enrolled: number;
}

export interface Account {
  id: string;
  realm: Realm;
  name: string;
  username?: string;
  /** Begins with "9" while no number is bound. */
  mobile: string;
  /** Made by `hashPassword`. */
  password?: string;
  email?: string;
  /** 0 female, 1 male. */
  sex: number;
  headPortraitUrl?: string;
  closed?: boolean;
  /** 1: strokes are not passed on live. */
  isPush?: number;
  /** What the apps keep for their user, such as the layout of the home menu. */
  cache?: Map<string, unknown>;
}

/** An account's place in a school; for teachers with what they teach there. */
export interface Membership {
  id: string;
  userId: string;
  organId: string;
  isAdmin: boolean;
  roleIds: string[];
  subjectIds: string[];
  gradeIds: string[];
  editionIds: string[];
  status: number;
  /** Registered by a code that goes with the choice of a class, and has not chosen yet. */
  mayChooseClass?: boolean;
}

export interface Student {
  id: string;
  name: string;
  sex: number;
  birthday?: string;
  email?: string;
  headPortraitUrl?: string;
  organId: string;
  /** Login name of the account that the school made for the student. */
  username?: string;
}

/** Whose children the accounts of the parents' realm care for; a student's own account cares for itself. */
interface Guardian {
  id: string;
  userId: string;
  studentId: string;
  /** The child that a login chooses by itself. */
  first?: boolean;
}

export interface OrganClass {
  id: string;
  name: string;
  /** Number written before a student number on paper. */
  classNum: number;
  organId: string;
  gradeId: string;
  /** Year of enrolment. */
  seriesName: string;
  semester?: number | null;
  /** 1: a class of the school, 0: a study group. */
  type: 0 | 1;
  createTime: number;
  creatorId?: string;
  headTeacherId?: string;
  /** Teachers who chose the class when they registered. */
  chosenBy: string[];
  /** Smart notebooks in which the whole class writes. */
  notebookIds?: string[];
}

export interface ClassStudent {
  id: string;
  classId: string;
  studentId: string;
  studentNum: string;
}

/** A subject as taught in one grade. */
export interface Course {
  id: string;
  gradeId: string;
  subjectId: string;
}

interface CourseTeacher {
  id: string;
  classId: string;
  courseId: string;
  teacherId: string;
}

export interface SmartPen {
  /** The MAC address, as `mac`. */
  id: string;
  mac: string;
  name: string;
  penBoxId: string;
  groupNum: string;
  num: number;
  groupOrganId: string;
  firmware: string;
  /** A student's id or a teacher's user id. */
  holderId?: string;
  boundAt?: number;
}

/** Homework, an exam or a handout that a teacher made, or one lesson of a teaching aid. */
export interface Work {
  id: string;
  name: string;
  /** The teaching aid that it is a lesson of. */
  aid?: Named;
  organId: string;
  ownerId: string;
  /** 1 homework, 2 exam, 3 handout. */
  qrType: number;
  subjectId: string;
  gradeId: string;
  createTime: number;
  makeType: number;
  createStatus: number;
  publications: { classId: string; startTime: number; finishTime: number }[];
  /** Students who handed it in, and those whose work is marked. */
  handedIn: string[];
  checked: string[];
}

/** One printed page: paper type and page id are what the pen reads from the paper. */
export interface PrintedPage {
  id: string;
  pageId: number;
  paperType: string;
  paperTypeInt: number;
  pageNumber: number;
  workId: string;
  sheet: Sheet;
}

/** A mark that a teacher left on a student's page; lengths in page pixels. */
export interface PageMark extends MarkLook, Pick<SavedMark, 'id' | 'px' | 'py' | 'score' | 'qbtId'> {
  className: MarkKind;
  studentId: string;
  pageId: number;
  paperType: string;
  /** Of a brush stroke, from the mark's own place. */
  points?: { x: number; y: number }[];
}

interface WeeklyPaper {
  id: string;
  studentId: string;
  week: number;
  subjectId: string;
  /** 1: not made yet. */
  isGenerate: number;
}

/** A teacher's notebook for research records. */
export interface Notebook {
  id: string;
  name: string;
  ownerId: string;
  createTime: number;
}

/** A page of the book in which a student's writing is found by its number; its id is made of page id and paper type. */
export interface BoundPage {
  id: string;
  studentId: string;
  classId: string;
}

/** The board of a lesson, kept as a PDF file. */
export interface ClassRecord {
  id: string;
  name: string;
  classId: string;
  ownerId: string;
  createTime: number;
  pdfUrl: string;
}

export class Database {
  readonly organs = new Table<Organ>();
  readonly accounts = new Table<Account>();
  readonly memberships = new Table<Membership>();
  readonly students = new Table<Student>();
  readonly guardians = new Table<Guardian>();
  readonly classes = new Table<OrganClass>();
  readonly classStudents = new Table<ClassStudent>();
  readonly courses = new Table<Course>();
  readonly courseTeachers = new Table<CourseTeacher>();
  readonly pens = new Table<SmartPen>();
  readonly works = new Table<Work>();
  readonly pages = new Table<PrintedPage>();
  readonly marks = new Table<PageMark>();
  readonly weeklyPapers = new Table<WeeklyPaper>();
  readonly notebooks = new Table<Notebook>();
  readonly boundPages = new Table<BoundPage>();
  readonly classRecords = new Table<ClassRecord>();

  private count = 0;

  /** Long and unlike each other, and the same again after a reset. */
  newId = () => idOf(`record ${++this.count}`);
}

/** The id that a name stands for: seeded records keep theirs whatever is seeded beside them. */
export function idOf(name: string): string {
  const bits = BigInt(`0x${createHash('sha256').update(name).digest('hex').slice(0, 15)}`);
  return String(10n ** 17n + (bits % (9n * 10n ** 17n)));
}
