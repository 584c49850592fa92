/*
 * Turns an answer card into a work with question rows and hands it out to classes. Sections are
 * first converted and checked, then the work is added, published and given its rows. The order
 * matters: a refused answer is noticed before anything is stored, and a refused publication takes
 * the new work away again.
 */
import type { CardSection } from '@/domain/cards/card';
import { escapeText } from '@/domain/text/html';
import { isObjective, isType, QbType } from '@/domain/works/questionTypes';
import { sectionNameParts } from '@/domain/works/sections';
import type { SignedInCall } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { PublishSettings } from '../../records/works';
import { isAllowedAnswer } from '../../rules/questions/allowedAnswer';
import { storeRows, type SentRow } from '../../rules/questions/editing';
import { isTemplateOfSchool } from '../../rules/works/access';
import { addWork } from '../../rules/works/addWork';
import { deleteWork } from '../../rules/works/deleteWork';
import { proposedName } from '../../rules/works/proposedName';
import { publish, type ClassSet } from '../../rules/works/publishing';
import { teacher, type Endpoints } from '../endpoint';

interface NewCard {
  gradeId: string;
  subjectId: string;
  ctchClassIds?: string[];
  qbrTitleDomains?: Partial<CardSection>[];
  questionRegroupDomain?: Partial<PublishSettings> & {
    name?: string;
    qrType?: number;
    superId?: string;
    isCardTemplate?: number;
  };
  qbrClassSets?: ClassSet[];
}

/**
 * Gives a heading row followed by a row for each question. The number and the text of the heading
 * are both taken from the section's name.
 */
function rowsOfSection({ name = '', qbTypeId, questionBankTopicDomains = [] }: Partial<CardSection>): SentRow[] {
  const { questionNumber, text } = sectionNameParts(name);
  const heading = { isTitle: 0, qbTypeId, questionNumber, topicContent: escapeText(text) };
  const questions = questionBankTopicDomains.map(({ qbTypeId, questionNumber, answerContent, optionCount, score }) => {
    // Number() evens out types sent as strings, so the answer check and the stored row work with
    // the same value.
    const topic = { qbTypeId: Number(qbTypeId), optionCount };
    // Seven options make any question one of letters, but "对" and "错" stay what they are.
    const isJudged =
      isType(qbTypeId, QbType.fiveOfSeven) && isAllowedAnswer({ ...topic, qbTypeId: QbType.judge }, answerContent);
    // Only objective questions have their answer checked here, and one already recognised as
    // judged is exempt, since its answer isn't among the letters.
    if (isObjective(qbTypeId) && !isJudged && !isAllowedAnswer(topic, answerContent))
      throw new Refusal(`第${questionNumber}题的答案不在选项中`);
    // The judged type is spread last to replace the one in topic: a fiveOfSeven question answered
    // "对" is stored as a judge question.
    return { ...topic, questionNumber, answerContent, score, ...(isJudged && { qbTypeId: QbType.judge }) };
  });
  // A heading without questions is dropped, so in addCard an empty list of rows means that the
  // card has no question at all.
  return questions.length > 0 ? [heading, ...questions] : [];
}

function addCard(card: NewCard, call: SignedInCall) {
  const { gradeId, subjectId, ctchClassIds = [], qbrTitleDomains = [], qbrClassSets = [] } = card;
  // Whatever isn't named here stays in settings and goes into the publication for each class.
  const { name, qrType = 1, superId, isCardTemplate, ...settings } = card.questionRegroupDomain ?? {};
  if (superId && !isTemplateOfSchool(call, call.db.works.get(superId))) throw forbidden();
  const rows = qbrTitleDomains.flatMap(rowsOfSection);
  if (rows.length === 0) throw new Refusal('请至少添加一道题目');
  const work = addWork(call, {
    name: name?.trim() || proposedName(call, { subjectId, gradeId }),
    gradeId,
    subjectId,
    qrType: Number(qrType),
    superId,
    isCard: 0,
    isCreate: 1,
    isCardTemplate: isCardTemplate === 0 ? 0 : 1,
  });
  // The shared settings come first so that they can't replace the class. isPublish comes from the
  // set of that class and is undefined if there is none.
  const setOf = (classId: string) => ({
    ...settings,
    classId,
    isPublish: qbrClassSets.find((set) => set.classId === classId)?.isPublish,
  });
  // publish needs the work to exist, so a failure can only be undone afterwards: the work is
  // deleted and the same error passed on. A template, isCardTemplate 0, isn't published.
  try {
    if (work.isCardTemplate !== 0) publish(call, work, ctchClassIds.map(setOf));
  } catch (refusal) {
    deleteWork(call.school, work);
    throw refusal;
  }
  // Comes after publishing, so the undo above has no rows from here to deal with.
  storeRows(call.school, work, rows);
  return { teacherQbrId: work.id };
}

export const cards: Endpoints = { '/qbms/qbRest/addClassStudentsCardReelV2s': teacher(addCard) };
