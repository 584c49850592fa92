/*
 * Turns a character into pen strokes and a width, with y = 0 as the line it stands on. `make` asks
 * the brush stroke data first, then the plotter font with its added signs, and at last the font
 * again for the character without its marks. `glyphOf` keeps the result, so files are searched
 * just once for a character.
 */
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

type Point = [x: number, y: number];

/** The strokes of a character as high as 1, from the left end of the line that it stands on; y counts downwards. */
interface Glyph {
  strokes: Point[][];
  width: number;
}

const read = (file: string): unknown => JSON.parse(readFileSync(file, 'utf8'));

/** Along the middles of the brush strokes, which are given in a field of 1024 with y upwards. */
function chinese(character: string): Glyph | undefined {
  if (!/\p{Script=Han}/u.test(character)) return undefined;
  const file = join(dirname(require.resolve('hanzi-writer-data/package.json')), `${character}.json`);
  if (!existsSync(file)) return undefined;
  const { medians } = read(file) as { medians: Point[][] };
  return { strokes: medians.map((stroke) => stroke.map(([x, y]) => [x / 1024, -y / 1024])), width: 1 };
}

/** A path of the plotter font, which stands on y = 22, and half its width. */
interface Plotted {
  d: string;
  o: number;
}

/** Signs that the font lacks. */
const signs: Record<string, Plotted> = {
  ' ': { d: '', o: 5 },
  '×': { d: 'M4,7 L16,19 M16,7 L4,19', o: 10 },
  '÷': { d: 'M3,13 L19,13 M11,6 L11,7 M11,19 L11,20', o: 11 },
  '±': { d: 'M11,4 L11,17 M3,10 L19,10 M3,21 L19,21', o: 11 },
  '√': { d: 'M1,14 L4,12 8,22 14,-3 32,-3', o: 7 },
  '≤': { d: 'M18,3 L4,10 18,16 M4,16 L18,22', o: 11 },
  '≥': { d: 'M4,3 L18,10 4,16 M18,16 L4,22', o: 11 },
  '°': { d: 'M5,1 L2,3 3,6 7,6 8,3 5,1', o: 5 },
  '△': { d: 'M11,3 L2,22 20,22 11,3', o: 11 },
  '∠': { d: 'M16,5 L2,22 20,22', o: 11 },
  π: { d: 'M2,9 L19,8 M8,9 L6,22 M14,9 L14,21 17,22', o: 10 },
  '。': { d: 'M6,17 L3,19 4,22 8,22 9,19 6,17', o: 9 },
  '、': { d: 'M4,18 L8,23', o: 8 },
};

let font: Plotted[] | undefined;

function plotted(character: string): Glyph | undefined {
  font ??= (read(require.resolve('hersheytext/hersheytext.min.json')) as { futural: { chars: Plotted[] } }).futural
    .chars;
  // The font's list begins with "!", code 33, so "A", code 65, is entry 32. NFKC first turns a
  // full-width "Ａ" into that "A". A space would be entry -1, which is why `signs` is asked before.
  const shape = signs[character] ?? font[character.normalize('NFKC').replace(/[“”]/, '"').charCodeAt(0) - 33];
  if (!shape) return undefined;
  // 30 units of the font make a height of 1: y = 7 becomes (7 - 22) / 30 = -0.5.
  const unit = 1 / 30;
  const strokes = shape.d.split('M').slice(1);
  return {
    strokes: strokes.map((stroke) =>
      [...stroke.matchAll(/(-?\d+),(-?\d+)/g)].map(([, x, y]) => [Number(x) * unit, (Number(y) - 22) * unit]),
    ),
    width: 2 * shape.o * unit * (character > '\u3000' ? 1.3 : 0.92),
  };
}

const smaller = ({ strokes, width }: Glyph, rise: number): Glyph => ({
  strokes: strokes.map((stroke) => stroke.map(([x, y]) => [x * 0.55, y * 0.55 - rise])),
  width: width * 0.55,
});

function make(character: string): Glyph {
  const [plain = '', ...marks] = character.normalize('NFKD').replace('−', '-');
  const glyph = chinese(character) ?? plotted(marks.length > 0 ? plain : character) ?? plotted(plain);
  // An unknown character leaves a gap, so that its neighbours keep apart.
  if (!glyph) return { strokes: [], width: 0.5 };
  // Upwards is negative, so a rise of 0.45 takes y = -0.5 to -0.725, and one of -0.1 lowers it to
  // -0.175.
  if (/[²³¹⁰-⁻]/.test(character)) return smaller(glyph, 0.45);
  return /[₀-₉]/.test(character) ? smaller(glyph, -0.1) : glyph;
}

const made = new Map<string, Glyph>();

export function glyphOf(character: string): Glyph {
  // Later calls get the same object, so callers must not change its strokes.
  if (!made.has(character)) made.set(character, make(character));
  return made.get(character)!;
}
