import { escapeText } from '@/domain/text/html';
import { figureSize, type Figure } from './figure';
import { widthOf } from './fonts';
import { ascent, headingLine, line, merged, moved, size, wrap, type Strip } from './lines';
import { paragraphsOf } from './paragraphs';
import { ruling, type Bitmap } from './sheet';
import { tableStrips } from './tableStrips';

export const indent = 60;
const tallestPicture = 1000;
/** Page pixels to one of a picture, which is made for a screen. */
const pictureScale = 3;

/** Two in a line where all are short enough. */
function choiceStrips(choices: string[], width: number): Strip[] {
  if (choices.some((choice) => widthOf(choice, size) > width / 2 - indent))
    return choices.flatMap((choice) => wrap(choice, width - indent)).map((text) => line([text, indent]));
  return choices.flatMap((choice, place) =>
    place % 2 ? [] : line([choice, indent], [choices[place + 1] ?? '', indent + width / 2]),
  );
}

const figureStrip = ({ path, labels }: Figure, x: number): Strip => ({
  height: figureSize.height + 20,
  paths: [{ path, x, y: 20 }],
  texts: labels.map(([left, top, text]) => ({ text, x: x + left, y: 20 + top, size })),
});

function bitmapStrip({ width, height, ...picture }: Bitmap, room: number): Strip {
  const scale = Math.min(pictureScale, (room - indent) / width, tallestPicture / height);
  const placed = { ...picture, x: indent, y: 10, width: width * scale, height: height * scale };
  return { height: Math.ceil(placed.height) + 20, pictures: [placed] };
}

/** `aside` stands beside the first strips, which become one with it. */
function beside(strips: Strip[], aside: Strip): Strip[] {
  const joined = [aside];
  const rest = [...strips];
  for (let y = 0; rest[0] && y < aside.height;) {
    const strip = rest.shift()!;
    joined.push(moved(strip, 0, y));
    y += strip.height;
  }
  return [merged(joined), ...rest];
}

const isChoice = (paragraph: unknown) => typeof paragraph === 'string' && /^[A-J][.．、]/.test(paragraph);

/** Text and pictures of `html` in a column, with `label` before the first word. */
export function contentStrips(label: string, html: string, columnWidth: number): Strip[] {
  const paragraphs = paragraphsOf(html);
  if (typeof paragraphs[0] === 'string' && !isChoice(paragraphs[0])) paragraphs[0] = label + paragraphs[0];
  else if (label) paragraphs.unshift(label);

  const hasRoomAside = columnWidth > 3 * figureSize.width;
  const aside = paragraphs.find((each): each is Figure => hasRoomAside && typeof each !== 'string' && 'path' in each);
  const width = columnWidth - (aside ? figureSize.width + 40 : 0);
  const strips = paragraphs.flatMap((paragraph, place): Strip | Strip[] => {
    if (typeof paragraph !== 'string') {
      if ('rows' in paragraph) return tableStrips(paragraph, width);
      if ('bytes' in paragraph) return bitmapStrip(paragraph, width);
      return paragraph === aside ? [] : figureStrip(paragraph, indent);
    }
    if (!isChoice(paragraph)) return wrap(paragraph, width).map((text) => line([text, 0]));
    if (isChoice(paragraphs[place - 1])) return [];
    const end = paragraphs.findIndex((each, later) => later > place && !isChoice(each));
    return choiceStrips(paragraphs.slice(place, end < 0 ? undefined : end) as string[], width);
  });
  return aside ? beside(strips, figureStrip(aside, columnWidth - figureSize.width)) : strips;
}

export function ruledLine(x: number, width: number): Strip {
  const y = ascent + 30;
  return { height: ruling, paths: [{ path: `M0 0H${width}`, x, y, isRule: true }], blanks: [{ x, y, width }] };
}

/** Ruled lines from `x` on beside the strips: at least `count`, and down to the strips' end. */
export function withLinesBeside(strips: Strip[], count: number, x: number, width: number): Strip[] {
  const rest = [...strips];
  const joined: Strip[] = [];
  // Four lines of text are about as high as three ruled ones.
  for (let left = count; rest.length > 0 || left > 0; left -= 3) {
    const lines = [0, 1, 2].map((place) => moved(ruledLine(x, width), 0, place * ruling));
    const aside = {
      height: 3 * ruling,
      paths: lines.flatMap(({ paths }) => paths),
      blanks: lines.flatMap(({ blanks }) => blanks),
    };
    const [first, ...others] = beside(rest, aside);
    joined.push(first!);
    rest.splice(0, rest.length, ...others);
  }
  return joined;
}

export const headingStrips = (label: string, html: string, width: number): Strip[] =>
  paragraphsOf(escapeText(label) + html).flatMap((paragraph) =>
    typeof paragraph === 'string' ? wrap(paragraph, width, 56).map((text) => headingLine([text, 0])) : [],
  );
