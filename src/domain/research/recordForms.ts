import type { Named } from '@/domain/account/user';
import { startOfDay } from '@/domain/time/dayRange';
import {
  isFound,
  LinkKind,
  RecordKind,
  Scope,
  type CourseChoice,
  type FoundChapter,
  type OpenCourse,
} from './openCourse';

/** What a record's sheet holds, by its rows. */
export interface RecordDraft {
  lecturer?: Named;
  name: string;
  place: string;
  time: number;
  grade?: Named;
  subject?: Named;
  period?: number;
  scope: number;
  chapter?: FoundChapter;
  preparation?: Named;
  /** Those that a preparation is for. */
  courseIds: string[];
  /** The observed one. */
  course?: CourseChoice;
  /** Records whose pages go into the new one. */
  mergeIds: string[];
}
export type FormRow = keyof RecordDraft;

/** Who fills the form in, and what it was opened with. */
export interface FormSetting {
  user?: Named;
  organId?: string;
  grades: Named[];
  subjects: Named[];
  /** The record to change. */
  item?: OpenCourse;
  /** The kind of a meeting. */
  type?: number;
  chapterKnowledge?: FoundChapter;
  prepareCourse?: Named;
}

const missing = {
  lecturer: '请选择主讲老师',
  name: '请输入课题名称',
  place: '请输入公开课开课地点',
  period: '请选择节次',
  grade: '请选择年级',
  subject: '请选择学科',
};

export interface RecordForm {
  /** None: "创建" and the name of the tab. */
  title?: string;
  /** None: the one that it is opened with. */
  kind?: number;
  rows: FormRow[];
  checks: (keyof typeof missing)[];
  /** The lecturer is chosen, in place of being the user. */
  isForColleague?: boolean;
  /** What is sent beside the record's id, or for a new one beside its kind and owner. */
  body: (draft: RecordDraft) => { name?: string; startTime?: number };
}

const unlessEmpty = <T>(list: T[]) => (list.length > 0 ? list : undefined);
const lesson = ({ time, period, place }: RecordDraft) => ({ startTime: time, dateNum: period, place });
const teaching = ({ grade, subject }: RecordDraft) => ({ gradeId: grade?.id, subjectId: subject?.id });
const merged = ({ name, mergeIds }: RecordDraft) => ({ name, mergeOpenCourseIds: unlessEmpty(mergeIds) });
const chapter = (draft: RecordDraft) => ({ chapterKnowledgeId: draft.chapter?.id ?? '' });
const arrangements = (draft: RecordDraft) => ({ ...lesson(draft), ...teaching(draft), isListenOutOc: draft.scope });

const course: RecordForm = {
  kind: RecordKind.course,
  rows: ['name', 'place', 'time', 'grade', 'subject', 'period', 'scope', 'chapter'],
  checks: ['name', 'period', 'place', 'grade', 'subject'],
  body: (draft) => ({
    name: draft.name,
    ...arrangements(draft),
    ...chapter(draft),
    openCourseId: draft.preparation?.id,
  }),
};

const colleaguesCourse: RecordForm = {
  title: '新建公开课',
  kind: RecordKind.course,
  rows: ['lecturer', 'name', 'place', 'time', 'period'],
  checks: ['lecturer', 'name', 'place', 'period'],
  isForColleague: true,
  body: (draft) => ({ name: draft.name, ...lesson(draft), userId: draft.lecturer?.id }),
};

export const recordForms = {
  course,
  ownCourse: { ...course, rows: [...course.rows, 'preparation'] },
  courseOfPreparation: { ...course, title: '新建公开课' },
  changedCourse: {
    title: '修改公开课',
    rows: ['place', 'time', 'grade', 'subject', 'period', 'scope'],
    checks: ['place', 'period'],
    body: arrangements,
  },
  colleaguesCourse,
  changedColleaguesCourse: { ...colleaguesCourse, title: '修改公开课' },
  preparation: {
    kind: RecordKind.preparation,
    rows: ['name', 'grade', 'subject', 'chapter', 'courseIds', 'mergeIds'],
    checks: ['name', 'grade', 'subject'],
    body: (draft) => ({
      ...merged(draft),
      ...teaching(draft),
      ...chapter(draft),
      ocSfDomains: unlessEmpty(draft.courseIds.map((otherId) => ({ type: LinkKind.course, otherId }))),
    }),
  },
  observation: {
    kind: RecordKind.observation,
    rows: ['name', 'grade', 'subject', 'course', 'mergeIds'],
    checks: ['name', 'grade', 'subject'],
    body: (draft) => ({
      ...merged(draft),
      ...teaching(draft),
      isListenOutOc: draft.scope,
      openCourseId: draft.course && isFound(draft.course) ? draft.course.id : undefined,
    }),
  },
  meeting: { rows: ['name', 'mergeIds'], checks: ['name'], body: merged },
} satisfies Record<string, RecordForm>;

export type FormName = keyof typeof recordForms;

export function startOf(form: RecordForm, setting: FormSetting): RecordDraft {
  const { item, user, grades, subjects } = setting;
  const preset = (list: Named[], stored?: Named) =>
    list.find(({ id }) => (item ? id === stored?.id : list.length === 1));
  return {
    lecturer: form.isForColleague ? item?.userDomain : user,
    name: item?.name ?? '',
    place: item?.place ?? '',
    time: item?.createTime || Date.now(),
    grade: preset(grades, item?.gradeDomain),
    subject: preset(subjects, item?.subjectDomain),
    period: item?.dateNum,
    scope: item?.isListenOutOc ?? Scope.school,
    chapter: setting.chapterKnowledge,
    preparation: setting.prepareCourse,
    courseIds: [],
    mergeIds: [],
  };
}

/** The school's check knows no record to leave out: it would refuse a course the period that it has. */
export const holdsPeriod = (item: OpenCourse | undefined, { lecturer, time }: RecordDraft, period: number) =>
  item?.dateNum === period && item.userId === lecturer?.id && startOfDay(item.createTime) === startOfDay(time);

/** What to say of the first row that is missing. Who has no grade or subject need not choose one. */
export function complaintOf({ checks }: RecordForm, draft: RecordDraft, { grades, subjects }: FormSetting) {
  const excused = [grades.length === 0 && 'grade', subjects.length === 0 && 'subject'];
  const row = checks.find((each) => !draft[each] && !excused.includes(each));
  return row && missing[row];
}

export function newRecordOf(form: RecordForm, draft: RecordDraft, { organId = '', type }: FormSetting) {
  const { id = '', name = '' } = draft.lecturer ?? {};
  return { ...form.body(draft), tempName: name, organId, isUser: 0, type: form.kind ?? type, userId: id };
}
