/*
 * Checks whether a kept draft still fits the stored questions, and how a picture is added to a
 * row.
 */
import { besideStored, withPicture } from './listDraft';
import { rowOf } from './questionRows';

const old = rowOf({ id: 'old', showQbtContent: '<p>旧题</p>' });
const typed = rowOf({ showQbtContent: '<p>新题</p>' });
const gone = { row: rowOf({ id: 'gone' }), index: 1 };
const draft = { rows: [old, typed], deleted: [gone], created: { keys: [] as number[], known: [], at: 0 } };

it('a draft holds until its work has got other questions, and deletes nothing twice', () => {
  expect(besideStored(draft, [{ id: 'old' }, { id: 'gone' }])).toEqual(draft);
  // "gone" is no longer stored, so its deletion is struck from the draft.
  expect(besideStored(draft, [{ id: 'old' }])).toEqual({ ...draft, deleted: [] });
  const stored = [{ id: 'old' }, { id: 'new' }];
  // "new" is neither in the draft nor explained by a save, so the draft is given up.
  expect(besideStored(draft, stored)).toBeUndefined();
  // Now a created row's key is noted with the ids known before, which accounts for one further
  // stored question.
  const saved = { ...draft, created: { keys: [typed.key], known: ['old'], at: 0 } };
  expect(besideStored(saved, stored)?.rows).toEqual(draft.rows);
});

it('a picture follows what was typed, in an editor that reads anew', () => {
  const row = withPicture(typed, false, 'data:x');
  expect(row.key).not.toBe(typed.key);
  expect(row.question).toMatchObject({
    showQbtContent: '<p>新题</p><img src="data:x">',
    topicContent: '<p>新题</p><img src="data:x">',
  });
  // `true` puts the picture into the answer and leaves the stem alone.
  expect(withPicture(old, true, 'data:x').question).toEqual({ ...old.question, answerContent: '<img src="data:x">' });
});
