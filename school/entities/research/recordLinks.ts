import { LinkKind, RecordKind, type OcSf } from '@/domain/research/openCourse';
import { bitmapOf } from '../../drawings/bitmap';
import type { RecordLink, ResearchRecord } from '../../records/research';
import { addressOf, linksOf, tieId, tiesOf } from '../../rules/research/links';
import { ownRecord, seenRecord } from '../../rules/research/rights';
import { ownWork } from '../../rules/works/access';
import { documentsOf } from '../../rules/works/documents';
import { workHeader } from '../../rules/works/workReply';
import { workState } from '../../rules/works/workState';
import { teacher, type Endpoints, type SignedInCall } from '../../server/endpoint';
import { Refusal } from '../../server/refusal';
import { storeFile } from '../files';

function linkReply({ db, origin }: SignedInCall, link: RecordLink) {
  const { id, type, recordId, workId, name, createTime } = link;
  const work = db.works.find(workId);
  const state = work && workState(db, work, []);
  return {
    ...{ id, type, name, createTime, openCourseId: recordId, otherId: workId, relaUrl: addressOf(origin, link) },
    questionRegroupDomain: work && {
      ...{ ...workHeader(db, work), ...state },
      ...(state?.createStatus !== 1 && documentsOf(origin, work)),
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
  type: string;
  openCourseId: string;
  otherId?: string;
  name?: string;
}

function contentOf(type: number, { otherId, name }: Addition, call: SignedInCall): Partial<RecordLink> {
  const [file] = call.files;
  if (type === LinkKind.homework || type === LinkKind.handout) {
    const work = ownWork(call, { qbId: otherId });
    if (work.qrType !== type) throw new Refusal('关联的类型不符');
    return { workId: work.id };
  }
  if (type === LinkKind.photo) {
    const photo = file && bitmapOf(file.bytes);
    if (!photo?.width || !photo.height) throw new Refusal('图片格式错误');
    const { bytes, width, height } = photo;
    const address = storeFile(call, { name: `.${photo.type}`, type: `image/${photo.type}`, bytes });
    return { address, size: { width, height } };
  }
  if (type !== LinkKind.courseware && type !== LinkKind.attachment) throw new Refusal('关联的类型不存在');
  if (!file?.bytes.length) throw new Refusal('文件内容为空');
  return { address: storeFile(call, file), name: name || file.name };
}

function tie(call: SignedInCall, preparation: ResearchRecord, courseId?: string) {
  if (preparation.type !== RecordKind.preparation) throw new Refusal('记录类型不符');
  ownRecord(call, courseId, RecordKind.course).tiedId = preparation.id;
}

function add(addition: Addition, call: SignedInCall) {
  const { db } = call;
  const record = ownRecord(call, addition.openCourseId);
  const type = Number(addition.type);
  if (type === LinkKind.course) return tie(call, record, addition.otherId);
  const content = contentOf(type, addition, call);
  if (content.workId && linksOf(db, record, type).some(({ workId }) => workId === content.workId)) return;
  db.recordLinks.add({ id: db.newId(), recordId: record.id, type, createTime: Date.now(), ...content });
}

function remove(entries: { id: string }[], call: SignedInCall) {
  const { db } = call;
  const ids = entries.map(({ id }) => id);
  const courses = db.researchRecords.where((each) => each.type === RecordKind.course && ids.includes(tieId(each)));
  const links = ids.filter((id) => !courses.map(tieId).includes(id)).map((id) => db.recordLinks.get(id));
  for (const id of [...courses.map((course) => course.id), ...links.map((link) => link.recordId)]) ownRecord(call, id);
  for (const course of courses) course.tiedId = undefined;
  for (const link of links) {
    if (link.address) call.school.files.remove(new URL(link.address, call.origin).pathname);
    db.recordLinks.remove(link);
  }
}

export const recordLinks: Endpoints = {
  '/qbms/ocSfRest/queryOcSfDetails': teacher(list),
  '/qbms/ocSfRest/addOcSf': teacher(add),
  '/qbms/ocSfRest/deleteOcSfs': teacher(remove),
};
