/*
 * Tables of cases for the school and the child that a login takes without asking. Each row holds
 * the words for the test's title, the candidates, the remembered id and the expected choice, where
 * undefined means that the user has to be asked.
 */
import { chooseOrganId, chooseStudentId } from './loginChoice';

/**
 * Both ids are needed: default schools are filtered out by organId, while the remembered one is
 * matched by organDomain.id.
 */
const organ = (id: string) => ({ organId: id, organDomain: { id, name: id } });

// Defaults are dropped only while more than one school is left. With just the two, default1 goes
// first and default2 then stays as the only one.
test.each([
  ['the only one, also when it is a default school', ['default1'], undefined, 'default1'],
  ['the one beside a default school', ['default1', 'a'], 'default1', 'a'],
  ['the one beside both default schools', ['default1', 'a', 'default2'], undefined, 'a'],
  ['the second default school, with nothing but the two', ['default1', 'default2'], undefined, 'default2'],
  ['the one chosen last time', ['a', 'default1', 'b'], 'b', 'b'],
  ['none, when that one is gone', ['a', 'b'], 'c', undefined],
  ['none of several', ['a', 'b'], undefined, undefined],
])('a login takes %s', (_, ids, remembered, chosen) => {
  expect(chooseOrganId(ids.map(organ), ['default1', 'default2'], remembered)).toBe(chosen);
});

const child = (id: string, first?: boolean) => ({ id, name: id, first });

// An only child wins even over a different remembered id.
test.each([
  ['an only child', [child('a')], 'b', 'a'],
  ['the child chosen last time', [child('a', true), child('b')], 'b', 'b'],
  ['the last of the default children', [child('a', true), child('b', true), child('c')], undefined, 'b'],
  ['nobody of several', [child('a'), child('b')], undefined, undefined],
  ['nobody where there is none', [], 'a', undefined],
])('a login takes %s', (_, students, remembered, chosen) => {
  expect(chooseStudentId(students, remembered)).toBe(chosen);
});
