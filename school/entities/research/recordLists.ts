/*
 * Answers the lists of research records and the record kinds of schools. A request body is both
 * page request and filter: list keeps the tests whose field was sent, runs them together with the
 * rights check over the stored records, sorts what is left and hands it to Page, which turns rows
 * into replies through recordReply. The school-wide endpoint goes through the same list with
 * organIds fixed to the caller's school.
 */
import { RecordKind } from '@/domain/research/openCourse';
import { endOfDay, startOfDay } from '@/domain/time/dayRange';
import type { SignedInCall } from '../../calls/call';
import { Page, type Paged } from '../../calls/paging';
import type { ResearchRecord } from '../../records/research';
import { recordReply } from '../../rules/research/recordReply';
import { isQuality, owns, sees } from '../../rules/research/rights';
import { teacher, type Endpoints } from '../endpoint';

/**
 * Value is never in the satisfies check below, because parameters are compared in reverse: a test
 * asking for a number, a string or a list then all fit one type.
 */
type Test<Value> = (record: ResearchRecord, value: Value, call: SignedInCall) => boolean;

/** What each filter asks of a record. */
const filters = {
  type: (record, type: number) => record.type === type,
  userId: (record, id: string) => record.ownerId === id,
  // Zero narrows the list to the caller's own records; any other number lets every record through.
  isOwnQuery: (record, flag: number, call) => flag !== 0 || owns(call, record),
  // Zero leaves only records that pass isQuality; any other number asks nothing.
  isShare: (record, flag: number) => flag !== 0 || isQuality(record),
  // Matches the chapter itself or its direct parent, so asking for a chapter finds records of its
  // sections, but not of anything two levels down.
  chapterKnowledgeId: ({ chapterId }, id: string, { db }) =>
    chapterId === id || db.chapters.find(chapterId)?.parentId === id,
  organId: (record, id: string) => record.organId === id,
  organIds: (record, ids: string[]) => ids.includes(record.organId),
  gradeId: (record, id: string) => record.gradeId === id,
  subjectId: (record, id: string) => record.subjectId === id,
  isListenOutOc: (record, scope: number) => record.scope === scope,
  ids: (record, ids: string[]) => ids.includes(record.id),
  notIds: (record, ids: string[]) => !ids.includes(record.id),
  openCourseId: (record, id: string) => record.type === RecordKind.observation && record.tiedId === id,
  beginTime: (record, time: number) => record.createTime >= startOfDay(time),
  endTime: (record, time: number) => record.createTime <= endOfDay(time) + 999,
  beginStartTime: (record, time: number) => record.createTime >= time,
  endStartTime: (record, time: number) => record.createTime <= time,
} satisfies Record<string, Test<never>>;

/**
 * Each field takes the type of its test's second parameter, so a new entry in filters extends the
 * request type by itself.
 */
type Filter = { [Name in keyof typeof filters]?: Parameters<(typeof filters)[Name]>[1] };

function list(body: Paged<Filter>, call: SignedInCall) {
  // The listeners of a course come from every school.
  const asked: Record<string, unknown> = { ...body, ...(body.openCourseId && { organId: undefined }) };
  // Undefined, null and '' count as not asked. Zero and empty lists do count: isOwnQuery 0 is a
  // real question, and ids [] finds nothing, while notIds [] excludes nothing.
  const tests = Object.entries<Test<never>>(filters).filter(([name]) => (asked[name] ?? '') !== '');
  // Asking from a start time on lists the oldest first; otherwise the newest come first.
  const order = body.beginStartTime ? 1 : -1;
  // The sort is stable, so records with equal createTime stay in the reversed order.
  const records = call.db.researchRecords
    .where((record) => tests.every(([name, test]) => test(record, asked[name] as never, call)) && sees(call, record))
    .reverse()
    .sort((a, b) => order * (a.createTime - b.createTime));
  return new Page(records, body, (record) => recordReply(call, record));
}

function kinds({ organIds }: { organIds?: string[] }, { db, session }: SignedInCall) {
  const all = (organIds ?? [session.organId ?? '']).flatMap((id) => db.researchKinds.of(id));
  // One entry per type: a Map keeps the place of the first but the value of the last. Types 1, 2
  // from one school and 1 from the next give 1, 2, with 1 named as in the second school.
  return [...new Map(all.map(({ type, name, hwType }) => [type, { type, name, hwType }])).values()];
}

export const recordLists: Endpoints = {
  '/qbms/openCourseRest/queryOpenCourseDetailV3s': teacher(list),
  '/qbms/openCourseRest/queryOrganOpenCourseDetails': teacher<Paged<Filter>>((body, call) =>
    list({ ...body, organIds: [call.session.organId ?? ''] }, call),
  ),
  '/qbms/ocTypeOrganRest/queryOwnOcTypeOrgans': teacher(kinds),
};
