/*
 * Turns the plans into stored research records, with the writing, appraisals and praise that
 * belong to them. Forms and scoring tables are set up first; then each plan is finished before the
 * next begins: its record is stored, its notebook groups are written, and only then is anything
 * archived, appraised or praised. The links of one full preparation come last. Ids are made from
 * names, so a later step can find a record or a teacher without being handed the object.
 */
import { Classify, ItemKind, ofKind } from '@/domain/research/appraisal';
import { LinkKind, Scope } from '@/domain/research/openCourse';
import { grades, idsOf } from '../../catalogues/lookups';
import { drawInk } from '../../drawings/inkPicture';
import { pdfOf } from '../../drawings/sheetPdf';
import { handwrite } from '../../pens/handwriting';
import { idOf, type Database } from '../../records/database';
import type { RecordLink, ResearchRecord } from '../../records/research';
import { saveAppraisal, tableOf } from '../../rules/research/appraisals';
import { archiveNotebook } from '../../rules/research/notebooks';
import { pagesOfGroup } from '../../rules/research/pageGroups';
import { newRecord } from '../../rules/research/records';
import { membershipOf } from '../../rules/rights';
import { organIds } from '../organs';
import type { Stores } from '../stores';
import { teacherId } from '../teachers';
import { sectionId } from '../textbooks';
import { past, planned } from '../times';
import { workId } from '../works/workId';
import { seedWriting } from '../writing';
import { formId, kinds, seedForms, type KindName } from './forms';
import { seedManagement } from './management';
import { fullPreparation, plans, type RecordPlan } from './plans';

export const recordId = (name: string) => idOf(`research record ${name}`);

const praise = '目标明确，板书清晰';
const advice = '多给学生思考的时间';

/** What stands in the two parts of a record's first and second page. */
// prettier-ignore
const notes: Partial<Record<KindName, string[][]>> = {
  听课: [['复习导入，提出问题\n小组讨论，全班交流\n练习与小结', '学生回答积极'], [praise, advice]],
  备课: [['目标：理解概念，掌握方法\n重点：方法的应用', '课本、练习'], ['导入 5 分钟\n新课 20 分钟\n练习 15 分钟', '例题可以少一道']],
};
/**
 * Serves the kinds that notes lacks, 会议 and 集体研修. The second page has text for its first part
 * only, so the other part stays unwritten.
 */
const minutes = [['本周教学进度\n作业与测验分析', '全体到会'], ['统一下周进度\n加强个别辅导']];

function recordOf(db: Database, plan: RecordPlan): ResearchRecord {
  const { kind, name, day, period, tiedTo, section, organId = organIds.first } = plan;
  const ownerId = teacherId(plan.teacher);
  // Without a membership in that organ there would be nothing to take the grades and subjects
  // from.
  const { gradeIds, subjectIds } = membershipOf({ db, account: { id: ownerId } }, organId)!;
  // Only courses have a period: period 2 begins at 9 o'clock, and the day may lie ahead.
  // Everything else happened at 16 o'clock and is never put in the future.
  const createTime = period ? planned(day, 7 + period) : past(day, 16);
  const record = newRecord(db, {
    id: recordId(name),
    type: kinds[kind],
    name,
    ownerId,
    organId,
    createTime,
    updateTime: past(1, 8),
    gradeId: plan.grade ? idsOf(grades, plan.grade)[0] : gradeIds.at(-1),
    subjectId: subjectIds[0],
    chapterId: section && sectionId(section),
    tiedId: tiedTo && recordId(tiedTo),
    ...(period && { dateNum: period, place: '录播教室' }),
    ...(plan.isDistrict && { scope: Scope.district }),
    ...(plan.isAuto && { autoId: db.newId() }),
  });
  for (const mark of plan.quality ?? []) record.marks[mark] = 0;
  return record;
}

