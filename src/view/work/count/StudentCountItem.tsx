/*
 * Turns a student, or the header texts, into the cells of one table line, with the missing states
 * picked out in the marking colour.
 */
import { countCells, countHeader, missingStates, type WorkStudent } from '@/domain/works/submissions';
import { colors } from '@/ui/colors';
import { CellText, TableLine } from '@/ui/tables/TableLine';

/** One row of the table; without a student, its header. */
export default function StudentCountItem({ index, item }: { index: number; item?: WorkStudent }) {
  const cells = (item ? countCells(item) : countHeader).map((text) =>
    missingStates.includes(text) ? (
      <CellText key={text} color={colors.marking}>
        {text}
      </CellText>
    ) : (
      text
    ),
  );
  // WorkCount gives the header index 0 and students 1 onwards, so the header and the second
  // student are shaded and the first student is not.
  return <TableLine cells={cells} isHead={!item} isShaded={index % 2 === 0} />;
}
