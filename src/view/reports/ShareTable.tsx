/*
 * Draws a button that, when pressed, turns a `ReportTable` into spreadsheet cells and passes them
 * to `exportFile`.
 */
import { cellText, isWrongCell, type ReportTable, type TableCell } from '@/domain/reports/tables';
import { exportFile, type Cell } from '@/service/files/XlsxExport';
import { FootButton } from '@/ui/buttons/FootButton';
import { shareWhite } from '@/ui/images';

const red = { bold: true, color: { argb: 'FFFF0000' } };

/**
 * Only a wrong cell becomes an object, to carry the red font, and its text is made a string; the
 * others stay the plain value of `cellText`.
 */
const written = (cell: TableCell): Cell =>
  isWrongCell(cell) ? { text: String(cellText(cell)), font: red } : cellText(cell);

/** Writes the table as a spreadsheet of that name, and offers to share it. */
export const ShareTable = ({ title = '分享', name, table }: { title?: string; name: string; table: ReportTable }) => (
  <FootButton
    title={title}
    icon={shareWhite}
    onPress={() =>
      void exportFile(
        name,
        table.header,
        table.rows.map((row) => row.map(written)),
      )
    }
  />
);
