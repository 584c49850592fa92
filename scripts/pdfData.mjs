/**
 * Gathers what the PDF viewer needs beside its script, as texts that every bundler and web view can carry: the
 * character maps of Chinese documents whose fonts aren't embedded, and the decoders of scanned pages.
 *
 *   node scripts/pdfData.mjs
 */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const pathOf = (relative) => fileURLToPath(new URL(`../${relative}`, import.meta.url));

function gather(target, folder, wanted) {
  const names = readdirSync(pathOf(folder)).filter((name) => wanted.test(name));
  const texts = names.map((name) => [name, readFileSync(pathOf(`${folder}/${name}`)).toString('base64')]);
  writeFileSync(pathOf(target), JSON.stringify(Object.fromEntries(texts)));
}

gather('src/platform/pdf/pdfCharacters.json', 'node_modules/pdfjs-dist/cmaps', /GB.*\.bcmap$/);
gather('src/platform/pdf/pdfDecoders.json', 'node_modules/pdfjs-dist/wasm', /^(jbig2|openjpeg)\.wasm$/);
