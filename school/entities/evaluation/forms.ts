/*
 * Lays evaluation forms for handwriting as PDF files and lists those laid before for a class.
 * `layForm` runs the work as a task of the caller's account, and the form enters `evalForms`, from
 * which `history` reads, only at the end of that task.
 */
import { StepType } from '@/domain/laying/tasks';
import type { SignedInCall } from '../../calls/call';
import type { LaidEvalForm } from '../../records/evaluation';
import { groupsOf } from '../../rules/evaluation/evaluated';
import { evalFormMaker, type FormKind } from '../../rules/evaluation/layEvalForm';
import { openClass } from '../../rules/rights';
import { teacher, type Endpoints } from '../endpoint';

/**
 * Records hold the path alone; the origin is added from the call that asks.
 */
const maskOf = ({ name, path }: LaidEvalForm, origin: string) => ({ destPdfFileName: name, destPdf: origin + path });

const groupedClasses = ({ ids = [] }: { ids?: string[] }, call: SignedInCall) =>
  ids
    .map((id) => openClass(call, id))
    .filter(({ id }) => groupsOf(call.db, id).length > 0)
    .map(({ id, name }) => ({ id, name }));

function layForm(request: FormKind & { classId?: string }, call: SignedInCall) {
  const { db, origin, account } = call;
  const { files, laying } = call.school;
  // Class and request are dealt with before the task starts, so a failure here refuses the call
  // itself.
  const make = evalFormMaker({ db, files }, openClass(call, request.classId), request);
  return laying.start(account.id, StepType.laying, async () => {
    const form = make(db.newId(), Date.now());
    // Awaited before the form is added: if the file can't be had, no record points to it.
    await files.findNamed(form.path);
    return { mask: maskOf(db.evalForms.add(form), origin) };
  });
}

/**
 * The stored order is reversed. Without a frequency `Number` gives NaN, which equals nothing, so
 * the list is empty.
 */
const history = ({ otherId, evalFrequency }: { otherId?: string; evalFrequency?: number }, call: SignedInCall) =>
  call.db.evalForms
    .of(openClass(call, otherId).id)
    .filter((form) => form.evalFrequency === Number(evalFrequency))
    .reverse()
    .map((form) => ({ id: form.id, name: form.name, updateTime: form.time, maskDomain: maskOf(form, call.origin) }));

export const evalForms: Endpoints = {
  '/xqdb/evalGroup/queryEvalGroupedClasses': teacher(groupedClasses),
  '/qbms/bbbRest/classEvalHwToMask': teacher(layForm),
  '/qbms/handwritingRest/queryOrganClassEvalHandwritingDetails': teacher(history),
};
