import { readFileSync } from 'node:fs';

/** Prints all that isn't Chinese. A document carries along what it needs of it. */
export const latinFont = readFileSync(require.resolve('dejavu-fonts-ttf/ttf/DejaVuSansCondensed.ttf'));

/**
 * How wide each of its characters is, in parts of its size. Pages are set when the school starts, which the library
 * that draws the font would slow down; so this is read from the file's own tables.
 */
export const latinWidths = new Map<string, number>();

const long = (place: number) => latinFont.readUInt32BE(place);
const short = (place: number) => latinFont.readUInt16BE(place);
const table = (name: string) => long(latinFont.indexOf(name) + 8);

const unitsPerEm = short(table('head') + 18);
const metrics = table('hmtx');
const maps = table('cmap');
/** The last map has all characters, in groups that follow each other as their shapes do. */
const groups = maps + long(maps + 8 * short(maps + 2)) + 16;
const groupCount = long(groups - 4);

for (let group = groups; group < groups + 12 * groupCount; group += 12) {
  const first = long(group);
  const last = long(group + 4);
  const firstShape = long(group + 8);
  for (let code = first; code <= last; code++)
    latinWidths.set(String.fromCodePoint(code), short(metrics + 4 * (firstShape + code - first)) / unitsPerEm);
}
