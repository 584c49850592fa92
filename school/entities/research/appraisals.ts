/*
 * Reads and saves the appraisals of research records, filled in by listeners and by managers. The
 * classify in each request selects the table of items and the rights that apply. appraised finds
 * the record a caller may fill in a table for, and both ownResult and save go through it, so what
 * can be opened can be judged by the same rule when saving. The other two readers show what has
 * been saved, by one appraiser or by all, and ask for further rights where listeners' appraisals
 * are concerned.
 */
import { Classify, ItemKind, type AppraisalEntry, type AppraisalSave } from '@/domain/research/appraisal';
import { RecordKind } from '@/domain/research/openCourse';
import type { SignedInCall } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { ResearchRecord, ScoreItem } from '../../records/research';
import { appraisalBy, appraisalsOf, resultOf, saveAppraisal, tableOf } from '../../rules/research/appraisals';
import { needUnarchived } from '../../rules/research/pageGroups';
import { tiedTo } from '../../rules/research/records';
import { manages, managesAt, observedCourse, ownRecord, owns, seenRecord } from '../../rules/research/rights';
import { teacher, type Endpoints } from '../endpoint';

type Question = Omit<AppraisalSave, 'userScoreItemDomains'>;

/** The record that the caller may appraise: a listener the course of her own observation, a manager the one named. */
function appraised({ openCourseId, publicOpenCourseId, classify }: Question, call: SignedInCall): ResearchRecord {
  // A listener names two records: her own observation as openCourseId and the course tied to it as
  // publicOpenCourseId. The two must belong together, and the course is returned, so her appraisal
  // is stored with the course and not with the observation.
  if (classify === Classify.listener) {
    const course = observedCourse(call, ownRecord(call, openCourseId, RecordKind.observation));
    if (!course || course.id !== publicOpenCourseId) throw new Refusal('您还没有关联公开课');
    if (owns(call, course)) throw forbidden('不能评价自己的公开课');
    return course;
  }
  const record = call.db.researchRecords.get(openCourseId);
  if (!managesAt(call, classify, record)) throw forbidden();
  return record;
}

function ownResult(question: Question, call: SignedInCall) {
  const { db, account } = call;
  const record = appraised(question, call);
  return resultOf(db, record, question.classify, appraisalBy(db, record, question.classify, account.id));
}

function oneResult(question: Question & { appraiserId: string }, call: SignedInCall) {
  const { db, account } = call;
  const { openCourseId, classify, appraiserId } = question;
  // A manager is about to fill in the table: she learns now, not when she saves, that it isn't for her.
  if (classify !== Classify.listener && appraiserId === account.id) return ownResult(question, call);
  const record = seenRecord(call, openCourseId);
  // Another listener's appraisal is for managers only. Managing either the record itself or an
  // observation tied to it by that appraiser is enough, so the manager of the listener can read it
  // even if the course is managed by somebody else.
  if (classify === Classify.listener && appraiserId !== account.id) {
    const observations = tiedTo(db, record.id).filter(({ ownerId }) => ownerId === appraiserId);
    if (![record, ...observations].some((each) => manages(call, each))) throw forbidden();
  }
  return resultOf(db, record, classify, appraisalBy(db, record, classify, appraiserId));
}

function allResults({ openCourseId, classify }: Question, call: SignedInCall) {
  const record = seenRecord(call, openCourseId);
  // Listeners' appraisals as a whole are open to the owner of the record and its manager; for the
  // other kinds, being able to see the record is enough.
  if (classify === Classify.listener && !owns(call, record) && !manages(call, record)) throw forbidden();
  return appraisalsOf(call.db, record, classify).map((saved) => resultOf(call.db, record, classify, saved));
}

function checkedEntry(table: ScoreItem[], { scoreItemId, score, appraiserContent = '' }: AppraisalEntry) {
  const item = table.find(({ id }) => id === scoreItemId);
  if (!item) throw new Refusal('评价项目不存在');
  // Items that aren't scored keep only the remark, with a score of 0 whatever was sent. Scored
  // items keep only the score.
  if (item.type !== ItemKind.score) return [item.id, { score: 0, appraiserContent: String(appraiserContent) }] as const;
  // A score sent as text, such as "8", is refused too.
  if (typeof score !== 'number' || score < 0) throw new Refusal('请输入正确的分数');
  // The weight itself is allowed: with a weight of 10, 10 passes and 10.5 is refused. An item
  // without a weight accepts only 0.
  if (score > (item.score ?? 0)) throw new Refusal('分数不可超过权重值');
  return [item.id, { score }] as const;
}

function save({ userScoreItemDomains, ...question }: AppraisalSave, call: SignedInCall) {
  const { db, account } = call;
  const { classify } = question;
  const record = appraised(question, call);
  const isManagers = classify !== Classify.listener;
  // Only managers are held to this; a listener's appraisal is saved without the check.
  if (isManagers) needUnarchived(db, record);
  const table = tableOf(db, record, classify);
  // Every entry is checked before anything is saved, so one bad entry stops the whole appraisal.
  // If an item is sent twice, the last entry counts.
  const entries = new Map(userScoreItemDomains.map((entry) => checkedEntry(table, entry)));
  if (entries.size === 0) throw new Refusal('请填写评价');
  saveAppraisal(db, { recordId: record.id, classify, appraiserId: account.id, entries, time: Date.now() });
  // Set only after the appraisal is saved, and only for a manager's, never for a listener's.
  if (isManagers) record.marks.isReadAdminLead = 1;
}

export const appraisals: Endpoints = {
  '/qbms/userScoreItemRest/queryOwnToTeacherScoreItemDetailV3s': teacher(ownResult),
  '/qbms/userScoreItemRest/queryOneOcUserScoreItemDetails': teacher(oneResult),
  '/qbms/userScoreItemRest/queryOneOcUsersScoreItemDetails': teacher(allResults),
  '/qbms/userScoreItemRest/addAndUpdateUserScoreItemV3s': teacher(save),
};
