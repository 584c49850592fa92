// Writes the style of the formula engine with the fonts that school mathematics needs into one file, since neither a
// phone's web view nor the bundler finds fonts by an address in a style sheet. Run it after updating katex.
import { readFileSync, writeFileSync } from 'node:fs';

const engine = new URL('../node_modules/katex/dist/', import.meta.url);

/** The fonts, and by which classes the engine's markup asks for them: most formulas need but the first two. */
const users = {
  'Main-Regular': 'katex',
  'Math-Italic': 'mathnormal',
  'Main-Bold': 'mathbf|textbf',
  'Main-Italic': 'mathit|textit',
  'Main-BoldItalic': 'textbf textit',
  'Math-BoldItalic': 'boldsymbol',
  'AMS-Regular': 'amsrm|mathbb|textbb',
  'Size1-Regular': 'delimsizing size1|delim-size1|small-op',
  'Size2-Regular': 'delimsizing size2|large-op',
  'Size3-Regular': 'delimsizing size3',
  'Size4-Regular': 'delimsizing size4|delim-size4',
};

const fonts = [];
const rules = readFileSync(new URL('katex.min.css', engine), 'utf8').replace(/@font-face\{[^}]*\}/g, (face) => {
  const [file, name] = /fonts\/KaTeX_([\w-]+)\.woff2/.exec(face);
  if (!users[name]) return '';
  const data = readFileSync(new URL(file, engine), 'base64');
  const source = `src:url(data:font/woff2;base64,${data}) format("woff2");`;
  fonts.push({ users: users[name], face: face.replace(/src:[^;}]*(?:;|(?=\}))/, source) });
  return '';
});
const file = new URL('../src/platform/views/formulaStyle.json', import.meta.url);
writeFileSync(file, `${JSON.stringify({ rules, fonts })}\n`);
