import { widthOf } from './fonts';
import { ascent, heightOf, moved, type Strip } from './lines';
import { centred, pageHeight, pageWidth, type PlacedText, type Sheet, type SheetBox } from './sheet';
import { contentStrips, headingStrips, indent, ruledLine, withLinesBeside } from './strips';

interface Content {
  html: string;
  /** Left for the answer. */
  lines?: number;
}

/** A heading, a stem that the following questions share, or a question. Only questions get boxes. */
export type PaperRow =
  | { is: 'heading'; number: string; html: string }
  | { is: 'stem'; html: string }
  | (Content & { is: 'question'; id: string; number: string; parts?: Content[] });

export interface Paper {
  title: string;
  /** Stands in the foot. */
  organ: string;
  /** Stands under the title, in place of the fields for class, name, number and score. */
  subtitle?: string;
  rows: PaperRow[];
  /** Its last three characters are the layout. Without it each question has just its own lines. */
  outFuseSet?: string;
}

const margin = 220;
const fullWidth = pageWidth - 2 * margin;
const top = 580 - ascent;
const foot = 3290;
const gutter = 100;
const notesHeight = 440;
const afterQuestion = 40;
const beforeHeading = 30;
const headingHeight = 100;
/** How far a box reaches beyond its text, left and right, and above. */
const boxPadding = 20;
const headroom = 10;
const fields = ['班级', '姓名', '学号', '得分'].map((name) => `${name}：${'_'.repeat(12)}`).join('  ');

function layoutOf(outFuseSet = '') {
  const [space, notes, columns] = outFuseSet.slice(3);
  const bottom = foot - (notes === '1' ? notesHeight : 0);
  const isBeside = space === '2';
  const columnCount = columns === '1' && !isBeside ? 2 : 1;
  return {
    isBeside,
    columnCount,
    hasNotes: notes === '1',
    width: (fullWidth - (columnCount - 1) * gutter) / columnCount,
    bottom,
    /** A picture leaves room for a heading. */
    height: bottom - top - headingHeight,
    linesFor: (lines = 0) => (space === '0' ? 0 : lines || (space ? 2 : 0)),
  };
}
type Layout = ReturnType<typeof layoutOf>;

/** Strips that stay in one column where they can. */
interface Block {
  strips: Strip[];
  /** Kept clear above it, unless it begins a column. */
  gap: number;
  box?: Pick<SheetBox, 'questionId' | 'part'>;
  /** From the column's left edge. */
  x?: number;
}

function withAnswerSpace(label: string, { html, lines }: Content, width: number, layout: Layout): Strip[] {
  const { isBeside, height } = layout;
  const count = layout.linesFor(lines);
  const half = (width - gutter) / 2;
  if (isBeside) return withLinesBeside(contentStrips(label, html, { width: half, height }), count, half + gutter, half);
  const space = Array.from({ length: count }, () => ruledLine(indent, width - indent));
  return [...contentStrips(label, html, { width, height: height - heightOf(space) }), ...space];
}

/** "7" and "7." are both printed as "7. ", "一" and "一、" as "一、". */
const labelOf = (number: string) => number.replace(/(?<=\w)\.?$/, '. ').replace(/(?<=\p{Script=Han}|\p{Nl})$/u, '、');

function blocksOf(row: PaperRow, layout: Layout): Block[] {
  const { width } = layout;
  if (row.is !== 'question')
    return row.is === 'heading'
      ? [{ strips: headingStrips(labelOf(row.number), row.html, width), gap: beforeHeading }]
      : [{ strips: [...contentStrips('', row.html, layout), { height: afterQuestion / 2 }], gap: 0 }];
  const label = labelOf(row.number);
  const end = { height: afterQuestion };
  if (!row.parts?.length)
    return [{ strips: [...withAnswerSpace(label, row, width, layout), end], gap: 0, box: { questionId: row.id } }];
  const parts = row.parts.map((content, part) => [
    ...withAnswerSpace(`（${part + 1}）`, content, width - indent, layout),
    end,
  ]);
  const room = {
    width: layout.isBeside ? (width - gutter) / 2 : width,
    height: layout.height - heightOf(parts.flat()),
  };
  const stem = contentStrips(label, row.html, room);
  return parts.map((strips, part) => {
    const box = { questionId: row.id, part };
    if (part > 0) return { strips, gap: 0, box, x: indent };
    // The first box holds the stem too.
    return { strips: [...stem, ...strips.map((strip) => moved(strip, indent, 0))], gap: 0, box };
  });
}

