/*
 * Draws one row of the student table: number and name with a button to correct them, the pen
 * columns if wanted, and the account with a button to copy it. The table's header takes its widths
 * from `studentColumns` too, so the cells line up only while both pass the same table width and
 * pen flag. Corrections go through the class manager, while a long press is left to the caller.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { ClassStudent } from '@/domain/classes/classStudent';
import { handlerShowStudentNumb } from '@/domain/text/text';
import { copyToClipboard } from '@/popup/copyToClipboard';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { TextButton } from '@/ui/buttons/TextButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { copy } from '@/ui/images';
import { studentColumns, studentRowHeight } from './studentColumns';
import { useClassManager } from './useClassManager';

interface ClassManagerStudentItemProps {
  /** Of the table without the columns about pens. */
  itemWidth: number;
  item: ClassStudent;
  /** Rows are shaded by turns. */
  index: number;
  classId: string;
  /** The state of the student's pen, and the end of its address. */
  bind2?: string;
  bind3?: string;
  /**
   * Switches both pen cells on or off together and takes part in the widths of the columns.
   */
  showBind?: boolean;
  /**
   * In the class table this asks whether the student is to be removed.
   */
  onLongPress: () => void;
}

/** Names up to this length go below the number rather than break; longer ones begin beside it. */
const longestWhole = 4;

/** A student in the table of a class. */
export function ClassManagerStudentItem({
  itemWidth,
  item,
  index,
  classId,
  bind2,
  bind3,
  showBind = false,
  onLongPress,
}: ClassManagerStudentItemProps) {
  // A student without an account name gets an empty text in the last column.
  const { id, name, studentNum, username = '' } = item;
  const { modifyStudentInfo } = useClassManager();
  const width = studentColumns(itemWidth, showBind);
  // The space at the end keeps number and name apart, whether they share one text or stand as two
  // in the wrapping label. A name of four characters makes two texts, so it can move below as a
  // whole; one of five is joined to the number and breaks wherever the line ends.
  const number = `${handlerShowStudentNumb(studentNum)} `;
  // Passes on `studentNum` as it is stored, not the `number` made for display above.
  const modify = () => modifyStudentInfo({ classId, studentId: id, studentName: name, studentNum });
  return (
    <TouchableWithoutFeedback onLongPress={onLongPress}>
      <View style={[styles.row, index % 2 === 1 && styles.shaded]}>
        <View style={[styles.cell, { width: width.name }]}>
          <View style={styles.label}>
            {(name.length > longestWhole ? [number + name] : [number, name]).map((text) => (
              <Text key={text} numberOfLines={3} style={styles.name}>
                {text}
              </Text>
            ))}
          </View>
          <TextButton title="修改" accessibilityLabel={`修改${name}`} onPress={modify} style={styles.button} />
        </View>
        {showBind && <Text style={[styles.pen, { width: width.pen }]}>{bind2}</Text>}
        {showBind && <Text style={[styles.pen, { width: width.pen }]}>{bind3}</Text>}
        <View style={[styles.cell, { width: width.account }]}>
          <Text numberOfLines={1} style={styles.account}>
            {username}
          </Text>
          <ButtonImage
            source={copy}
            accessibilityLabel={`复制${name}的账号`}
            style={styles.copy}
            containerStyle={styles.button}
            onPress={() => copyToClipboard(`账号：${username}`)}
          />
        </View>
      </View>
    </TouchableWithoutFeedback>
  );
}

/**
 * Rows have a least height rather than a fixed one, so a text of up to three lines can make its
 * row taller. Cells and buttons stretch along with it, which leaves them pressable over the full
 * height of the row.
 */
const styles = StyleSheet.create({
  row: { minHeight: studentRowHeight, flexDirection: 'row', alignItems: 'center', backgroundColor: colors.white },
  shaded: { backgroundColor: colors.page },
  cell: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', paddingLeft: 8 },
  label: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  name: { fontSize: 14, lineHeight: 16, color: colors.text },
  button: { alignSelf: 'stretch', paddingHorizontal: 8, justifyContent: 'center' },
  pen: { fontSize: 14, color: colors.secondary, textAlign: 'center' },
  account: { flex: 1, fontSize: 14, color: colors.text, textAlign: 'center' },
  copy: { width: 16, height: 16 },
});
