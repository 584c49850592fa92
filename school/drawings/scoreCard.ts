import { centred, pageWidth, type Sheet } from './sheet';

const margin = 160;
const top = 560;
const headHeight = 160;
const rowHeight = 380;

/** A group's sheet of an evaluation form: a row for each member, a column for each section. */
export function scoreCard(title: string, group: string, members: string[], sections: string[]): Sheet {
  const width = pageWidth - 2 * margin;
  const cell = width / (sections.length + 1);
  const lines = [0, ...[0, ...members].map((_, row) => headHeight + row * rowHeight)];
  const across = lines.map((y) => `M0 ${y}H${width}`);
  const down = Array.from({ length: sections.length + 2 }, (_, column) => `M${column * cell} 0V${lines.at(-1)}`);
  return {
    title,
    texts: [
      centred(title, pageWidth / 2, 300, 84, true),
      centred(group, pageWidth / 2, 440, 60),
      ...['姓名', ...sections].map((name, column) =>
        centred(name, margin + (column + 0.5) * cell, top + 100, 52, true),
      ),
      ...members.map((name, row) => centred(name, margin + cell / 2, top + headHeight + (row + 0.55) * rowHeight, 56)),
    ],
    paths: [{ path: [...across, ...down].join(''), x: margin, y: top }],
    pictures: [],
    boxes: [],
  };
}
