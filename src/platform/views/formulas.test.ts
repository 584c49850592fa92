/*
 * Checks the formula engine with the real `katex`: its fallback for a formula that it can't set,
 * and its choice of fonts for a given markup.
 */
import { loadFormulas } from './formulas';

test('a formula that can’t be set stands there as it was written', async () => {
  const { markup } = await loadFormulas();
  // Nesting this deep overflows the stack, an error that `throwOnError: false` doesn't catch, so
  // `markup` falls back to the escaped text.
  const deep = `a<b${'{'.repeat(20000)}`;
  expect(markup({ formula: deep, isBlock: false, source: '' })).toBe(deep.replace('<', '&lt;'));
});

// Each row holds a formula, then the faces expected in the order of the style.
test.each([
  ['x^2', 'Main normal 400', 'Math italic 400'],
  ['\\sum_{i=1}^9 2', 'Main normal 400', 'Math italic 400', 'Size1 normal 400'],
  ['\\angle\\mathbf{1}\\leqslant 2', 'AMS normal 400', 'Main normal 700', 'Main normal 400'],
])('the page of %s gets its own fonts alone', async (formula, ...fonts) => {
  const { markup, style } = await loadFormulas();
  const faces = style(markup({ formula, isBlock: false, source: '' })).match(/@font-face\{[^}]*\}/g)!;
  // Joins family, style and weight of a face, as in "Main normal 400".
  const nameOf = (face: string) =>
    ['family:KaTeX_', 'style:', 'weight:'].map((field) => face.split(`font-${field}`)[1]!.split(';')[0]).join(' ');
  expect(faces.map(nameOf)).toEqual(fonts);
});
