/*
 * Turns the functions that `functionsOf` allows for a record into a bar of equally wide buttons.
 * The `route` of an entry ties everything together: it is the React key, picks the icon and finds
 * the handler in `recordFunctions`, which is then called with the record.
 */
import { StyleSheet, View } from 'react-native';
import { functionsOf, type FunctionKey } from '@/domain/research/functions';
import type { OpenCourse } from '@/domain/research/openCourse';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';
import { chapter_fun_images } from '@/ui/images';
import { recordFunctions } from './recordFunctions';

/**
 * Taken by position, so a new order in `chapter_fun_images` would silently swap the icons.
 */
const [notes, chapter, tie, appraisal] = chapter_fun_images;
/**
 * `satisfies` makes a function key without an icon a type error, yet keeps the exact types of the
 * images.
 */
const icons = {
  Notes: notes,
  UpdateCourse: notes,
  RelatedChapter: chapter,
  RelatedPrepare: tie,
  RelatedCourse: tie,
  ChooseCourse: tie,
  Appraise: appraisal,
} satisfies Record<FunctionKey, unknown>;

/** The functions at the foot of a teacher's own card. */
export const BottomFuns = ({ item }: { item: OpenCourse }) => (
  <View style={styles.bar}>
    {functionsOf(item).map(({ route, name }) => (
      <TextButton
        key={route}
        title={name}
        icon={icons[route]}
        color={colors.text}
        onPress={() => recordFunctions[route](item)}
        style={styles.item}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  bar: { marginTop: 4, marginBottom: -14, borderTopWidth: 1, borderColor: colors.line, flexDirection: 'row' },
  item: { flex: 1, minHeight: 44, paddingVertical: 4 },
});
