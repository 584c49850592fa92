// Writes the style of the formula engine with the fonts that school mathematics needs into one file, since neither a
// phone's web view nor the bundler finds fonts by an address in a style sheet. Run it after updating katex.
import { readFileSync, writeFileSync } from 'node:fs';

const engine = new URL('../node_modules/katex/dist/', import.meta.url);
const fonts = /AMS|Main-(Regular|Bold|Italic)|Math-|Size\d/;

const style = readFileSync(new URL('katex.min.css', engine), 'utf8').replace(/@font-face\{[^}]*\}/g, (face) => {
  const file = /fonts\/[\w-]+\.woff2/.exec(face)[0];
  if (!fonts.test(file)) return '';
  const data = readFileSync(new URL(file, engine), 'base64');
  return face.replace(/src:[^;}]*(?:;|(?=\}))/, `src:url(data:font/woff2;base64,${data}) format("woff2");`);
});
writeFileSync(new URL('../src/platform/views/formulaStyle.json', import.meta.url), `${JSON.stringify({ style })}\n`);
