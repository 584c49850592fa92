import { Image, StyleSheet, Text, View } from 'react-native';
import { functionsOf, type FunctionKey, type RecordFunction } from '@/domain/research/functions';
import type { OpenCourse } from '@/domain/research/openCourse';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { chapter_fun_images } from '@/ui/images';
import { recordFunctions } from './recordFunctions';

const [notes, chapter, tie, appraisal] = chapter_fun_images;
const icons = {
  ...{ Notes: notes, UpdateCourse: notes, RelatedChapter: chapter },
  ...{ RelatedPrepare: tie, RelatedCourse: tie, ChooseCourse: tie, Appraise: appraisal },
} satisfies Record<FunctionKey, unknown>;

const ChapterFunItem = ({ route, name, onPress }: RecordFunction & { onPress: () => void }) => (
  <TouchableWithoutFeedback onPress={onPress}>
    <View style={styles.item}>
      <Image source={icons[route]} style={styles.icon} />
      <Text style={styles.name}>{name}</Text>
    </View>
  </TouchableWithoutFeedback>
);

/** The functions at the foot of a teacher's own card. */
export const BottomFuns = ({ item }: { item: OpenCourse }) => (
  <View style={styles.bar}>
    {functionsOf(item).map((fun) => (
      <ChapterFunItem key={fun.route} {...fun} onPress={() => recordFunctions[fun.route](item)} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  bar: { marginTop: 4, marginBottom: -12, borderTopWidth: 1, borderColor: colors.line, flexDirection: 'row' },
  item: { flex: 1, height: 44, gap: 4, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  icon: { width: 18, height: 18 },
  name: { fontSize: 14, color: colors.text },
});
