/*
 * Checks the rules that decide what can be done with a work: the keys that name it, the state of
 * its document, when it can be handed in, whether it can be adapted, and when its answers show.
 * The rules are plain functions of a work's fields, so each case spells out just the fields that
 * matter. Absent fields are cases of their own, as many of them are optional.
 */
import { showAnswer } from './answerVisibility';
import { canAdapt, documentState, kindOf, statesOf, submitRefusal, workKeys, type Work } from './work';

const work = { id: 'w', name: '勾股定理' };

// Without `isQbOrQbr` a work counts as the teacher's own and is named by its `id`. The absent
// `periodId` comes out as undefined, which toEqual ignores.
it.each([
  [
    { isQbOrQbr: 1, questionBankId: 'aid', periodId: 'p' },
    { isQbOrQbr: 1, qbId: 'aid', periodId: 'p' },
  ],
  [{ isQbOrQbr: 2 }, { isQbOrQbr: 2, qbId: 'w' }],
  [{}, { isQbOrQbr: 2, qbId: 'w' }],
])('names a recent work with %j as %j', (fields, keys) => {
  const item = { ...work, ...fields };
  expect(workKeys(item, kindOf(item))).toEqual(keys);
});

// The blank document outweighs state 3, even with a query after its address. State 3 without an
// address is no known state.
it.each([
  [1, 'https://school/a.docx', 'none'],
  [2, 'https://school/a.docx', 'unmade'],
  [3, 'https://school/vtnr/baseword/bank.docx', 'unmade'],
  [3, 'https://school/vtnr/baseword/bank.docx?Expires=1', 'unmade'],
  [3, 'https://school/a.docx', 'ready'],
  [3, '', undefined],
])('has a document with state %i at "%s": %s', (createStatus, wordUrl, state) => {
  expect(documentState({ ...work, createStatus, wordUrl })).toBe(state);
});

it('is handed in between its start and its deadline, and any time without them', () => {
  // Both ends belong to the span: 100 and 200 are accepted, 99 and 201 refused.
  const set = { ...work, qbrClassSet: { startTime: 100, finishTime: 200 } };
  expect([99, 100, 200, 201].map((now) => submitRefusal(set, now))).toEqual([
    '还没有到交作业的时间',
    undefined,
    undefined,
    '已超过截止时间不允许提交',
  ]);
  const wholeYear = { startTime: '2026-01-01', finishTime: '2026-12-31 23:59:59' } as object;
  const june = new Date(2026, 5, 1).getTime();
  // A finish time of 0 falls through `||` to Infinity; compared as it stands, it would make every
  // hand-in late.
  for (const qbrClassSet of [undefined, { startTime: 0, finishTime: 0 }, wholeYear])
    expect(submitRefusal({ qbrClassSet }, june)).toBeUndefined();
});

// An own work with `isCreate` 1 needs the basket or `isCard` 0. In the last row `isCreate` is
// absent, so `makeType` alone isn't enough.
test.each<[Partial<Work>, boolean]>([
  [{ isCreate: 0 }, true],
  [{ isCreate: 1, makeType: 1 }, true],
  [{ isCreate: 1, makeType: 2, isCard: 0 }, true],
  [{ isCreate: 1, makeType: 2, isCard: 1 }, false],
  [{ isCreate: 0, type: 0 }, false],
  [{ makeType: 1 }, false],
])('%j can be adapted: %s', (fields, isOffered) => {
  expect(canAdapt({ id: '1', name: '', ...fields })).toBe(isOffered);
});

test('states wrap around, and a missing one has not happened', () => {
  // 2 % 2 and 3 % 3 are both 0, the first title of each list.
  expect(statesOf({ commitStatus: 2, checkStatus: 3 })).toEqual({ commitStatus: 0, checkStatus: 0 });
  expect(statesOf({})).toEqual({ commitStatus: 1, checkStatus: 1 });
});

test('answers that wait for the marking, for a hand-in or for a time stay hidden until then', () => {
  // The states as the school sends them, and the last one as the cards reduce it.
  expect([1, 2, 3, 0].map((checkStatus) => showAnswer(4, checkStatus))).toEqual([false, false, true, true]);
  // The work is already marked here, so it is the missing hand-in alone that hides the answer.
  expect([1, 2, 0].map((commitStatus) => showAnswer(3, 3, undefined, commitStatus))).toEqual([false, true, true]);
  // A missing time or 0 keeps the answer hidden, unlike a missing deadline, which refuses nothing.
  // The minute either way leaves room for a slow run.
  const times = [undefined, 0, Date.now() + 60_000, Date.now() - 60_000];
  expect(times.map((answerTime) => showAnswer(2, 3, answerTime))).toEqual([false, false, false, true]);
});
