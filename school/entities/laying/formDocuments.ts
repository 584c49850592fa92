/*
 * Manages the form documents that administrators upload: checking a name, uploading, listing and
 * deleting. An upload runs through makeOnce, which is given any form of the same uploader with the
 * same name and a function that validates the request and stores the record. The document's kind
 * is taken from its content, and the bytes are kept within the record itself. Listing covers the
 * whole organ, but names are compared, and deletions allowed, per uploader.
 */
import { sheetCounts, type HandwritingDetail } from '@/domain/laying/files';
import type { SignedInCall, UploadedFile } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { FormDocument } from '../../records/laying';
import { removeLaidFiles } from '../../rules/laying/laidFiles';
import { makeOnce } from '../../rules/makeOnce';
import { administrator, ofList, type Endpoints } from '../endpoint';

const largestUpload = 20 * 1024 * 1024;

/**
 * Names need to be unique per uploader only; two accounts may each have a form of the same name.
 */
const ownFormOf = ({ db, account }: SignedInCall, name: string) =>
  db.formDocuments.first((form) => form.uploaderId === account.id && form.name === name);

/** The app asks this before an upload, and so before it repeats one whose reply was lost. */
function isTaken({ simpleName }: { simpleName: string }, call: SignedInCall) {
  const form = ownFormOf(call, simpleName);
  // Answers 1 for taken and 0 for free. The form noted in session.made is not counted, so
  // repeating the upload that made it is not stopped by its own result.
  return form && form.id !== call.session.made?.id ? 1 : 0;
}

function sourceOf(file?: UploadedFile): FormDocument['source'] {
  if (!file?.bytes.length) throw new Refusal('文件内容为空');
  const { bytes } = file;
  if (bytes.length > largestUpload) throw new Refusal('文件不能超过20MB');
  // The first bytes decide the type, whatever the file is called. Reading them as latin1 maps each
  // byte to one character, so the comparison with the signatures is exact; a DOCX starts with the
  // zip signature because it is a zip archive.
  const head = bytes.toString('latin1', 0, 4);
  if (head === '%PDF') return { pdf: bytes };
  if (head === 'PK\x03\x04') return { docx: bytes };
  throw new Refusal('只支持PDF或DOCX文档');
}

interface Upload {
  simpleName?: string;
  type?: string;
  ocUseCount?: string;
}

function takeUpload(fields: Upload, call: SignedInCall) {
  const { db, account, session } = call;
  const { simpleName: name = '' } = fields;
  // A missing or unreadable number becomes NaN, which matches neither a research kind nor a sheet
  // count and so ends in one of the refusals below.
  const hwType = Number(fields.type);
  const ocUseCount = Number(fields.ocUseCount);
  if (!name.trim()) throw new Refusal('请输入文件名称');
  // Type 1 is refused even if the organ lists it among its research kinds.
  if (hwType === 1 || !db.researchKinds.of(session.organId!).some((kind) => kind.hwType === hwType))
    throw new Refusal('请选择类型');
  if (!sheetCounts.includes(ocUseCount)) throw new Refusal('模板张数只能是1、2或4');
  const source = sourceOf(call.files[0]);
  return db.formDocuments.add({
    id: db.newId(),
    name,
    hwType,
    ocUseCount,
    source,
    organId: session.organId!,
    uploaderId: account.id,
    createTime: Date.now(),
  });
}

const upload = (fields: Upload, call: SignedInCall) => ({
  id: makeOnce(call, fields, {
    twin: ownFormOf(call, fields.simpleName ?? ''),
    refusal: '文件名称已存在',
    // Passed as a function, so the field checks and the insertion happen only when makeOnce calls
    // it.
    make: () => takeUpload(fields, call),
  }).id,
});

/**
 * Shows the forms of the organ for one type in reverse stored order, whoever uploaded them. Here
 * isMask is 1 while a form has no laid files and 0 once it has one.
 */
const list = ({ type }: { type: number }, { db, session }: SignedInCall): HandwritingDetail[] =>
  db.formDocuments
    .where(({ organId, hwType }) => organId === session.organId && hwType === Number(type))
    .reverse()
    .map(({ id, name, createTime, uploaderId }) => ({
      id,
      name,
      createTime,
      createId: uploaderId,
      isMask: db.laidFiles.of(id).length > 0 ? 0 : 1,
    }));

/** What has been written on the form stays, and so do its pages. */
function remove(entries: { id: string }[], { db, school, account }: SignedInCall) {
  // All forms are looked up and checked before the first one is removed, so a single form of
  // another uploader refuses the whole request and leaves everything in place.
  const forms = entries.map(({ id }) => db.formDocuments.get(id));
  if (forms.some(({ uploaderId }) => uploaderId !== account.id)) throw forbidden('只能删除自己上传的文件');
  for (const form of forms) {
    removeLaidFiles(school, form.id);
    db.formDocuments.remove(form);
  }
}

export const formDocuments: Endpoints = {
  '/qbms/handwritingRest/addOwnHandwriting': administrator(upload),
  '/qbms/handwritingRest/queryHandwritingDetails': administrator(list),
  '/qbms/handwritingRest/checkOwnHandwritingName': administrator(isTaken),
  '/qbms/handwritingRest/deleteHandwritings': administrator(ofList(remove)),
};
