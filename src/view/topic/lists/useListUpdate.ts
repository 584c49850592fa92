/*
 * Saves a list in a fixed order: answers checked, outstanding ids learned, deletions sent, then
 * the update. The `created` note in the list state links one save to the next: `sendUpdate` writes
 * down the keys of new rows and the ids known before them, and `learnIds` later uses both to tell
 * which stored questions are new.
 */
import { untilFollowed } from '@/api/core/askAgain';
import { codeOf, isRefusal } from '@/api/core/envelope';
import { sentLists } from '@/api/works/sentLists';
import { useDeleteWorkMutation, useStoredQuestionsMutation, useUpdateWorkMutation } from '@/api/works/workQuestions';
import type { EditedQuestion } from '@/domain/editing/editedQuestion';
import { keysOfNew } from '@/domain/editing/listDraft';
import { isHeading } from '@/domain/works/question';
import { Toast } from '@/popup/Toast';
import type { QuestionListState } from './useQuestionList';

/** Saves a list by deletions and an update; `oldList` are the work's questions that it doesn't show. */
export function useListUpdate(list: QuestionListState, qbId: string, oldList: EditedQuestion[] = []) {
  /** All that the list has had so far: of what was deleted, too, the school may tell for another moment. */
  function knownIds() {
    const { created, rows, deleted } = list.now();
    const questions = [...oldList, ...[...rows, ...deleted.map(({ row }) => row)].map(({ question }) => question)];
    return [...new Set([...created.known, ...questions.map(({ id }) => id)])];
  }

  /** An update doesn't answer with ids; without them the next would create its new questions again. */
  async function learnIds() {
    const { keys, at } = list.now().created;
    if (keys.length === 0) return;
    const known = new Set(knownIds());
    async function askForNew() {
      const stored = await useStoredQuestionsMutation.send({ questionRegroupId: qbId });
      return (stored?.detailList ?? []).filter((question) => !isHeading(question) && !known.has(question.id));
    }
    const found = await untilFollowed(askForNew, ({ length }) => length >= keys.length, at).finally(
      Toast.loading('正在处理'),
    );
    // Pairs by order: with a and b known and a, x, b, y stored, the first key gets x and the
    // second y.
    keys.forEach((key, place) => found[place] && list.identify(key, found[place]));
    list.noteCreated({ keys: [], known: [...known], at });
  }

  async function sendDeletions() {
    const entries = list.now().deleted.filter(({ row }) => row.question.id);
    if (entries.length === 0) return;
    try {
      await useDeleteWorkMutation.send(entries.map(({ row }) => ({ id: row.question.id! })));
      list.settleDeleted(entries, true);
    } catch (failure) {
      // A failure with a code puts the rows back in their places. Without one the entries stay on
      // the delete list, and the next save sends them again.
      if (codeOf(failure)) list.settleDeleted(entries, false);
      throw failure;
    }
  }

  async function sendUpdate(known: (string | undefined)[]) {
    const { rows, edits } = list.now();
    const questions = [...oldList, ...list.questions()];
    const keys = keysOfNew(rows);
    // Noted before sending, so the keys stay pending even if no reply comes. A refusal leaves the
    // time at 0; after another failure the questions may have been stored, so the time is set.
    const note = (at: number) => list.noteCreated({ keys, known, at });
    note(0);
    const sent = questions.map((one) => (one.id ? one : { ...one, questionBankId: qbId }));
    await useUpdateWorkMutation.send(sent).catch((failure: unknown) => {
      if (!isRefusal(failure)) note(Date.now());
      throw failure;
    });
    note(Date.now());
    sentLists.add({ qbId, questions, known });
    // `edits` was read before the request: if it was 4 then and typing made it 5, the list stays
    // unsaved.
    list.markSaved(edits);
  }

  async function save() {
    await list.checkAnswers();
    await learnIds();
    // Collected before the deletions, which take their entries, and with them the ids, off the
    // delete list.
    const known = knownIds();
    await sendDeletions();
    await sendUpdate(known);
  }
  return { save, learnIds };
}
