/*
 * Shows the teachers of each subject for a chosen year and class. Three queries build on each
 * other: the years, the classes of the chosen year, and the courses of the chosen class. Their
 * states are merged into a single query object for the `PagedList`, so loading, failure and retry
 * look like one request. Editing a row opens the teacher chooser with the ids already assigned in
 * that class.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useQueryClasses, useQuerySeriesYears } from '@/api/classes/classes';
import { useQueryClassCourseTeacher } from '@/api/classes/courseTeachers';
import type { OrganClass } from '@/domain/classes/organClass';
import { ChipRow } from '@/ui/chips/ChipRow';
import { ClassMenu } from '@/ui/chips/ClassMenu';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { PagedList } from '@/ui/lists/PagedList';
import { CourseRow } from './CourseRow';
import { updateClassSubjectTeacher } from './UpdateClassSubjectTeacher';

/**
 * Three classes get chips alone; from the fourth on the menu is offered as well.
 */
const fewClasses = 3;

/** Who teaches which subject in the classes of the school. */
export default function ClassAffairsManage() {
  const [yearIndex, setYearIndex] = useState(0);
  const [classIndex, setClassIndex] = useState(0);
  const years = useQuerySeriesYears();
  // The slice gives a list of one year, or an empty one while the years are missing: index 1 of
  // two years gives just the second.
  const classes = useQueryClasses({ seriesNames: years.data?.slice(yearIndex, yearIndex + 1) ?? [] });

  // A year without classes leaves the class that was chosen before on screen.
  const [organClass, setClass] = useState<OrganClass>();
  // Set while rendering, so that the rows aren't first drawn for the former class. The comparison
  // ends the repetition: once the state holds the same object, nothing is set again.
  if (classes.data?.length && organClass !== classes.data[classIndex]) setClass(classes.data[classIndex]);
  const courses = useQueryClassCourseTeacher(organClass?.id);

  const steps = [years, classes, courses];
  // A retry has to repeat the step that failed first, as the later ones need its result. If the
  // years came and the classes failed, `refetch` asks for the classes. Without a failure it
  // refreshes the courses, or the years as long as no class is chosen.
  const repeated = steps.find(({ isError }) => isError) ?? (organClass ? courses : years);
  const query = {
    // While another year's classes are on their way, a change would go to the class of the former year.
    list: (classes.data && courses.data?.courseInfo) ?? [],
    isLoading: steps.some(({ isLoading }) => isLoading),
    isFetching: steps.some(({ isFetching }) => isFetching),
    isError: repeated.isError,
    refetch: repeated.refetch,
  };

  function edit(courseId: string) {
    // Covers every subject in the list, not just the edited one. A teacher of two subjects appears
    // twice, as nothing removes duplicates.
    const hasSetList = query.list.flatMap(({ teachers = [] }) => teachers.map(({ teacherId }) => teacherId));
    updateClassSubjectTeacher({ title: '选择老师', courseId, classId: organClass!.id, hasSetList });
  }

  return (
    <View style={styles.page}>
      <View style={styles.bar}>
        <ChipRow
          items={years.data ?? []}
          nameOf={(year) => year}
          isSelected={(_, index) => index === yearIndex}
          onPress={(_, index) => setYearIndex(index)}
          style={styles.chips}
        />
      </View>
      <View style={styles.bar}>
        <ChipRow
          items={classes.data ?? []}
          nameOf={({ gradeDomain, name }) => `${gradeDomain?.simpleName ?? ''}${name}`}
          isSelected={(_, index) => index === classIndex}
          onPress={(_, index) => setClassIndex(index)}
          style={styles.chips}
        />
        {classes.data && classes.data.length > fewClasses && (
          <ClassMenu data={classes.data} index={classIndex} onChangeIndex={setClassIndex} />
        )}
      </View>
      <PagedList
        query={query}
        emptyTitle="暂无老师数据"
        keyExtractor={({ courseId }) => courseId}
        renderItem={({ item, index }) => (
          <CourseRow
            course={item}
            isFirst={index === 0}
            isLast={index === query.list.length - 1}
            edit={() => edit(item.courseId)}
          />
        )}
        contentContainerStyle={styles.courses}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  bar: { ...column.list, flexDirection: 'row', alignItems: 'center' },
  chips: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  courses: { ...column.list, paddingHorizontal: 16, paddingVertical: 8 },
});
