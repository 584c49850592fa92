/*
 * Shows the basic conditions of the wrong-question book and writes changes to them into the
 * stu_wrong slice. Grade, subject and term come from a chooser and pass through submit, while the
 * period row dispatches directly after checking the order of its two days. Further conditions have
 * their own page, and their button is coloured while some are set.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { filterLabel } from '@/domain/student/wrongBook';
import { navigate } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';
import { useLoginUserStudent } from '@/store/loginState';
import {
  changeBeginTime,
  changeEndTime,
  changeGradeAndSubject,
  changeTimeIndex,
  resetFilterData,
} from '@/store/slices/stuWrong';
import { dispatch, useSelector } from '@/store/store';
import { TextButton } from '@/ui/buttons/TextButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_images, search_more } from '@/ui/images';
import { column } from '@/ui/layout/column';
import { PeriodRow } from '@/view/work/filter/PeriodRow';
import type { GradeEditionSubjectChoice } from '../choosers/ChooseGradeEditionSubject';
import { chooseGradeEditionSubject, chooseGradeEditionSubjectV2 } from '../choosers/openers';
import { useSchoolLists } from '../choosers/useSchoolLists';

/**
 * Shown in place of a dispatch, so a refused day leaves the stored period as it was. With an end
 * on the 10th, a start on the 11th is refused and one on the 10th passes. The check is a plain
 * comparison of values, so days must be kept in a form that sorts by time.
 */
const refusePeriod = () => Toast.error('开始时间不可大于结束时间');

/** Grade, term, subject and period of the book, and the way to further conditions. */
export function WrongSimpleFilter() {
  // Takes the whole slice, so the bar also renders again when only a tick changes.
  const filter = useSelector(({ stu_wrong }) => stu_wrong);
  const { gradeId, subjectId, termIndex } = filter;
  const organId = useLoginUserStudent()?.organDomain?.id;
  const { grades, subjects } = useSchoolLists(organId, { subjectId });

  // Another grade or subject drops the other conditions first; a change of term alone keeps them.
  // The reset has to come before the choice is written, so that the choice stands whatever the
  // reset puts back.
  function submit(choice: GradeEditionSubjectChoice) {
    chooseGradeEditionSubject.hide();
    if (choice.gradeId !== gradeId || choice.subjectId !== subjectId) dispatch(resetFilterData());
    dispatch(changeGradeAndSubject(choice));
  }
  // The chooser gets the submit of this render, so the new choice is compared with the grade and
  // subject that were current when it was opened.
  const choose = () =>
    chooseGradeEditionSubjectV2({
      gradeId,
      subjectId,
      termIndex,
      organId,
      submit,
      termEnabled: true,
      editionEnabled: false,
      useOrgan: true,
    });

  return (
    <View style={column.list}>
      <View style={styles.bar}>
        <TouchableWithoutFeedback onPress={choose}>
          <View style={styles.button}>
            <Text style={styles.course}>{filterLabel(filter, grades, subjects)}</Text>
            <Image source={arrow_images[0]} style={styles.arrow} />
          </View>
        </TouchableWithoutFeedback>
        <TextButton
          title="更多条件"
          icon={search_more}
          color={filter.hasMoreFilter ? colors.primary : colors.secondary}
          onPress={() => navigate('WrongMoreFilter')}
          style={styles.button}
        />
      </View>
      <PeriodRow
        period={filter}
        onIndex={(index) => dispatch(changeTimeIndex(index))}
        onBegin={(day) => (day > filter.endTime ? refusePeriod() : dispatch(changeBeginTime(day)))}
        onEnd={(day) => (day < filter.beginTime ? refusePeriod() : dispatch(changeEndTime(day)))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { height: 44, paddingHorizontal: 14, flexDirection: 'row', alignItems: 'center', gap: 6 },
  course: { fontSize: 16, fontWeight: 'bold', color: colors.text },
  arrow: { width: 9, height: 5.5 },
});
