import { StyleSheet, Text, View } from 'react-native';
import { pairingCodeOf } from '@/domain/pens/pen';
import { handlerShowStudentName, handlerShowStudentNumb } from '@/domain/text/text';
import { StatusType, type CollectRow } from '@/store/slices/workCollect';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { LoadingImage } from '@/ui/pictures/LoadingImage';
import { CheckMark } from '@/ui/rows/CheckMark';

export const collectionRowHeight = 48;

const words: Partial<Record<StatusType, [text: string, color: string]>> = {
  [StatusType.unSearch]: ['未连接', colors.hint],
  [StatusType.submited]: ['已交', colors.primary],
  [StatusType.failure]: ['失败', colors.danger],
};

function Status({ status }: { status: StatusType }) {
  const [text, color] = words[status] ?? [];
  if (text) return <Text style={[styles.text, { color }]}>{text}</Text>;
  if (status === StatusType.loading) return <LoadingImage size={20} tintColor={colors.primary} />;
  if (status === StatusType.unBind) return null;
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
  const canChoose = status === StatusType.nomal || status === StatusType.select;
  const texts = [
    handlerShowStudentNumb(studentNum),
    handlerShowStudentName(userOrStudentName),
    bind && mac ? pairingCodeOf(mac) : '未绑定',
  ];
  return (
    <TouchableWithoutFeedback
      disabled={!canChoose}
      wait={0}
      onPress={() => onPress(item)}
      accessibilityState={{ selected: status === StatusType.select }}
    >
      <View style={[styles.row, index % 2 === 0 && styles.white]}>
        {texts.map((text, column) => (
          <Text key={column} numberOfLines={1} style={[styles.cell, styles.text]}>
            {text}
          </Text>
        ))}
        <View style={styles.cell}>
          <Status status={status} />
        </View>
      </View>
    </TouchableWithoutFeedback>
  );
}

/** The headings of the rows. */
export const WorkCollectionTitle = () => (
  <View style={styles.row}>
    {['学号', '姓名', '配对码', ''].map((title) => (
      <Text key={title} style={[styles.cell, styles.title]}>
        {title}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { height: collectionRowHeight, flexDirection: 'row', alignItems: 'center' },
  white: { backgroundColor: colors.white },
  cell: { flex: 1, alignItems: 'center', textAlign: 'center' },
  text: { fontSize: 15, color: colors.text },
  title: { fontSize: 16, fontWeight: 'bold', color: colors.text },
});
