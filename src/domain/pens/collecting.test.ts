/*
 * Runs the pass functions over three made-up pens, feeding each result into the next call, and
 * compares which pens are tried in each pass.
 */
import { afterPass, passWith, type CollectPass } from './collecting';

/** The pens of the first passes, when those named are never done; `slow` ones hand something in each time. */
function passes(all: string[], failing: string[], count: number, slow: string[] = []) {
  let pass: CollectPass = { pens: all, all, failures: {} };
  return Array.from({ length: count }, () => {
    const { pens } = pass;
    const isDone = (mac: string) => !failing.includes(mac);
    pass = afterPass(pass, isDone, (mac) => slow.includes(mac)).next;
    return pens.join('');
  });
}

// In the second row B fails in the full pass and in three passes alone; the fourth failure exceeds
// the limit of 3, so all are tried again and its count starts afresh. With progress its count
// stays 0.
test.each([
  ['nobody fails', [], ['ABC', 'ABC', 'ABC']],
  ['one pen always fails', ['B'], ['ABC', 'B', 'B', 'B', 'ABC', 'B']],
  ['all fail', ['A', 'B', 'C'], ['ABC', 'ABC', 'ABC']],
  ['one pen only needs more time', ['B'], ['ABC', 'B', 'B', 'B', 'B', 'B'], ['B']],
])('passes when %s', (_, failing, expected, slow = []) => {
  expect(passes(['A', 'B', 'C'], failing, expected.length, slow)).toEqual(expected);
});

test('a pen that has left the class is no longer collected', () => {
  const pass: CollectPass = { pens: ['B'], all: ['A', 'B'], failures: { B: 1 } };
  expect(passWith(new Set(['B', undefined]), pass)).toEqual({ ...pass, all: ['B'] });
  expect(passWith(new Set(['A']), pass)).toEqual({ ...pass, pens: ['A'], all: ['A'] });
  expect(passWith(new Set(['C']), pass)).toBeUndefined();
});
