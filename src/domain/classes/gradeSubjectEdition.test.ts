/*
 * Toggles one entry at a time in the same starting choice and compares the ids left in all three
 * lists.
 */
import { idsOf } from '@/domain/account/user';
import { toggleTaught, type GradeSubjectEdition } from './gradeSubjectEdition';

const entries = (...ids: string[]) => ids.map((id) => ({ id, name: id }));
const chosen: GradeSubjectEdition = { subjects: entries('s1'), grades: entries('g1'), editions: entries('e1') };

// The expected lists stand in the order subjects, grades, editions: a change empties those to its
// right and spares those to its left.
test.each([
  ['a further subject empties grades and editions', 'subjects', 's2', false, [['s1', 's2'], [], []]],
  ['so does one that is dropped', 'subjects', 's1', false, [[], [], []]],
  ['a further grade empties the editions', 'grades', 'g2', false, [['s1'], ['g1', 'g2'], []]],
  ['an edition changes nothing else', 'editions', 'e1', false, [['s1'], ['g1'], []]],
  ['of single entries the new one takes the place', 'grades', 'g2', true, [['s1'], ['g2'], []]],
] as const)('%s', (_, kind, id, isSingle, expected) => {
  const { subjects, grades, editions } = toggleTaught(chosen, kind, { id, name: id }, isSingle);
  expect([subjects, grades, editions].map(idsOf)).toEqual(expected);
});
