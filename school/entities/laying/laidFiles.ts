/*
 * Lists what has been laid for a work or a managed form, and the copy packages made from it. Both
 * handlers return entries in reverse stored order and turn stored paths into full addresses by
 * prefixing the origin of the call. Access is settled first, through managedForm or ownWork, and
 * only the id that comes from there is used to read files.
 */
import type { MaskDomain, MaskExtendFile } from '@/domain/laying/files';
import type { SignedInCall } from '../../calls/call';
import { managedForm } from '../../rules/laying/forms';
import { ownWork } from '../../rules/works/access';
import { workReply } from '../../rules/works/workReply';
import { teacher, type Endpoints } from '../endpoint';

function filesOf({ qbId }: { qbId: string }, call: SignedInCall): MaskDomain[] {
  const { db, origin } = call;
  // The id may belong to a form or to a work. The form is tried first, and ownWork runs only if
  // there is none; the same outcome later selects 3 or 2 for isQbOrQbr.
  const form = managedForm(call, qbId);
  const { id } = form ?? ownWork(call, { qbId });
  return db.laidFiles
    .of(id)
    .reverse()
    .map((file) => {
      // Takes the last stored package made from this very file. A file without packages gets an
      // undefined zipUrl.
      const latest = db.copyPackages.of(id).findLast(({ laidFileId }) => laidFileId === file.id);
      return {
        qbId,
        isQbOrQbr: form ? 3 : 2,
        wordPageType: file.pageType,
        isUseLastFile: file.contentMode,
        updateTime: file.time,
        destPdf: origin + file.path,
        qbJson: { name: file.name, zipUrl: latest && origin + latest.path },
      };
    });
}

/**
 * Unlike filesOf this accepts works only, and it lists the packages of all the work's laid files
 * together.
 */
const packagesOf = ({ qbId }: { qbId: string }, call: SignedInCall): MaskExtendFile[] =>
  call.db.copyPackages
    .of(ownWork(call, { qbId }).id)
    .reverse()
    .map(({ name, time, path }) => ({ name, updateTime: time, zipUrl: call.origin + path }));

/**
 * For a work, queryQuestionRegroups answers an unknown id with an empty list, while a known one
 * still has to pass ownWork.
 */
export const laidFiles: Endpoints = {
  '/qbms/questionRegroupRest/queryQuestionRegroups': teacher<{ id: string }>(({ id }, call) =>
    call.db.works.find(id) ? [workReply(call, ownWork(call, { qbId: id }))] : [],
  ),
  '/qbms/maskRest/queryMasks': teacher(filesOf),
  '/qbms/maskRest/queryMaskDetails': teacher(filesOf),
  '/qbms/maskExtendRest/queryMaskExtendDetails': teacher(packagesOf),
};
