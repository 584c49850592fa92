/*
 * Lets a teacher take question banks into use, give them up, and apply for one that is missing. An
 * added bank is a record that ties the bank to the account and to the school of the session, so
 * adding needs a chosen school, while removal and applications go by the account alone. Each
 * handler makes its checks before it writes to the database.
 */
import { settings } from '@/config/build';
import type { SignedInCall } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import { userBankOf } from '../../rules/textbooks/banks';
import { ofList, teacher, type Endpoints } from '../endpoint';

function addBanks(asked: { questionBankId: string }[], call: SignedInCall) {
  const { db, account, session } = call;
  const { organId } = session;
  if (!organId) throw forbidden('请先选择学校');
  // The inner map finishes all the lookups before the first record is added. A bank for which
  // userBankOf already finds an entry is passed over without an error, so asking for it again does
  // no harm.
  for (const { id: bankId } of asked.map(({ questionBankId }) => db.banks.get(questionBankId)))
    if (!userBankOf(call, bankId))
      db.userBanks.add({ id: db.newId(), bankId, teacherId: account.id, organId, createTime: Date.now() });
}

/** What was published from it stays. */
function removeBank({ id }: { id?: string }, { db, account }: SignedInCall) {
  const entry = db.userBanks.get(id);
  if (entry.teacherId !== account.id) throw forbidden();
  db.userBanks.remove(entry);
}

const required = ['name', 'coverUrl', 'gradeId', 'subjectId', 'editionId', 'printingDateStr'] as const;

function apply(
  form: Record<(typeof required)[number] | 'smsCode', string> & { semester?: number | null },
  { db, account }: SignedInCall,
) {
  // The code is compared with one fixed value from the settings, and before the form is looked at,
  // so a wrong code is reported even when fields are missing too.
  if (form.smsCode !== settings.applicationCode) throw new Refusal('验证码错误');
  // The declared type doesn't bind what a client sends, hence the typeof test. An empty string
  // counts as missing; semester isn't in the list and may be left out or null.
  if (required.some((field) => typeof form[field] !== 'string' || !form[field])) throw new Refusal('申请信息不完整');
  const { name, coverUrl, gradeId, subjectId, editionId, printingDateStr } = form;
  db.bankApplications.add({
    name,
    coverUrl,
    gradeId,
    subjectId,
    editionId,
    printingDateStr,
    semester: form.semester ?? undefined,
    id: db.newId(),
    teacherId: account.id,
    status: 1,
    createTime: Date.now(),
  });
}

export const ownBanks: Endpoints = {
  '/qbms/userQuestionBankRest/addOwnUserQuestionBanks': teacher(ofList(addBanks)),
  '/qbms/userQuestionBankRest/deleteOwnUserQuestionBank': teacher(removeBank),
  '/qbms/questionBankApplyRest/addQuestionBankApply': teacher(apply),
  '/qbms/questionBankApplyRest/queryOwnQuestionBankApplyDetails': teacher((_, { db, account }) =>
    db.bankApplications.where(({ teacherId }) => teacherId === account.id).sort((a, b) => b.createTime - a.createTime),
  ),
};
