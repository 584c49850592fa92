import { widthOfAll } from './letters';
import { ascent, leading, line, merged, size, wrap, type Strip } from './lines';
import type { PrintedTable, TableCell } from './paragraphs';

const padding = 20;
const narrowest = 100;
/** Side lines reach into the next line's, or a screen would show gaps. */
const overlap = 2;

interface PlacedCell extends TableCell {
  column: number;
  /** It began in a row above. */
  goesOn?: boolean;
}

/** Each row with all that stands in it, also the cells that reach down into it. */
function placedRows({ rows }: PrintedTable): PlacedCell[][] {
  let reaching: PlacedCell[] = [];
  return rows.map((cells) => {
    const row = [...reaching];
    let column = 0;
    for (const cell of cells) {
      const inTheWay = () => reaching.find((other) => other.column <= column && column < other.column + other.across);
      for (let other = inTheWay(); other; other = inTheWay()) column = other.column + other.across;
      row.push({ ...cell, column });
      column += cell.across;
    }
    reaching = row
      .filter(({ down }) => down > 1)
      .map((cell) => ({ ...cell, lines: [], down: cell.down - 1, goesOn: true }));
    return row;
  });
}

/** As wide as their texts. Where that is too much, the widest columns share what the others leave. */
function columnEdges(rows: PlacedCell[][], room: number) {
  const cells = rows.flat();
  const count = Math.max(...cells.map(({ column, across }) => column + across));
  const needed = Array.from({ length: count }, (_, place) => {
    const texts = cells.flatMap(({ column, across, lines }) => (column === place && across === 1 ? lines : []));
    return Math.max(narrowest, ...texts.map((text) => widthOfAll(text, size) + 2 * padding));
  });
  let left = room;
  let share = 0;
  needed
    .toSorted((one, other) => one - other)
    .forEach((width, place) => {
      share = left / (count - place);
      left -= Math.min(width, share);
    });
  return needed.reduce((edges, width) => [...edges, edges.at(-1)! + Math.ceil(Math.min(width, share))], [0]);
}

/** A table with its lines, a strip for each line of text, so that a page may end after any of them. */
export function tableStrips(table: PrintedTable, room: number): Strip[] {
  const rows = placedRows(table);
  if (rows.length === 0) return [];
  const edges = columnEdges(rows, room);
  const strips = rows.flatMap((cells, row) => {
    const placed = cells.map(({ column, across, lines, goesOn }) => {
      const left = edges[column]!;
      const right = edges[column + across]!;
      return { left, right, goesOn, texts: lines.flatMap((text) => wrap(text, right - left - 2 * padding)) };
    });
    const count = Math.max(1, ...placed.map(({ texts }) => texts.length));
    return Array.from({ length: count }, (_, place): Strip => {
      const text = line(
        ...placed.map(
          ({ texts, left, right }) => [texts[place] ?? [], left + padding, right - left - padding] as const,
        ),
      );
      const { height } = text;
      const frame = placed.map(({ left, right, goesOn }) => {
        const top = goesOn || place > 0 ? `M${right} 0` : `H${right}`;
        return `M${left} ${height + overlap}V0${top}V${height + overlap}`;
      });
      if (row === rows.length - 1 && place === count - 1) frame.push(`M0 ${height}H${edges.at(-1)}`);
      return merged([text, { height, paths: [{ path: frame.join(''), x: 0, y: 0 }] }]);
    });
  });
  return [...strips, { height: leading - ascent }];
}
