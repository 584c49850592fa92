/*
 * Lists the grades from the index report, each with a sideways row of its classes. Grades and
 * classes open the same ReportDetail screen: `isGrade` tells them apart, and a class sends its
 * `classId` as well. The button at the foot stands outside the scrolling part and leads to the
 * form that generates evaluations.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useIndexReport } from '@/api/evaluation/evalReports';
import { navigate } from '@/nav/navigation';
import { FootButton } from '@/ui/buttons/FootButton';
import { ChooseRowItem } from '@/ui/chips/ChooseRowItem';
import { colors } from '@/ui/colors';
import { ListState } from '@/ui/lists/ListState';
import { ReportCard, ReportHead } from './ReportHead';

/** The school's grades and classes, each the way to its table. */
export default function Evaluation() {
  const overview = useIndexReport();
  // Empty while the report is being read, after a failure without data, and when there are no
  // grades. In each case ListState takes the place of the rows and gets `overview` to tell which
  // it is. Within a grade, the classes' `id` and `name` shadow the grade's own, and the `gradeId`
  // sent along is the one the class carries.
  const grades = overview.data?.grades ?? [];
  return (
    <View style={styles.page}>
      <ReportHead name="综合测评">
        <ReportCard>
          {grades.length === 0 && <ListState query={overview} emptyTitle="暂无班级数据" style={styles.state} />}
          {grades.map(({ id, name, classes }) => (
            <View key={id} style={styles.grade}>
              <ChooseRowItem
                isSelected
                isHideTriangle
                name={name}
                rootStyle={styles.gradeName}
                onPress={() => navigate('ReportDetail', { isGrade: true, title: name ?? '', gradeId: id ?? '' })}
              />
              <ScrollView horizontal showsHorizontalScrollIndicator={false}>
                {classes?.map(({ id, name, gradeId }) => (
                  <ChooseRowItem
                    key={id}
                    isHideTriangle
                    name={name}
                    unSelectColor={colors.tint}
                    containerStyle={styles.classChip}
                    textStyle={styles.className}
                    onPress={() =>
                      navigate('ReportDetail', {
                        isGrade: false,
                        title: name ?? '',
                        gradeId: gradeId ?? '',
                        classId: id ?? '',
                      })
                    }
                  />
                ))}
              </ScrollView>
            </View>
          ))}
        </ReportCard>
      </ReportHead>
      <FootButton title="生成综评表单" onPress={() => navigate('GenerateEvaluation')} />
    </View>
  );
}

/**
 * `alignSelf` keeps a grade's chip from stretching across the card.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  state: { paddingTop: 40, paddingBottom: 40 },
  grade: { paddingVertical: 6, gap: 10 },
  gradeName: { alignSelf: 'flex-start' },
  classChip: { minWidth: 68, height: 40, borderRadius: 6 },
  className: { color: colors.primary },
});
