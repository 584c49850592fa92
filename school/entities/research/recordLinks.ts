/*
 * Lists, adds and removes what is attached to a research record: works, photos, files, and courses
 * tied to a preparation. A tie is no link of its own but the tiedId of the course, so listing,
 * adding and removing each treat it apart from the stored links. Additions run in two stages:
 * prepared checks one and returns a function that carries it out. A single addition calls that
 * function at once, while several are all checked before the first is carried out.
 */
import { LinkKind, RecordKind, type OcSf } from '@/domain/research/openCourse';
import { mimeType } from '@/domain/text/mimeType';
import type { SignedInCall, UploadedFile } from '../../calls/call';
import { Refusal } from '../../plain/refusal';
import type { RecordLink, ResearchRecord } from '../../records/research';
import { linksOf, tieId, tiesOf } from '../../rules/research/links';
import { deleteLink } from '../../rules/research/records';
import { ownRecord, seenRecord } from '../../rules/research/rights';
import { addressOf, pictureFile, storeFile } from '../../rules/uploads';
import { ownWork } from '../../rules/works/access';
import { documentsFor, workHeader } from '../../rules/works/workReply';
import { workState } from '../../rules/works/workState';
import { ofList, teacher, type Endpoints } from '../endpoint';

function linkReply(call: SignedInCall, link: RecordLink) {
  const { db } = call;
  const { id, type, recordId, workId, name, createTime } = link;
  const work = db.works.find(workId);
  // Only links to a work have a state; for photos and files work is undefined and the reply has no
  // questionRegroupDomain. The documents are added unless createStatus is 1.
  const state = work && workState(db, work, []);
  return {
    id,
    type,
    name,
    createTime,
    openCourseId: recordId,
    otherId: workId,
    relaUrl: addressOf(call, link.path),
    questionRegroupDomain: work && {
      ...workHeader(db, work),
      ...state,
      ...(state?.createStatus !== 1 && documentsFor(call, work)),
    },
  };
}

function list({ openCourseId, type }: Pick<OcSf, 'openCourseId' | 'type'>, call: SignedInCall) {
  const record = seenRecord(call, openCourseId);
  if (type === LinkKind.course) return tiesOf(call.db, record);
  return linksOf(call.db, record, type).map((link) => linkReply(call, link));
}

/** The fields of a form: all are texts. */
interface Addition {
  type?: string;
  openCourseId?: string;
  otherId?: string;
  name?: string;
}

/** Refuses at once what is wrong; a file is stored only when the content is taken. */
function contentOf(
  type: number,
  { otherId, name }: Addition,
  file: UploadedFile | undefined,
  call: SignedInCall,
): () => Partial<RecordLink> {
  // The work must be of the very kind asked for: a homework can't be attached as a handout, nor
  // the other way round.
  if (type === LinkKind.homework || type === LinkKind.handout) {
    const work = ownWork(call, { qbId: otherId });
    if (work.qrType !== type) throw new Refusal('关联的类型不符');
    return () => ({ workId: work.id });
  }
  if (type === LinkKind.photo) {
    // The picture is examined now and stored in the returned function, so a later refusal in the
    // same request leaves no stray file.
    const photo = pictureFile(file?.bytes);
    return () => ({ path: storeFile(call, photo), size: photo.size });
  }
  if (type !== LinkKind.courseware && type !== LinkKind.attachment) throw new Refusal('关联的类型不存在');
  if (!file?.bytes.length) throw new Refusal('文件内容为空');
  // The lower-case name serves the stored file and its type; the link keeps the sender's spelling
  // unless another name is given. Plan.PDF is stored as plan.pdf and listed as Plan.PDF.
  const fileName = file.name.toLowerCase();
  const stored = { name: fileName, type: mimeType(fileName), bytes: file.bytes };
  return () => ({ path: storeFile(call, stored), name: name || file.name });
}

function tie(call: SignedInCall, preparation: ResearchRecord, courseId?: string) {
  if (preparation.type !== RecordKind.preparation) throw new Refusal('记录类型不符');
  const course = ownRecord(call, courseId, RecordKind.course);
  // The course holds the tie, and holds only one: tying it to another preparation replaces the
  // earlier tie.
  return () => void (course.tiedId = preparation.id);
}

/** Checks an addition, and gives what carries it out. */
function prepared(addition: Addition, file: UploadedFile | undefined, call: SignedInCall): () => void {
  const { db } = call;
  const record = ownRecord(call, addition.openCourseId);
  // Form fields are texts, hence the conversion. No type, or one that isn't a number, gives NaN,
  // which equals no kind and ends in the refusal in contentOf.
  const type = Number(addition.type);
  if (type === LinkKind.course) return tie(call, record, addition.otherId);
  const takeContent = contentOf(type, addition, file, call);
  return () => {
    const content = takeContent();
    // Checked when carried out, not when prepared: if one request names the same work twice, the
    // second run finds the link made by the first and adds nothing. Photos and files have no
    // workId and can be added repeatedly.
    if (content.workId && linksOf(db, record, type).some(({ workId }) => workId === content.workId)) return;
    db.recordLinks.add({ id: db.newId(), recordId: record.id, type, createTime: Date.now(), ...content });
  };
}

const add = (addition: Addition, call: SignedInCall) => prepared(addition, call.files[0], call)();

/** All or none. The form names one link after the other: each begins with its file, or with a name that came before. */
function addSeveral(_: object, call: SignedInCall) {
  const links: { fields: Map<string, string>; file?: UploadedFile }[] = [];
  // Parts come in the order of the form, files bare and fields as pairs of name and text. File,
  // type, openCourseId, file, type gives two links; type, otherId, type gives two as well, since
  // the second type is already taken in the first. Changing the order of the parts would mix up
  // the links.
  for (const part of call.parts ?? []) {
    const last = links.at(-1);
    if (!Array.isArray(part)) links.push({ fields: new Map(), file: part });
    else if (!last || last.fields.has(part[0])) links.push({ fields: new Map([part]) });
    else last.fields.set(...part);
  }
  if (links.length === 0) throw new Refusal('没有要添加的内容');
  // The whole list is prepared before the loop below starts, so a refusal for the third link comes
  // before the first is stored.
  const additions = links.map(({ fields, file }) => prepared(Object.fromEntries(fields), file, call));
  for (const carryOut of additions) carryOut();
}

function remove(entries: { id: string }[], call: SignedInCall) {
  const { db } = call;
  const ids = entries.map(({ id }) => id);
  // An id may stand for a tie or for a link. Ties are recognised by the tieId worked out from each
  // course.
  const courses = db.researchRecords.where((each) => each.type === RecordKind.course && ids.includes(tieId(each)));
  // The ids that matched no tie are looked up as links.
  const links = ids.filter((id) => !courses.map(tieId).includes(id)).map((id) => db.recordLinks.get(id));
  // Ownership is checked for every record concerned before anything changes: for a tie that of the
  // course, for a link that of the record it hangs on.
  for (const id of [...courses.map((course) => course.id), ...links.map((link) => link.recordId)]) ownRecord(call, id);
  for (const course of courses) course.tiedId = undefined;
  for (const link of links) deleteLink(call, link);
}

export const recordLinks: Endpoints = {
  '/qbms/ocSfRest/queryOcSfDetails': teacher(list),
  '/qbms/ocSfRest/addOcSf': teacher(add),
  '/qbms/ocSfRest/addOcSfs': teacher(addSeveral),
  '/qbms/ocSfRest/deleteOcSfs': teacher(ofList(remove)),
};
