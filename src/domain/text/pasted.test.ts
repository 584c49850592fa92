/*
 * Checks that a web page's formula comes out once, as TeX between `\(` and `\)`. Hand-written
 * pages vary where the drawing stands; the others are drawn by KaTeX, so TeX goes to MathML and
 * back.
 */
import katex from 'katex';
import { pastedHtml } from './pasted';

const root = '<math xmlns="http://www.w3.org/1998/Math/MathML"><msqrt><mn>2</mn></msqrt></math>';

// In the last case `<math>` stands only in an attribute, so no MathML is found and the hidden
// drawing is kept.
test.each([
  [
    'after its drawing',
    `<mjx-math aria-hidden="true">√2</mjx-math><mjx-assistive-mml>${root}</mjx-assistive-mml>`,
    '\\(\\sqrt{2}\\)',
  ],
  [
    'before its drawing',
    `<span>${root}</span><img aria-hidden="true" src="https://host/a.svg">`,
    '<span>\\(\\sqrt{2}\\)</span>',
  ],
  ['not at all', '<span data-mathml="<math>"><nobr aria-hidden="true">√2</nobr></span>', '<span>√2</span>'],
])('a formula of a web page that has it as MathML %s comes once', (_, html, pasted) => {
  expect(pastedHtml(html)).toBe(pasted);
});

test.each([
  ['x=\\frac{-b\\pm\\sqrt{b^2-4ac}}{2a}', 'x=\\frac{−b±\\sqrt{b^{2}−4ac}}{2a}'],
  ['\\left(\\frac12\\right)^2', '{\\left(\\frac{1}{2}\\right)}^{2}'],
  ['\\begin{cases}x+y=1\\\\x-y=3\\end{cases}', '\\left\\{\\begin{array}{l}x+y=1\\\\x−y=3\\end{array}\\right.'],
  ['\\binom{n}{k}', '\\left({n\\atop k}\\right)'],
  ['|\\vec{a}|,\\sin x,50\\%', '|\\vec{a}|,\\mathrm{sin}\\,x,50\\%'],
])('the formula %s can be edited once it is pasted', (drawn, text) => {
  // Without the tags around it only the formula's text remains, still escaped, hence `&amp;` in
  // the expected value.
  const pasted = pastedHtml(katex.renderToString(drawn)).replace(/<.*?>/g, '');
  expect(pasted).toBe(`\\(${text}\\)`.replaceAll('&', '&amp;'));
});
