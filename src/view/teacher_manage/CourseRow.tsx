/*
 * Draws one subject with its first teacher, a way to remove teachers and a link to edit. Editing
 * is left to the caller, while removal is done here: `remove` asks for confirmation and then
 * starts the mutation. A single teacher gets a delete button in the row; several are listed in a
 * popover, where tapping a name removes that teacher.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { deleteClassCourseTeacherRelationMutation } from '@/api/classes/courseTeachers';
import type { CourseTeacherEntry } from '@/domain/classes/staff';
import { confirm } from '@/popup/confirm';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { PopoverMenu } from '@/ui/buttons/PopoverMenu';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';
import { button_delete, editName, fold_arrow_images } from '@/ui/images';

/**
 * `teachers` is optional, so undefined has to be stripped from its type before the element type
 * can be taken.
 */
type Assignment = NonNullable<CourseTeacherEntry['teachers']>[number];

/**
 * The `id` is that of the assignment, not the `teacherId`, so one teacher's other subjects aren't
 * named in the request. The mutation is started without being awaited; nothing here waits for its
 * result.
 */
async function remove({ id, teacherName }: Assignment) {
  if (await confirm({ title: `确定删除任教老师${teacherName}吗？` }))
    deleteClassCourseTeacherRelationMutation.start({ ids: [id] });
}

interface CourseRowProps {
  course: CourseTeacherEntry;
  /**
   * Both are true for a lone row, which then has all four corners rounded.
   */
  isFirst: boolean;
  isLast: boolean;
  edit: () => void;
}

/** A subject of a class: who teaches it, and the way to change that. */
export function CourseRow({ course, isFirst, isLast, edit }: CourseRowProps) {
  // A subject without teachers shows just its name and the edit link.
  const { subjectName, teachers = [] } = course;
  // One teacher leaves `others` empty and brings the delete button; three leave two in it and
  // bring the menu. The menu is built from `teachers`, the first included, so that the pressed
  // index fits `teachers[index]`; listing `others` there would remove the wrong one.
  const [first, ...others] = teachers;
  // Later styles win, so `last` must follow `row` to take away its bottom line.
  return (
    <View style={[styles.row, isFirst && styles.first, isLast && styles.last]}>
      <Text style={styles.subject}>{subjectName}</Text>
      {first && (
        <Text numberOfLines={1} style={styles.teacher}>
          {first.teacherName}
        </Text>
      )}
      {first && others.length === 0 && (
        <ButtonImage
          source={button_delete}
          accessibilityLabel={`删除${first.teacherName}`}
          style={styles.delete}
          containerStyle={styles.icon}
          onPress={() => void remove(first)}
        />
      )}
      {others.length > 0 && (
        <PopoverMenu
          accessibilityLabel={`${subjectName}的所有老师`}
          trigger={
            <View style={styles.icon}>
              <Image source={fold_arrow_images[0]} style={styles.arrow} />
            </View>
          }
          isLast={isLast}
          optionsContainerStyle={styles.menu}
          options={teachers.map(({ id, teacherName }) => (
            <View key={id} style={styles.option}>
              <Text numberOfLines={1} style={styles.optionName}>
                {teacherName}
              </Text>
              <Image source={button_delete} style={styles.delete} />
            </View>
          ))}
          onPress={(index) => void remove(teachers[index]!)}
        />
      )}
      <TextButton
        style={styles.link}
        icon={editName}
        title="编辑"
        accessibilityLabel={`编辑${subjectName}`}
        onPress={edit}
      />
    </View>
  );
}

/**
 * The subject keeps its full width and the teacher's name shrinks, so in a narrow row it is the
 * name that gets cut.
 */
const styles = StyleSheet.create({
  row: {
    height: 56,
    paddingLeft: 16,
    borderBottomWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.white,
    flexDirection: 'row',
    alignItems: 'center',
  },
  first: { borderTopLeftRadius: 10, borderTopRightRadius: 10 },
  last: { borderBottomWidth: 0, borderBottomLeftRadius: 10, borderBottomRightRadius: 10 },
  subject: { flexGrow: 1, flexShrink: 0, marginRight: 12, fontSize: 16, fontWeight: 'bold', color: colors.text },
  teacher: { flexShrink: 1, fontSize: 16, color: colors.secondary },
  icon: { width: 36, height: 44, alignItems: 'center', justifyContent: 'center' },
  delete: { width: 16, height: 16, resizeMode: 'contain' },
  arrow: { width: 12, height: 7 },
  menu: { width: 160 },
  option: { height: 40, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  optionName: { flex: 1, fontSize: 16, color: colors.text },
  link: { height: '100%', paddingLeft: 8, paddingRight: 16 },
});
