/*
 * Lays students out as wrapping tiles in a scroll view; a tap hands over the student, a pull calls
 * `refresh`. Nothing is stored here, so a new list shows only once the parent passes it in.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { RefreshControl } from '@/platform/input/RefreshControl';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface StudentTilesProps<Student> {
  students: Student[];
  /**
   * Runs for each student at every render, so it should stay cheap.
   */
  nameOf: (student: Student) => string;
  onPress: (student: Student) => void;
  /** The tiles were pulled down. */
  refresh: () => unknown;
}

/** The students of a class, four to a line. */
export const StudentTiles = <Student,>({ students, nameOf, onPress, refresh }: StudentTilesProps<Student>) => (
  <ScrollView
    contentContainerStyle={styles.tiles}
    refreshControl={<RefreshControl refreshing={false} onRefresh={() => void refresh()} />}
  >
    {students.map((student, place) => (
      <RowItem key={place} name={nameOf(student)} onPress={() => onPress(student)} />
    ))}
  </ScrollView>
);

/**
 * Private to this module and different from the `RowItem` that is exported beside it: a name may
 * take two lines here.
 */
const RowItem = ({ name, onPress }: { name?: string; onPress: () => void }) => (
  <TouchableWithoutFeedback onPress={() => onPress()}>
    <View style={styles.cell}>
      <View style={styles.pill}>
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
      </View>
    </View>
  </TouchableWithoutFeedback>
);

/**
 * A cell of 44 less twice the padding of 6 leaves 32 for the pill, just enough for two lines of
 * 16. If larger text makes one cell higher, `flexGrow` stretches the other pills of its line to
 * match.
 */
const styles = StyleSheet.create({
  tiles: { paddingHorizontal: 10, paddingVertical: 8, flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '25%', minHeight: 44, paddingVertical: 6, paddingHorizontal: 6, justifyContent: 'center' },
  pill: {
    minHeight: 32,
    flexGrow: 1,
    paddingHorizontal: 2,
    borderRadius: 9,
    justifyContent: 'center',
    backgroundColor: colors.primary,
  },
  name: { fontSize: 14, lineHeight: 16, color: colors.white, textAlign: 'center' },
});
