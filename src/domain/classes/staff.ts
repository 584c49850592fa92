import { idsOf, type Named } from '@/domain/account/user';
import { nothingTaught, type GradeSubjectEdition } from './gradeSubjectEdition';

/** A teacher's membership in the school. */
export interface OrganTeacher {
  id: string;
  userId: string;
  status: number;
  /** None while the school knows the teacher only by `tempName`. */
  userDomain?: Named & { mobile?: string; sex?: number };
  tempName?: string;
  primaryGradeName?: string;
  subjectName?: string;
  gradeDomains?: Named[];
  subjectDomains?: Named[];
  editionDomains?: Named[];
}

export const teacherName = ({ userDomain, tempName }: OrganTeacher) => userDomain?.name || tempName || '';

/** What an administrator fills in about a teacher. */
export interface TeacherDraft extends GradeSubjectEdition {
  name: string;
  mobile: string;
  /** 1 male, 0 female. */
  sex: number;
  roleIds: string[];
}

export const emptyTeacher: TeacherDraft = { name: '', mobile: '', sex: 0, roleIds: [], ...nothingTaught };

export const draftOf = (teacher: OrganTeacher): TeacherDraft => ({
  name: teacherName(teacher),
  mobile: teacher.userDomain?.mobile ?? '',
  sex: teacher.userDomain?.sex ?? 0,
  roleIds: [],
  subjects: teacher.subjectDomains ?? [],
  grades: teacher.gradeDomains ?? [],
  editions: teacher.editionDomains ?? [],
});

export function isComplete(draft: TeacherDraft): boolean {
  const { sex, ...required } = draft;
  return Object.values(required).every(({ length }) => length > 0);
}

export const formOf = ({ name, mobile, sex, subjects, grades, editions, roleIds }: TeacherDraft) => ({
  name,
  mobile,
  sex,
  subjectIds: idsOf(subjects),
  gradeIds: idsOf(grades),
  editionIds: idsOf(editions),
  organRoleDomainList: roleIds.map((id) => ({ id })),
});

/** The record of a teacher as it is sent. */
export type TeacherForm = ReturnType<typeof formOf> & { status: number };

/** A subject of a class, with those who teach it there. */
export interface CourseTeacherEntry {
  courseId: string;
  subjectName: string;
  /** `id` is that of the assignment. */
  teachers?: { id: string; teacherId: string; teacherName: string }[];
}
