/*
 * Holds the component for each row a record form can have. A row reads the shared draft, opens a
 * picker or shows an input, and reports its result through change; none of them saves anything.
 * Some rows depend on others: the period needs a lecturer, a course's chapter starts from the
 * grade and subject, and the pages on offer follow the chosen course.
 */
import { useEffect, useEffectEvent, type ComponentType } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useLatestAsk } from '@/api/core/useLatestAsk';
import { useMergeOpenCourseDetailV3s } from '@/api/research/recordPages';
import { checkDateNumOpenCourseMutation } from '@/api/research/records';
import type { Named } from '@/domain/account/user';
import { sequence } from '@/domain/numbers';
import { goesInto, isFound, RecordKind, Scope } from '@/domain/research/openCourse';
import { mergeWarning, pageNumbers } from '@/domain/research/pageTexts';
import { holdsPeriod, type FormRow } from '@/domain/research/recordForms';
import { PopTimeItem } from '@/popup/rows/PopTimeItem';
import { Toast } from '@/popup/Toast';
import { colors } from '@/ui/colors';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { chooseCourse } from '../pickers/ChooseCourse';
import { chooseOpenCourses } from '../pickers/ChooseOpenCourseList';
import { pickFromList } from '../pickers/PopList';
import { choosePreparation } from '../pickers/PopPrepareList';
import { chooseTeacher } from '../pickers/TeacherPicker';
import { TickRow } from '../pickers/TickList';
import { toggledAfterAsking } from '../pickers/toggledAfterAsking';
import { useOwnRecords } from '../pickers/useOwnRecords';
import { chooseRecordChapter } from './chooseRecordChapter';
import { fieldStyles, FormLine, PickerLine, type RowProps } from './FormLine';
import { OptionChips } from './OptionChips';

/**
 * Makes a component, so it must be called at module level. Called during a render it would give a
 * new type each time, and the input would lose its focus.
 */
const textRow = (field: 'name' | 'place', title: string, placeholder: string) =>
  function TextRow({ draft, change }: RowProps) {
    return (
      <FormLine title={title}>
        <View style={fieldStyles.box}>
          <StyledTextInput
            value={draft[field]}
            onChangeText={(text) => change({ [field]: text })}
            placeholder={placeholder}
            placeholderTextColor={colors.hint}
            maxLength={200}
            style={[fieldStyles.text, styles.input]}
          />
        </View>
      </FormLine>
    );
  };

/**
 * The field names both the draft's entry and, with an s, the user's list: grade reads
 * setting.grades. With fewer than two entries there is nothing to choose, so the line gets no
 * onPress.
 */
const taughtRow = (field: 'grade' | 'subject', title: string) =>
  function TaughtRow({ setting, draft, change }: RowProps) {
    const data = setting[`${field}s`];
    const index = data.findIndex(({ id }) => id === draft[field]?.id);
    const onIndexChanged = (chosen: number) => change({ [field]: data[chosen] });
    return (
      <PickerLine
        title={title}
        value={data.length === 0 ? '' : draft[field]?.name}
        placeholder={`请选择${title}`}
        onPress={
          data.length > 1 ? () => pickFromList({ title: `选择${title}`, data, index, onIndexChanged }) : undefined
        }
      />
    );
  };

function LecturerRow({ setting, draft, change }: RowProps) {
  // Removing the lecturer removes the period too, since a period is accepted only for a known
  // lecturer. The lecturer's name fills an empty name only when an existing record is being
  // changed.
  function onInfoChanged(lecturer?: Named) {
    change({ lecturer });
    if (!lecturer) change({ period: undefined });
    else if (setting.item && !draft.name) change({ name: lecturer.name });
  }
  const choose = () => chooseTeacher({ title: '选择老师', selectId: draft.lecturer?.id, onInfoChanged });
  return <PickerLine title="主讲" value={draft.lecturer?.name} placeholder="请选择公开课老师" onPress={choose} />;
}

const TimeRow = ({ draft, change }: RowProps) => (
  <FormLine title="时间">
    <PopTimeItem time={draft.time} containerStyle={fieldStyles.box} onChange={(date) => change({ time: +date })} />
  </FormLine>
);

const periods = sequence(10, 1);

function PeriodRow({ setting, draft, change }: RowProps) {
  const { lecturer, time, period } = draft;
  const ask = useLatestAsk();
  // The chip is marked only after the period has been accepted, because it shows the draft's value
  // and not the press.
  function check(dateNum: number) {
    if (!lecturer) return Toast.error('请先选择主讲老师');
    // Taken before either way of accepting, so that each press outdates the one before. If 3 and
    // then 4 are pressed, a late answer for 3 must not replace 4.
    const isLatest = ask();
    const then = () => isLatest() && change({ period: dateNum });
    // A period that the record holds already needs no request.
    if (holdsPeriod(setting.item, draft, dateNum)) return then();
    checkDateNumOpenCourseMutation.start({ userId: lecturer.id, startTime: time, dateNum }, { then });
  }
  return (
    <FormLine title="节次">
      <OptionChips options={periods} chosen={period} onPress={check} />
    </FormLine>
  );
}

