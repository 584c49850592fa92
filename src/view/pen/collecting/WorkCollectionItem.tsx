/*
 * Draws the table in which homework is collected, headings and student rows, on the same
 * `TableLine`. A row's `status` decides both what its last cell shows and whether it can be
 * pressed; the press is passed up and nothing is kept here.
 */
import { StyleSheet, View } from 'react-native';
import { pairingCodeOf } from '@/domain/pens/pen';
import { handlerShowStudentName, handlerShowStudentNumb } from '@/domain/text/text';
import { StatusType, type CollectRow } from '@/store/slices/workCollect';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { LoadingImage } from '@/ui/pictures/LoadingImage';
import { CheckMark } from '@/ui/rows/CheckMark';
import { CellText, TableLine } from '@/ui/tables/TableLine';

/**
 * The list in `WorkCollect` computes its offsets from this, so the rows must really be this high
 * or scrolling to a row misses it.
 */
export const collectionRowHeight = 48;

/**
 * Only states that are told in words; the others are handled one by one in `Status`.
 */
const words: Partial<Record<StatusType, [text: string, color: string]>> = {
  [StatusType.unSearch]: ['未连接', colors.hint],
  [StatusType.submited]: ['已交', colors.primary],
  [StatusType.failure]: ['失败', colors.danger],
};

function Status({ status }: { status: StatusType }) {
  // The empty array keeps the destructuring from failing for a state without words.
  const [text, color] = words[status] ?? [];
  if (text) return <CellText color={color}>{text}</CellText>;
  if (status === StatusType.loading) return <LoadingImage size={20} tintColor={colors.primary} />;
  if (status === StatusType.unBind) return null;
  // What is left can be chosen: ticked for `select`, and an empty mark for `nomal`.
  return <CheckMark checked={status === StatusType.select} />;
}

interface WorkCollectionItemProps {
  item: CollectRow;
  index: number;
  onPress: (item: CollectRow) => void;
}

/** A student of the class, and how far their homework is. */
export function WorkCollectionItem({ item, index, onPress }: WorkCollectionItemProps) {
  const { studentNum, userOrStudentName, mac, bind, status } = item;
  // A row that is loading, submitted or failed can't be toggled, nor can one whose pen is missing.
  const canChoose = status === StatusType.nomal || status === StatusType.select;
  const cells = [
    handlerShowStudentNumb(studentNum),
    handlerShowStudentName(userOrStudentName),
    bind && mac ? pairingCodeOf(mac) : '未绑定',
    <Status key="status" status={status} />,
  ];
  return (
    <TouchableWithoutFeedback
      disabled={!canChoose}
      wait={0}
      onPress={() => onPress(item)}
      accessibilityState={{ selected: status === StatusType.select }}
    >
      <View>
        <TableLine cells={cells} isShaded={index % 2 === 1} style={styles.row} />
      </View>
    </TouchableWithoutFeedback>
  );
}

/** The headings of the rows. */
export const WorkCollectionTitle = () => (
  <TableLine cells={['学号', '姓名', '配对码', '']} isHead isShaded style={styles.row} />
);

const styles = StyleSheet.create({ row: { height: collectionRowHeight } });
