/*
 * Lists two large buttons, one leading to the form for a new student and the other to the scanner
 * for joining a class. The page has no state and gets no result back from either: each entry of
 * `ways` carries its own action.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { navigate } from '@/nav/navigation';
import { openScanner } from '@/nav/openScanner';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_right } from '@/ui/images';
import { add_student_images } from '@/ui/images/student';
import { column } from '@/ui/layout/column';

/**
 * Built once when the module loads, so the actions are functions that run only on a press. The
 * titles are also the React keys and must differ. `void` drops the scanner's promise, as nothing
 * here waits for it.
 */
const ways = [
  { title: '新建学生', picture: add_student_images[0], open: () => navigate('CreateStudent') },
  { title: '扫码进班', picture: add_student_images[1], open: () => void openScanner() },
];

/** The two ways in which a parent gets a child into the app. */
export default function AddStudent() {
  return (
    <View style={styles.page}>
      {ways.map(({ title, picture, open }) => (
        <TouchableWithoutFeedback key={title} onPress={open}>
          <View style={styles.way}>
            <Image source={picture} style={styles.picture} />
            <Text style={styles.title}>{title}</Text>
            <Image source={arrow_right} style={styles.arrow} />
          </View>
        </TouchableWithoutFeedback>
      ))}
    </View>
  );
}

/**
 * In `way`, the shared column style is spread first, so the values below it win. The `flex` of
 * `title` takes the free width and pushes the arrow to the right edge.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page, alignItems: 'center', paddingTop: 24, paddingHorizontal: 16, gap: 16 },
  way: {
    ...column.list,
    height: 108,
    paddingHorizontal: 24,
    borderRadius: 12,
    backgroundColor: colors.white,
    flexDirection: 'row',
    alignItems: 'center',
  },
  picture: { width: 52, height: 52 },
  title: { flex: 1, marginLeft: 20, fontSize: 18, fontWeight: 'bold', color: colors.text },
  arrow: { width: 18, height: 18 },
});
