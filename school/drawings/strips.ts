import { escapeText } from '@/domain/text/html';
import { figureSize, type Figure } from './figure';
import { lettersOf, plain, widthOfAll, type Letter } from './letters';
import { ascent, headingLine, line, merged, moved, size, wrap, type Strip } from './lines';
import { paragraphsOf, type Paragraph } from './paragraphs';
import { ruling, type Bitmap } from './sheet';
import { tableStrips } from './tableStrips';

export const indent = 60;

/** What a question's content may take of a page. */
export interface Room {
  width: number;
  height: number;
}

/** Of a picture in a text. A question that is nothing but pictures gets the room that its page has. */
const usualHeight = 1000;

/** Page pixels to one of a picture, which is made for a screen. */
const pictureScale = 3;

/** Two in a line where all are short enough. */
function choiceStrips(choices: Letter[][], width: number): Strip[] {
  if (choices.some((choice) => widthOfAll(choice, size) > width / 2 - indent))
    return choices
      .flatMap((choice) => wrap(choice, width - indent))
      .map((text) => line([text, indent, width - indent]));
  return choices.flatMap((choice, place) =>
    place % 2 ? [] : line([choice, indent], [choices[place + 1] ?? [], indent + width / 2]),
  );
}

const figureStrip = ({ path, labels }: Figure, x: number): Strip => ({
  height: figureSize.height + 20,
  paths: [{ path, x, y: 20 }],
  texts: labels.map(([left, top, text]) => ({ text, x: x + left, y: 20 + top, size })),
});

/** With the number of a question that is a picture. */
function bitmapStrip(number: Letter[], { width, height, ...picture }: Bitmap, room: Room): Strip {
  const x = Math.max(indent, widthOfAll(number, size));
  const scale = Math.min(pictureScale, (room.width - x) / width, (room.height - 20) / height);
  const placed = { ...picture, x, y: 10, width: width * scale, height: height * scale };
  const strip = { height: Math.ceil(placed.height) + 20, pictures: [placed] };
  return number.length > 0 ? merged([line([number, 0]), strip]) : strip;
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

const isChoice = (paragraph?: Paragraph) => Array.isArray(paragraph) && /^[A-J][.．、]/.test(plain(paragraph));

/** Text and pictures of `html` in a column, with `label` before the first word. */
export function contentStrips(label: string, html: string, room: Room): Strip[] {
  const paragraphs = paragraphsOf(html);
  const number = lettersOf(label);
  const [first] = paragraphs;
  if (Array.isArray(first) && !isChoice(first)) paragraphs[0] = [...number, ...first];
  else if (label && !(first && 'bytes' in first)) paragraphs.unshift(number);

  const hasRoomAside = room.width > 3 * figureSize.width;
  const aside = paragraphs.find((each): each is Figure => hasRoomAside && 'path' in each);
  const width = room.width - (aside ? figureSize.width + 40 : 0);
  const isPhotographed = paragraphs.every((each) => 'bytes' in each);
  const height = isPhotographed ? Math.max(usualHeight, room.height) : usualHeight;
  const strips = paragraphs.flatMap((paragraph, place): Strip | Strip[] => {
    if ('bytes' in paragraph) return bitmapStrip(place === 0 ? number : [], paragraph, { width, height });
    if ('rows' in paragraph) return tableStrips(paragraph, width);
    if ('path' in paragraph) return paragraph === aside ? [] : figureStrip(paragraph, indent);
    if (!isChoice(paragraph)) return wrap(paragraph, width).map((text) => line([text, 0, width]));
    if (isChoice(paragraphs[place - 1])) return [];
    const end = paragraphs.findIndex((each, later) => later > place && !isChoice(each));
    return choiceStrips(paragraphs.slice(place, end < 0 ? undefined : end) as Letter[][], width);
  });
  return aside ? beside(strips, figureStrip(aside, room.width - figureSize.width)) : strips;
}

export function ruledLine(x: number, width: number): Strip {
  const y = ascent + 30;
  return { height: ruling, paths: [{ path: `M0 0H${width}`, x, y, isRule: true }], blanks: [{ x, y, width }] };
}

/** Ruled lines from `x` on beside the strips: at least `count`, and down to the strips' end. */
export function withLinesBeside(strips: Strip[], count: number, x: number, width: number): Strip[] {
  let rest = strips;
  const joined: Strip[] = [];
  for (let left = count; rest.length > 0 || left > 0;) {
    // Four lines of text are about as high as three ruled ones; a picture may be higher.
    const lines = Math.max(3, Math.floor((rest[0]?.height ?? 0) / ruling));
    const ruled = Array.from({ length: lines }, (_, place) => moved(ruledLine(x, width), 0, place * ruling));
    const [first, ...others] = beside(rest, merged(ruled));
    joined.push(first!);
    rest = others;
    left -= lines;
  }
  return joined;
}

export const headingStrips = (label: string, html: string, width: number): Strip[] =>
  paragraphsOf(`<b>${escapeText(label)}${html}</b>`).flatMap((paragraph) =>
    Array.isArray(paragraph) ? wrap(paragraph, width, 56).map((text) => headingLine([text, 0, width])) : [],
  );