/** In the middle of the page, and smaller where it would be too wide. */
function fitted(text: string, y: number, largest: number, isBold?: boolean) {
  const size = Math.min(largest, Math.floor(fullWidth / widthOf(text, 1)));
  return centred(text, pageWidth / 2, y, size, isBold);
}

function emptySheet({ title, subtitle = fields }: Paper, { hasNotes, columnCount, bottom }: Layout): Sheet {
  const texts: PlacedText[] = [fitted(title, 300, 84, true), fitted(subtitle, 410, 50)];
  const paths = [{ path: `M0 0H${fullWidth}`, x: margin, y: 460, isRule: true }];
  if (columnCount > 1) paths.push({ path: `M0 0V${bottom - top}`, x: pageWidth / 2, y: top, isRule: true });
  if (hasNotes) {
    paths.push({ path: `M0 0H${fullWidth}V${notesHeight - 50}H0Z`, x: margin, y: bottom + 30, isRule: true });
    texts.push({ text: '笔记', x: margin + 30, y: bottom + 100, size: 44 });
  }
  return { title, texts, paths, pictures: [], boxes: [] };
}

/** Sets questions on as many pages as they need. Only a question higher than a page is torn; it has a box on each. */
export function setPages(paper: Paper): Sheet[] {
  const layout = layoutOf(paper.outFuseSet);
  const { bottom, columnCount, width } = layout;
  const sheets = [emptySheet(paper, layout)];
  let column = 0;
  let y = top;

  function nextColumn() {
    column = (column + 1) % columnCount;
    y = top;
    if (column === 0) sheets.push(emptySheet(paper, layout));
  }

  function put({ strips, gap, box: owner, x = 0 }: Block) {
    let box: SheetBox | undefined;
    if (y > top) y += gap;
    for (const strip of strips) {
      const isEmpty = !strip.texts?.length && !strip.paths?.length && !strip.pictures?.length;
      if (y + strip.height > bottom && !isEmpty) {
        nextColumn();
        box = undefined;
      }
      const sheet = sheets.at(-1)!;
      const left = margin + column * (width + gutter) + x;
      const { texts, paths, pictures, blanks } = moved(strip, left, y);
      sheet.texts.push(...texts.filter(({ text }) => text));
      sheet.paths.push(...paths);
      sheet.pictures.push(...pictures);
      if (owner && !box) {
        box = {
          ...owner,
          x: left - boxPadding,
          y: y - headroom,
          width: width - x + 2 * boxPadding,
          height: headroom,
          blanks: [],
        };
        sheet.boxes.push(box);
      }
      y += strip.height;
      if (!box) continue;
      // Half of the room after a question parts its box from the next.
      box.height += isEmpty ? strip.height / 2 : strip.height;
      box.blanks.push(...blanks);
    }
  }

  const rows = paper.rows.map((row) => ({ is: row.is, blocks: blocksOf(row, layout) }));
  const heightOfRows = (from: number, end: number) =>
    rows
      .slice(from, end)
      .flatMap(({ blocks }) => blocks)
      .reduce((sum, { strips, gap }) => sum + gap + heightOf(strips), -afterQuestion);
  const next = (is: PaperRow['is'], from: number) => {
    const place = rows.findIndex((row, later) => later >= from && row.is === is);
    return place < 0 ? rows.length : place;
  };

  rows.forEach(({ is, blocks }, place) => {
    const isFarDown = y > (top + bottom) / 2;
    const isTorn = (height: number) => y + height > bottom;
    const isWholeInNext = (height: number) => isTorn(height) && top + height <= bottom;
    // A heading stays with its first question, and what would be torn is not begun far down.
    const withQuestion = heightOfRows(place, next('question', place) + 1);
    const isSectionTorn = is === 'heading' && isWholeInNext(heightOfRows(place, next('heading', place + 1)));
    if (isWholeInNext(withQuestion) || (isFarDown && (isTorn(withQuestion) || isSectionTorn))) nextColumn();
    blocks.forEach(put);
  });

  sheets.forEach(({ texts }, place) =>
    texts.push(fitted(`${paper.organ}  第${place + 1}页  共${sheets.length}页`, pageHeight - 140, 40)),
  );
  return sheets;
}
