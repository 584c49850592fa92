/*
 * Lays out a table as texts and line paths on one sheet. Widths and heights are settled first,
 * from the names and the number of sections and members; grid and texts then use the same
 * measures, so they must change together.
 */
import { widthOf } from './fonts';
import { centred, pageWidth, type Sheet } from './sheet';

const margin = 160;
const top = 560;
const bottom = 3400;
const headHeight = 160;
const highestRow = 380;
const nameSize = 56;
const besideName = 40;

/** A group's sheet of an evaluation form: a row for each member, a column for each section. */
export function scoreCard(title: string, group: string, members: string[], sections: string[]): Sheet {
  const width = pageWidth - 2 * margin;
  const evenWidth = width / (sections.length + 1);
  const longestName = Math.max(...members.map((name) => widthOf(name, nameSize)));
  // The names get at least an even share of the width. Long ones may widen their column to a
  // third, and `sizeOf` shrinks what still doesn't fit.
  const nameWidth = Math.max(evenWidth, Math.min(width / 3, longestName + besideName));
  const sizeOf = (name: string) => Math.min(nameSize, (nameWidth - besideName) / widthOf(name, 1));
  const cell = (width - nameWidth) / (sections.length || 1);
  // Eight members share 2680, which gives rows of 335; seven would get 382 and are held at 380.
  const rowHeight = Math.min(highestRow, (bottom - top - headHeight) / members.length);

  // The extra 0 makes one line more than there are members: the first of these closes the head,
  // the last the table.
  const lines = [0, ...[0, ...members].map((_, row) => headHeight + row * rowHeight)];
  const across = lines.map((y) => `M0 ${y}H${width}`);
  const edges = [0, nameWidth, ...sections.map((_, column) => nameWidth + (column + 1) * cell)];
  const down = edges.map((x) => `M${x} 0V${lines.at(-1)}`);
  return {
    title,
    texts: [
      centred(title, pageWidth / 2, 300, 84, true),
      centred(group, pageWidth / 2, 440, 60),
      centred('姓名', margin + nameWidth / 2, top + 100, 52, true),
      ...sections.map((name, column) => centred(name, margin + nameWidth + (column + 0.5) * cell, top + 100, 52, true)),
      ...members.map((name, row) =>
        centred(name, margin + nameWidth / 2, top + headHeight + (row + 0.5) * rowHeight + 19, sizeOf(name)),
      ),
    ],
    paths: [{ path: [...across, ...down].join(''), x: margin, y: top }],
    pictures: [],
    boxes: [],
  };
}