/** On the next free pages of the owner's notebook. */
function writeGroup({ db, strokes }: Stores, { id, ownerId, name, createTime }: ResearchRecord, kind: KindName) {
  const bookId = formId(kind);
  // Counts what the owner has in this book already: the first group gets place 0, the next 1.
  // Archived groups are left out, so a new notebook starts at 0 again.
  const place = db.writtenGroups.of(ownerId).filter((group) => group.bookId === bookId && !group.archiveId).length;
  const group = db.writtenGroups.add({ id: db.newId(), ownerId, bookId, place, recordId: id });
  // The record's name goes above the text only where side and part are both 0, at the top of the
  // first page. Texts are matched to pages and boxes by position, so each page of a record needs
  // an entry, and no entry may have more texts than the page has boxes.
  pagesOfGroup(db, group).forEach((page, side) =>
    seedWriting(strokes, ownerId, page, createTime, () =>
      (notes[kind] ?? minutes)[side]!.flatMap((text, part) =>
        handwrite(ownerId, side + part === 0 ? `${name}\n${text}` : text, page.sheet.boxes[part]!.blanks),
      ),
    ),
  );
}

function appraise(db: Database, { tiedId, ownerId, createTime }: ResearchRecord, scores: number[]) {
  // The observed course must be stored by now, which the order of the plans takes care of.
  const course = db.researchRecords.get(tiedId);
  const table = tableOf(db, course, Classify.listener);
  const comments = [praise, advice].map((text) => `<p>${text}</p>`);
  // Scores and comments are handed out by position among the items of their own kind: [8, 10]
  // gives 8 to the first score item and 10 to the second. A plan therefore needs one score for
  // each score item. Comment items carry a score of 0.
  const entries = new Map([
    ...ofKind(table, ItemKind.score).map(({ id }, place) => [id, { score: scores[place]! }] as const),
    ...ofKind(table, ItemKind.comment).map(
      ({ id }, place) => [id, { score: 0, appraiserContent: comments[place] }] as const,
    ),
  ]);
  saveAppraisal(db, {
    recordId: course.id,
    classify: Classify.listener,
    appraiserId: ownerId,
    entries,
    time: createTime,
  });
}

function seedLinks({ db, files }: Stores) {
  // Found by name, so this can run only after the plans have been stored.
  const { id, ownerId, createTime } = db.researchRecords.get(recordId(fullPreparation));
  const link = (type: number, content: Partial<RecordLink>) =>
    db.recordLinks.add({ id: db.newId(), recordId: id, type, createTime, ...content });
  const handout = workId('二次函数复习讲义');
  link(LinkKind.homework, { workId: workId('二次函数的图象与性质') });
  link(LinkKind.handout, { workId: handout });

  const ruled = [160, 290, 420].map((y) => ({ x: 80, y, width: 1240 }));
  // The writing and the picture are wrapped in functions, so nothing is drawn until the file store
  // calls for it.
  const board = () => handwrite(ownerId, 'y = a(x - h)² + k\n对称轴 x = h\n顶点 (h, k)', ruled);
  const photo = () => drawInk({ x: 0, y: 0, width: 1400, height: 520 }, { ruled, written: board() });
  link(LinkKind.attachment, { name: '板书.png', path: files.addLater('image/png', 'png', photo) });

  const name = '二次函数课件.pdf';
  // Made from the printed pages of a seeded work, which must exist by the time this is called.
  const slides = () => pdfOf(db.pages.of(workId('二次函数的图象与性质')).map(({ sheet }) => sheet));
  link(LinkKind.courseware, { name, path: files.addNamed(name, 'application/pdf', slides) });
}

/** Teaching research as it stands in the middle of a term. */
export function seedResearch(stores: Stores) {
  const { db } = stores;
  // The forms give writeGroup its pages and the management gives appraise its table, so both come
  // before the plans.
  seedForms(db);
  seedManagement(db);
  for (const plan of plans) {
    const record = db.researchRecords.add(recordOf(db, plan));
    // Each call stores a group and so moves the next one on: two groups in an empty notebook take
    // places 0 and 1.
    for (let left = plan.groups ?? 0; left > 0; left--) writeGroup(stores, record, plan.kind);
    // Follows the writing so that the group just written belongs to what is archived. A meeting of
    // 80 days ago is archived as of 60 days ago.
    if (plan.isArchived) archiveNotebook(stores, record.ownerId, formId(plan.kind), past(plan.day - 20, 17));
    if (plan.scores) appraise(db, record, plan.scores);
    // The id joins record and person, which allows one praise per person and record.
    for (const userId of (plan.praisedBy ?? []).map(teacherId))
      db.praises.add({ id: `${record.id} ${userId}`, recordId: record.id, userId });
  }
  seedLinks(stores);
}
