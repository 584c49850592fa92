/*
 * Pins the exact text that typed addresses and group numbers are turned into.
 */
import { penGroupOf, strInsert } from './pen';

test.each([
  ['ab12cd', 'AB:12:CD'],
  ['AA:BB:C', 'AA:BB:C'],
  ['AB-CD', 'AB:CD'],
  ['ABC:D', 'AB:C:D'],
  [' : ', ''],
])('%p typed for an address becomes %p', (typed, mac) => {
  expect(strInsert(typed)).toBe(mac);
});

test('a group is known without the leading zeros, but never by nothing', () => {
  // Zeros go only while another character follows, so eight zeros still leave one.
  expect(['00012345', '12000000', '00000000'].map(penGroupOf)).toEqual(['12345', '12000000', '0']);
});
