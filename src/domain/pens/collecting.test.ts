import { afterPass, type CollectPass } from './collecting';

/** The pens of the first passes, when those named fail each time. */
function passes(all: string[], failing: string[], count: number) {
  let pass: CollectPass = { pens: all, all, failures: {} };
  return Array.from({ length: count }, () => {
    const { pens } = pass;
    pass = afterPass(pass, (mac) => !failing.includes(mac)).next;
    return pens.join('');
  });
}

test.each([
  ['nobody fails', [], ['ABC', 'ABC', 'ABC']],
  ['one pen always fails', ['B'], ['ABC', 'B', 'B', 'B', 'ABC', 'B']],
  ['all fail', ['A', 'B', 'C'], ['ABC', 'ABC', 'ABC']],
])('passes when %s', (_, failing, expected) => {
  expect(passes(['A', 'B', 'C'], failing, expected.length)).toEqual(expected);
});
