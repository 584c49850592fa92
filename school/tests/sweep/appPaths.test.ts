/** @jest-environment node */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { endpoints } from '../../entities/endpoints';

const app = join(__dirname, '../../../src');

/** Of one of the school's services, or one of the few calls at its root, which are all about signing in. */
const path = /^\/?(zuul|osmdb|xqdb|qbms|xqpy|tesseract)\/[^/]+\/.|^\/\w*(Login|Code|Captcha)$/;

/** The texts of a source file, with its own constants filled in where a text is put together. */
function textsIn(source: string) {
  const constant = (name: string) => new RegExp(`const ${name} = '(.*)'`).exec(source)?.[1];
  return [...source.matchAll(/(['`])([\w/${}.:]+)(\?.*)?\1/g)].map(([, , text]) =>
    text!.replace(/\$\{(\w+)\}/g, (whole, name: string) => constant(name) ?? whole),
  );
}

it('answers every path that the app names, and no other', () => {
  const named = readdirSync(app, { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
    .flatMap((file) => textsIn(readFileSync(join(app, file), 'utf8')))
    .map((text) => text.split('/oew/api').at(-1)!)
    .filter((text) => path.test(text))
    .map((text) => text.replace(/^\/?/, '/'));
  expect([...new Set(named)].sort()).toEqual(Object.keys(endpoints).sort());
});