const ScopeRow = ({ draft, change }: RowProps) => (
  <FormLine title="范围">
    <OptionChips
      options={[Scope.school, Scope.district]}
      nameOf={(scope) => (scope === Scope.school ? '本校' : '本区')}
      chosen={draft.scope}
      onPress={(scope) => change({ scope })}
    />
  </FormLine>
);

/**
 * Only a course passes on its own grade and subject. For other kinds, or while these are unset,
 * chooseRecordChapter falls back to the user's main ones. The present chapter's id and semester
 * let the sheet open where it was.
 */
function ChapterRow({ form, draft, change }: RowProps) {
  const choose = () =>
    chooseRecordChapter({
      ...(form.kind === RecordKind.course && { gradeId: draft.grade?.id, subjectId: draft.subject?.id }),
      semesterId: draft.chapter?.semesterId,
      chapterKnowledge: draft.chapter?.id,
      clear: () => change({ chapter: undefined }),
      take: (chapter) => change({ chapter }),
    });
  return <PickerLine title="章节" isOptional value={draft.chapter?.name} placeholder="请选择章节" onPress={choose} />;
}

function PreparationRow({ draft: { preparation: courseInfo }, change }: RowProps) {
  const choose = () => choosePreparation({ courseInfo, onChanged: (preparation) => change({ preparation }) });
  return <PickerLine title="备课" isOptional value={courseInfo?.name} placeholder="请选择备课" onPress={choose} />;
}

const courseLine = { title: '公开课', isOptional: true, placeholder: '请选择公开课' };

function CoursesRow({ draft: { courseIds: selectIds }, change }: RowProps) {
  const { list } = useOwnRecords(RecordKind.course);
  // An id whose course is not in the loaded list adds no name, yet stays in the draft. With ids a
  // and b and only b loaded, the line shows b's name alone.
  const names = selectIds.flatMap((id) => list.find((course) => course.id === id)?.name ?? []);
  const choose = () => chooseOpenCourses({ selectIds, submit: (courseIds) => change({ courseIds }) });
  return <PickerLine {...courseLine} value={names.join('，') || undefined} onPress={choose} />;
}

/**
 * The scope comes with the chosen course and is stored in the same change, so the two match. A
 * course that was not found still shows a text, unlike no course at all.
 */
function ObservedRow({ draft: { course }, change }: RowProps) {
  const choose = () => chooseCourse({ submit: (chosen, scope) => change({ course: chosen, scope }) });
  const name = course && (isFound(course) ? course.name : '没有找到对应公开课');
  return <PickerLine {...courseLine} value={name} onPress={choose} />;
}

/**
 * Offers the records whose pages can be merged into this one, as goesInto judges by organisation,
 * user and chosen course.
 */
function PagesRow({ form, setting, draft, change }: RowProps) {
  const query = useMergeOpenCourseDetailV3s(true, form.kind ?? setting.type);
  const { course, mergeIds: ticked } = draft;
  const target = {
    organId: setting.organId,
    userId: setting.user?.id,
    openCourseRelaDomain: course && isFound(course) ? course : undefined,
  };
  const list = query.list.filter((record) => goesInto(record, target));
  // Ticks that still have a record on offer. With a and b ticked and only b on offer, the effect
  // below sets mergeIds to b; the lengths are then equal and it rests.
  const offered = ticked.filter((id) => list.some((record) => record.id === id));
  // An effect event reads the newest offered and change without making them dependencies, as both
  // are new on every render.
  const dropTheRest = useEffectEvent(() => change({ mergeIds: offered }));
  useEffect(() => {
    // Another course has been chosen since.
    if (offered.length < ticked.length) dropTheRest();
  }, [offered.length, ticked.length]);
  // Must stay below the hooks, which have to run on every render. Ticks are thus dropped even when
  // the row itself disappears.
  if (list.length === 0) return null;
  // The warning is passed only if something is ticked already; the first tick passes false in its
  // place.
  const toggle = async (id: string) =>
    change({ mergeIds: await toggledAfterAsking(ticked, id, ticked.length > 0 && mergeWarning) });
  return (
    <FormLine title="页码" isOptional>
      <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={styles.pages}>
        {list.map((record) => (
          <TickRow
            key={record.id}
            name={record.name}
            note={pageNumbers(record)}
            checked={ticked.includes(record.id)}
            onPress={() => void toggle(record.id)}
          />
        ))}
      </ScrollView>
    </FormLine>
  );
}

/**
 * The Record type demands a component for every FormRow, so a new row name does not compile until
 * it is added here.
 */
export const formRows: Record<FormRow, ComponentType<RowProps>> = {
  lecturer: LecturerRow,
  name: textRow('name', '课题', '请输入课题名称'),
  place: textRow('place', '地点', '请输入公开课开课地点'),
  time: TimeRow,
  grade: taughtRow('grade', '年级'),
  subject: taughtRow('subject', '学科'),
  period: PeriodRow,
  scope: ScopeRow,
  chapter: ChapterRow,
  preparation: PreparationRow,
  courseIds: CoursesRow,
  course: ObservedRow,
  mergeIds: PagesRow,
};

const styles = StyleSheet.create({
  input: { height: '100%' },
  pages: { maxHeight: 156, borderRadius: 6, borderWidth: 1, borderColor: colors.disabled },
});
