import { useMemo, useRef, useState } from 'react';
import type { Named } from '@/domain/account/user';
import { settled, type EditedQuestion } from '@/domain/editing/editedQuestion';
import { keysOfNew, type Created, type ListDraft } from '@/domain/editing/listDraft';
import {
  edited,
  hasLostAnswer,
  patched,
  questionAfter,
  rowOf,
  withoutAnswer,
  withoutRow,
  withRow,
  type QuestionRow,
} from '@/domain/editing/questionRows';
import { confirm } from '@/popup/confirm';

// prettier-ignore
const kinds = {
  SinglePhoto:   { renumbers: true,  scrollsTo: 'focus', newFields: { score: 1 } },
  WordList:      { renumbers: true,  scrollsTo: 'focus', newFields: {} },
  WordListMovie: { renumbers: true,  scrollsTo: 'none',  newFields: { id: '', topicId: '' } },
  WorkEditList:  { renumbers: true,  scrollsTo: 'top',   newFields: {} },
  MovieRecord:   { renumbers: false, scrollsTo: 'none',  newFields: {} },
} as const;

type ListKind = keyof typeof kinds;

interface ListState extends ListDraft {
  /** Counts the edits; `saved` is its count when the last successful save began. */
  edits: number;
  saved: number;
  /** The row to bring into view; a new object each time. */
  shown?: { index: number };
}

/** Owns the rows of a list of own questions. Those that it starts with are unsaved. */
export function useQuestionList(kind: ListKind, types: Named[], start: () => QuestionRow[] = () => []) {
  const [state, setState] = useState((): ListState => {
    const rows = start();
    return { rows, deleted: [], created: { keys: [], known: [], at: 0 }, edits: rows.length, saved: 0 };
  });
  // A save reads the list again between its requests.
  const latest = useRef(state);

  const actions = useMemo(() => {
    const { renumbers, scrollsTo, newFields } = kinds[kind];
    const now = () => latest.current;
    const set = (fields: Partial<ListState>) => setState((latest.current = { ...now(), ...fields }));
    const edit = (fields: Partial<ListState>) => set({ ...fields, edits: now().edits + 1 });
    const rearranged = (rows: QuestionRow[]) => ({ rows, ...(scrollsTo === 'top' && { shown: { index: 0 } }) });
    const indexOf = (key: number) => now().rows.findIndex((row) => row.key === key);
    const changed = (key: number, change: (row: QuestionRow) => QuestionRow) =>
      now().rows.map((row) => (row.key === key ? change(row) : row));
    return {
      now,
      /** Rows that the server has as they are, though it may not have named the new ones. */
      load: (rows: QuestionRow[], { known, at }: Omit<Created, 'keys'> = { known: [], at: 0 }) =>
        set({ ...rearranged(rows), created: { keys: keysOfNew(rows), known, at } }),
      replace: (rows: QuestionRow[]) => edit(rearranged(rows)),
      resume: ({ rows, ...draft }: ListDraft) => edit({ ...rearranged(rows), ...draft }),
      noteCreated: (created: Created) => set({ created }),
      markSaved: (saved: number) => set({ saved }),
      dropAnswers: (keys: number[]) =>
        set({ rows: now().rows.map((row) => (keys.includes(row.key) ? withoutAnswer(row) : row)) }),
      /** What the server calls a question, which may have been deleted here since. */
      identify(key: number, { id, topicId }: EditedQuestion) {
        const named = (row: QuestionRow) => (row.key === key ? patched(row, { id, topicId }) : row);
        set({ rows: now().rows.map(named), deleted: now().deleted.map((one) => ({ ...one, row: named(one.row) })) });
      },
      /** Takes entries off the delete list: they are gone, or else return to their places. */
      settleDeleted(entries: ListState['deleted'], areGone: boolean) {
        const rows = areGone
          ? now().rows
          : entries.reduceRight((all, { row, index }) => withRow(all, index, row, renumbers), now().rows);
        set({ rows, deleted: now().deleted.filter((one) => !entries.some(({ row }) => row.key === one.row.key)) });
      },
      rowActions: {
        editSingle: (key: number, fields: EditedQuestion) => edit({ rows: changed(key, (row) => edited(row, fields)) }),
        onFocus: (key: number) =>
          edit({
            rows: changed(key, (row) => ({ ...row, isNew: false })),
            ...(scrollsTo === 'focus' && { shown: { index: indexOf(key) } }),
          }),
        addSingle(key: number) {
          const { rows } = now();
          const index = indexOf(key);
          const added = rowOf({ ...questionAfter(rows[index]!.question), ...newFields }, true);
          edit(rearranged(withRow(rows, index + 1, added)));
        },
        deleteSingle(key: number) {
          const { rows, deleted } = now();
          const index = indexOf(key);
          const row = rows[index];
          if (row) edit({ ...rearranged(withoutRow(rows, index, renumbers)), deleted: [...deleted, { row, index }] });
        },
      },
    };
  }, [kind]);

  return {
    ...actions,
    types,
    rows: state.rows,
    shown: state.shown,
    isUnsaved: state.edits !== state.saved,
    /** Comes before every save, and ends it unless all answers that are gone are meant to be. */
    async checkAnswers() {
      const lost = actions.now().rows.filter((row) => hasLostAnswer(row, types));
      if (lost.length === 0) return;
      const numbers = lost.map(({ question }) => String(question.questionNumber).replace(/\.$/, '')).join('、');
      const title = `题目${numbers}的答案已被去掉，确定不设答案并保存吗？`;
      if (!(await confirm({ title }))) throw new Error('The answers are not to go');
      actions.dropAnswers(lost.map(({ key }) => key));
    },
    /** The list as it is to be sent now. */
    questions: () => actions.now().rows.map(({ question }) => settled(question, types)),
  };
}

export type QuestionListState = ReturnType<typeof useQuestionList>;
