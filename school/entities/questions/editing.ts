import type { Numbering } from '@/domain/editing/numberingStyles';
import type { SignedInCall } from '../../calls/call';
import type { Work } from '../../records/works';
import { deleteRows, insertRow, replaceRows, storeRows, type SentRow } from '../../rules/questions/editing';
import { questionReply } from '../../rules/questions/questionReply';
import { rowsOf } from '../../rules/questions/rows';
import { readAgain } from '../../rules/readAgain';
import { documentLines } from '../../rules/recognition/documentLines';
import { recognise } from '../../rules/recognition/recognise';
import { ownWork } from '../../rules/works/access';
import { studentIdsOf } from '../../rules/works/audience';
import { ofList, teacher, type Endpoints } from '../endpoint';

/** A stored question names its work by itself, a new one by its `questionBankId`. */
const workOf = (call: SignedInCall, { id, questionBankId }: SentRow) =>
  ownWork(call, { qbId: id ? call.db.questions.get(id).workId : questionBankId });

/** Corrected keys and scores have marked anew what the students had answered, and another device of hers may mark on. */
const tellOfChange = ({ db, school, account, session }: SignedInCall, { id }: Work) =>
  readAgain(school, [account.id, ...studentIdsOf(db, db.publications.of(id))], 'questions', session);

function update(list: SentRow[], call: SignedInCall) {
  // The first may have been deleted on another device.
  const known = list.find(({ id }) => !id || call.db.questions.find(id)) ?? list[0];
  if (!known) return;
  const work = workOf(call, known);
  storeRows(call.school, work, list);
  tellOfChange(call, work);
}

function remove(list: SentRow[], call: SignedInCall) {
  // What is gone already needn't go again: the reply to the first try may have been lost.
  const rows = list.flatMap(({ id }) => call.db.questions.find(id) ?? []);
  for (const { id } of rows) workOf(call, { id });
  deleteRows(call.db, rows);
}

function add(sent: SentRow, call: SignedInCall) {
  const { id, topicId } = insertRow(call.school, workOf(call, sent), sent, sent.id);
  return { id, topicId };
}

/** Stores nothing: the questions may only be meant to lend their texts to a card. */
async function readDocument({ questionBankId, ...numbering }: Numbering & SentRow, call: SignedInCall) {
  ownWork(call, { questionBankId });
  const found = recognise(await documentLines(call.files[0]?.bytes), numbering);
  return { questionBankTopicDomains: found.map((item) => ({ ...item, topicId: call.db.newId() })) };
}

function storeDocument(sent: { questionBankId?: string; questionBankTopicDomains?: SentRow[] }, call: SignedInCall) {
  const { db, school } = call;
  const work = ownWork(call, { questionBankId: sent.questionBankId });
  replaceRows(school, work, sent.questionBankTopicDomains ?? []);
  tellOfChange(call, work);
  return { questionBankTopicDomains: rowsOf(db, work.id).map((row) => questionReply(db, row, { keys: true })) };
}

export const questionEditing: Endpoints = {
  '/qbms/qbtNeatenRest/updateAppQbts': teacher(ofList(update)),
  '/qbms/qbtNeatenRest/forceAddNeatenQbt': teacher(add),
  '/qbms/qbtNeatenRest/forceAddNeatenQbtV2': teacher(add),
  '/qbms/questionBankTopicRest/deleteQuestionBankTopics': teacher(ofList(remove)),
  '/qbms/questionBankTopicRest/uploadQuestionBankTopicsWord': teacher(readDocument),
  '/qbms/questionBankTopicRest/uploadQuestionBankTopicsWordToDb': teacher(storeDocument),
};
