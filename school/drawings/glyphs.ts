import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { signs, type Plotted } from './signs';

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

let font: Plotted[] | undefined;

function plotted(character: string): Glyph | undefined {
  font ??= (read(require.resolve('hersheytext/hersheytext.min.json')) as { futural: { chars: Plotted[] } }).futural
    .chars;
  const shape = signs[character] ?? font[character.normalize('NFKC').replace(/[“”]/, '"').charCodeAt(0) - 33];
  if (!shape) return undefined;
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
  const isWhole = character in signs || marks.length === 0;
  const glyph = chinese(character) ?? plotted(isWhole ? character : plain) ?? plotted(plain);
  if (!glyph) return { strokes: [], width: 0.5 };
  if (/[²³¹⁰-⁻]/.test(character)) return smaller(glyph, 0.45);
  return /[₀-₉]/.test(character) ? smaller(glyph, -0.1) : glyph;
}

const made = new Map<string, Glyph>();

export function glyphOf(character: string): Glyph {
  if (!made.has(character)) made.set(character, make(character));
  return made.get(character)!;
}
