import { sum } from '@/domain/numbers';
import { ascent, leading, line, merged, moved, size, wrap, type Strip } from './lines';
import type { PrintedTable, TableCell } from './paragraphs';
import { widthOf } from './sheet';

const padding = 20;
const narrowest = 100;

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

/** As wide as their texts; where that is too much, those that need more than their share are cut. */
function columnEdges(rows: PlacedCell[][], room: number) {
  const cells = rows.flat();
  const count = Math.max(...cells.map(({ column, across }) => column + across));
  const needed = Array.from({ length: count }, (_, place) => {
    const texts = cells.flatMap(({ column, across, lines }) => (column === place && across === 1 ? lines : []));
    return Math.max(narrowest, ...texts.map((text) => widthOf(text, size) + 2 * padding));
  });
  const share = room / count;
  const isLong = (width: number) => width > share;
  const left = room - sum(needed.filter((width) => !isLong(width)));
  const scale = Math.min(1, left / sum(needed.filter(isLong)));
  return needed.reduce(
    (edges, width) => [...edges, edges.at(-1)! + Math.floor(isLong(width) ? width * scale : width)],
    [0],
  );
}

/** A table with its lines, a strip for each row. */
export function tableStrips(table: PrintedTable, room: number): Strip[] {
  const rows = placedRows(table);
  if (rows.length === 0) return [];
  const edges = columnEdges(rows, room);
  const strips = rows.map((cells, place): Strip => {
    const placed = cells.map(({ column, across, lines, goesOn }) => {
      const left = edges[column]!;
      const right = edges[column + across]!;
      const texts = lines.flatMap((text) => wrap(text, right - left - 2 * padding - size / 2));
      return {
        left,
        right,
        goesOn,
        texts: texts.map((text, down) => moved(line([text, left + padding]), 0, down * leading)),
      };
    });
    const height = Math.max(leading, ...placed.flatMap(({ texts }) => texts.map((text) => text.height)));
    const frame = placed.map(({ left, right, goesOn }) => {
      const top = goesOn ? `M${right} 0` : `H${right}`;
      return `M${left} ${height}V0${top}V${height}`;
    });
    if (place === rows.length - 1) frame.push(`M0 ${height}H${edges.at(-1)}`);
    return merged([{ height, paths: [{ path: frame.join(''), x: 0, y: 0 }] }, ...placed.flatMap(({ texts }) => texts)]);
  });
  return [...strips, { height: leading - ascent }];
}
