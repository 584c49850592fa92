import { codeOf } from '@/api/core/envelope';
import { useDeleteWorkMutation, useStoredQuestionsMutation, useUpdateWorkMutation } from '@/api/works/workQuestions';
import type { EditedQuestion } from '@/domain/editing/editedQuestion';
import { isHeading } from '@/domain/works/question';
import type { QuestionListState } from './useQuestionList';

/** Saves a list by deletions and an update; `oldList` are the work's questions that it doesn't show. */
export function useListUpdate(list: QuestionListState, qbId: string, oldList: EditedQuestion[] = []) {
  /** An update doesn't answer with ids; without them the next would create its new questions again. */
  async function learnIds() {
    const { created, rows } = list.now();
    const { keys } = created;
    if (keys.length === 0) return;
    const known = new Set([...created.known, ...rows.map(({ question }) => question.id)]);
    const stored = await useStoredQuestionsMutation.send({ questionRegroupId: qbId });
    const fresh = (stored?.detailList ?? []).filter((question) => !isHeading(question) && !known.has(question.id));
    keys.forEach((key, place) => fresh[place] && list.identify(key, fresh[place]));
    list.noteCreated({ keys: [], known: [] });
  }

  async function sendDeletions() {
    const entries = list.now().deleted.filter(({ row }) => row.question.id);
    if (entries.length === 0) return;
    try {
      await useDeleteWorkMutation.send(entries.map(({ row }) => ({ id: row.question.id! })));
      list.settleDeleted(entries, true);
    } catch (failure) {
      if (codeOf(failure)) list.settleDeleted(entries, false);
      throw failure;
    }
  }

  async function sendUpdate() {
    const { rows, deleted, edits } = list.now();
    const questions = [...oldList, ...list.questions()];
    list.noteCreated({
      keys: rows.filter(({ question }) => !question.id).map(({ key }) => key),
      known: [...questions, ...deleted.map(({ row }) => row.question)].map(({ id }) => id),
    });
    await useUpdateWorkMutation.send(questions.map((one) => (one.id ? one : { ...one, questionBankId: qbId })));
    list.markSaved(edits);
  }

  async function save() {
    await list.checkAnswers();
    await learnIds();
    await sendDeletions();
    await sendUpdate();
  }
  return { save, learnIds };
}
