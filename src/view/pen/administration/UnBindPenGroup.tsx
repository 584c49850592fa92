/*
 * Narrows the classes down by school and then by grade, and opens the chosen class for binding.
 * Both choices are kept as indices, and the school and grade derived from them feed the next
 * query. Picking a class hands it on to NewClassManagerDetail together with the school's id.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useOrganGrades } from '@/api/account/organs';
import { useQueryClasses } from '@/api/classes/classes';
import { navigate } from '@/nav/navigation';
import { cardList } from '@/ui/cards/CardList';
import { colors } from '@/ui/colors';
import { ChoiceBox } from '@/ui/inputs/ChoiceBox';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { ClassManagerItem } from '@/view/class_new/ClassManagerItem';
import { chooseSchool, chooseSchoolGrade } from './ChooseSchool';
import { useSchools } from './useSchools';

/** Finds the class whose students are to have the pens of a group. */
export function UnBindPenGroup() {
  const { schools, query: schoolsRead } = useSchools();
  const [schoolIndex, setSchoolIndex] = useState<number>();
  const [gradeIndex, setGradeIndex] = useState<number>();
  // Undefined until a choice is made; a plain truth test would miss the first school, whose index
  // is 0.
  const school = schoolIndex === undefined ? undefined : schools[schoolIndex];
  const grades = useOrganGrades(undefined, school?.id).list;
  const grade = gradeIndex === undefined ? undefined : grades[gradeIndex];
  // Without a grade the list of grade ids is empty, not a list holding undefined.
  const classes = useQueryClasses({ organId: school?.id, gradeIds: grade ? [grade.id] : [] });

  // The grade index counts within the former school's grades. Kept, an index of 2 would silently
  // point at the third grade of the new school, so it is cleared along with the change.
  const pickSchool = (index: number) => {
    setGradeIndex(undefined);
    setSchoolIndex(index);
  };
  // Names the first choice still open: the school, then the grade, and only with both made that
  // there are no classes. It is used just while the list is empty.
  const hint = !school ? '请选择学校' : !grade ? '请选择年级' : '您还没有班级，可先创建学习小组';
  // The empty state is given both reads, as the classes depend on a school picked from the first.
  return (
    <View style={styles.page}>
      <View style={styles.choices}>
        <ChoiceBox
          value={school?.name}
          placeholder="请选择学校"
          onPress={() => chooseSchool({ index: schoolIndex, onIndexChanged: pickSchool })}
          style={styles.choice}
        />
        <ChoiceBox
          value={grade?.name}
          placeholder="请选择年级"
          onPress={() => chooseSchoolGrade({ organId: school?.id, index: gradeIndex, onIndexChanged: setGradeIndex })}
          style={styles.choice}
        />
      </View>
      <FlatList
        data={classes.data}
        keyExtractor={({ id }) => id}
        {...cardList}
        renderItem={({ item }) => (
          <ClassManagerItem
            item={item}
            canInvite={false}
            onPress={() => navigate('NewClassManagerDetail', { item, groupOrganId: school?.id })}
          />
        )}
        ListEmptyComponent={<ListState query={[schoolsRead, classes]} emptyTitle={hint} style={styles.empty} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  choices: { ...column.list, padding: 12, paddingBottom: 0, flexDirection: 'row', gap: 10 },
  choice: { flex: 1 },
  empty: { width: '100%' },
});
