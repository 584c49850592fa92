/*
 * Holds the filter sections that together describe a search for wrong questions. They share no
 * props for their choices: each reads the `volume` slice and dispatches its changes, so a choice
 * in one section reaches the others through the store. The chosen classes, for instance, decide
 * which sources are offered, and grade and subject decide the editions and chapters.
 */
import { useEffect, useMemo } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useOrganEditions, useOrganGrades, useOrganSubjects } from '@/api/account/organs';
import { useTeacherAllClass } from '@/api/classes/classes';
import { useClassPublishData } from '@/api/works/publishClasses';
import { countOf, sourcesOf } from '@/domain/works/screening';
import { useLoginUserGradeEditionSubject, useLoginUserInfo } from '@/store/loginState';
import { Choice, defaultFourFloor, defaultThreeFloor, defaultTwoFloor } from '@/store/slices/questionFilter';
import { volumeSlice } from '@/store/slices/volume';
import { dispatch, useSelector } from '@/store/store';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { choose_multi_buttons_image } from '@/ui/images';
import { NumberSentence } from '@/ui/inputs/NumberSentence';
import { Stepper } from '@/ui/inputs/Stepper';
import { RowTitle } from '@/ui/rows/RowTitle';
import { Stratification } from '@/ui/sliders/Stratification';
import { filterStyles } from '@/view/work/filter/ChoiceList';
import { FilterChip } from '@/view/work/filter/FilterChip';
import { PeriodRow } from '@/view/work/filter/PeriodRow';
import { Chapters, CorrectItem, FilterItem, ListItem, type SourceKind } from '@/view/work/filter/sections';

/** The sections of the teacher's screening, over the slice `volume`. */

const { actions } = volumeSlice;
/**
 * Selects the whole slice, so a change to any field re-renders each section that calls this.
 */
const useVolume = () => useSelector(({ volume }) => volume);

/** Only classes of one grade go together. */
export function ClassItem() {
  const { classIds, gradeId } = useVolume();
  // An unloaded list counts as empty, so no chips are drawn until the classes arrive.
  const classes = useTeacherAllClass() ?? [];
  // Takes the grade of the last chosen class in list order, or undefined if none is chosen. As
  // chips of other grades are disabled from the first choice on, the chosen classes normally
  // agree.
  const chosenGrade = classes.findLast(({ id }) => classIds.includes(id))?.gradeId;
  // Mirrors the derived grade into the slice. It goes back to undefined when the last class is
  // deselected, and the comparison keeps the effect from dispatching again after its own change.
  useEffect(() => {
    if (chosenGrade !== gradeId) dispatch(actions.changeGradeId(chosenGrade));
  }, [chosenGrade, gradeId]);
  return (
    <>
      <RowTitle title="班级" />
      <View style={filterStyles.grid}>
        {classes.map(({ id, name, gradeId: own }) => (
          <FilterChip
            key={id}
            name={name}
            rowCount={3}
            isSelected={classIds.includes(id)}
            disabled={!!chosenGrade && own !== chosenGrade && !classIds.includes(id)}
            onPress={() => dispatch(actions.changeSelectIds({ type: Choice.Class, selectId: id }))}
          />
        ))}
      </View>
    </>
  );
}

/**
 * `PeriodRow` gets the whole slice as its period, while the preset, the first day and the last day
 * each have an action of their own.
 */
export const TimeItem = () => (
  <>
    <RowTitle title="时间" />
    <PeriodRow
      period={useVolume()}
      onIndex={(index) => dispatch(actions.changeTimeIndex(index))}
      onBegin={(day) => dispatch(actions.changeBeginTime(day))}
      onEnd={(day) => dispatch(actions.changeEndTime(day))}
    />
  </>
);

export function SourceItem({ kind }: { kind: SourceKind }) {
  const filter = useVolume();
  const publications = useClassPublishData(filter.classIds);
  // The fallback `[]` sits inside the memo: as a dependency it would be a new array on each render
  // and defeat the caching.
  const items = useMemo(() => sourcesOf(publications ?? [], kind), [publications, kind]);
  return <ListItem {...{ filter, actions, kind, items }} />;
}

/** The teacher's own grades, subjects and editions, else the school's; and the chapters of the textbook they name. */
export function Knowledge() {
  const filter = useVolume();
  const own = useLoginUserGradeEditionSubject();
  const organId = useLoginUserInfo()?.organDomain?.id;
  // The user's first grade stands in until one is chosen. It is passed on as the default and used
  // in the lookups, but not written to the slice here.
  const gradeId = filter.gradeIds[0] ?? own.firstGrade?.id;
  const subjectId = filter.subjectIds[0] ?? own.firstSubject?.id;
  // Chosen subjects narrow the school's grades only while no grade is chosen; afterwards the
  // lookup gets an empty list, so the other grades aren't limited by the subject.
  const grades = useOrganGrades(filter.gradeIds.length > 0 ? [] : filter.subjectIds, organId);
  // The school's id is withheld when the user has subjects of their own, since their list is shown
  // instead.
  const subjects = useOrganSubjects(own.subjects.length > 0 ? undefined : organId);
  const hasEditions = own.editions.length > 0;
  // Uses the ids with their fallbacks, so editions can be looked up before anything is pressed. A
  // missing id becomes an empty list, not a list holding undefined.
  const editions = useOrganEditions(gradeId ? [gradeId] : [], subjectId ? [subjectId] : [], organId, hasEditions);
  const slice = { filter, actions };
  return (
    <>
      <FilterItem {...slice} type={Choice.Grade} items={own.grades.length ? own.grades : grades} defaultId={gradeId} />
      <FilterItem
        {...slice}
        type={Choice.Subject}
        items={own.subjects.length ? own.subjects : subjects}
        defaultId={subjectId}
      />
      <FilterItem {...slice} type={Choice.Edition} items={hasEditions ? own.editions : editions} />
      <Chapters {...slice} textbook={{ subjectId, editionId: filter.editionIds[0], gradeId, semester: null }} />
    </>
  );
}

/**
 * Hands slice and actions to the shared section, which takes them as props and so isn't tied to
 * `volume`.
 */
export const RateItem = () => <CorrectItem filter={useVolume()} actions={actions} />;

const ruleNames = [
  ['原错题', 'isOriginal'],
  ['相似题', 'isSimilarity'],
] as const;

export function RulesItem() {
  const { isOriginal, isSimilarity } = useVolume();
  // `changeRules` gets the complete pair, so a press copies both flags and flips one: true and
  // false become true and true when the second is pressed.
  const rules = { isOriginal, isSimilarity };
  return (
    <>
      <RowTitle title="配题规则" />
      <Text style={filterStyles.hint}>（全选时配原错题+1道相似题）</Text>
      <View style={styles.rules}>
        {ruleNames.map(([title, rule]) => (
          <TouchableWithoutFeedback
            key={rule}
            accessibilityState={{ selected: rules[rule] }}
            onPress={() => dispatch(actions.changeRules({ ...rules, [rule]: !rules[rule] }))}
          >
            <View style={styles.rule}>
              <Image source={choose_multi_buttons_image[rules[rule] ? 1 : 0]} style={styles.tick} />
              <Text style={styles.ruleName}>{title}</Text>
            </View>
          </TouchableWithoutFeedback>
        ))}
      </View>
    </>
  );
}

/**
 * Keyed by the number of layers. The stepper's range of 2 to 4 matches these keys, which is what
 * makes the `!` on the lookup hold; a wider range needs more entries.
 */
const defaultBounds: Record<number, number[]> = { 2: defaultTwoFloor, 3: defaultThreeFloor, 4: defaultFourFloor };
/**
 * The spread gives the store an array of its own, apart from the shared defaults.
 */
const changeBounds = (bounds: number[]) => void dispatch(actions.changeLayereds([...bounds]));

/**
 * Changing the count discards bounds moved on the slider, because it loads the defaults for the
 * new count. The count shown is derived from the bounds, so 3 bounds read as 2 layers and the two
 * can't drift apart.
 */
export function LayeredItem() {
  const { layereds } = useVolume();
  const stepper = () => (
    <Stepper
      enabled
      label="层数"
      value={layereds.length - 1}
      min={2}
      max={4}
      onValueChange={(count) => changeBounds(defaultBounds[count]!)}
    />
  );
  return (
    <>
      <RowTitle title="分层" right={stepper} />
      <Stratification layereds={layereds} onChangeValue={changeBounds} />
    </>
  );
}

/**
 * The field is controlled by the slice: typed text becomes a number through `countOf` and comes
 * back as a string. `maxLength` limits the entry to three characters.
 */
export const CountItem = () => (
  <View style={styles.count}>
    <NumberSentence
      before="每位学生按正确率由高到低最多推送"
      after="道题"
      label="推送题目数"
      value={String(useVolume().maxCount)}
      maxLength={3}
      onChangeText={(typed) => dispatch(actions.changeMaxCount(countOf(typed)))}
    />
  </View>
);

const styles = StyleSheet.create({
  rules: { paddingHorizontal: 12, flexDirection: 'row', gap: 32 },
  rule: { height: 40, flexDirection: 'row', alignItems: 'center', gap: 8 },
  tick: { width: 16, height: 16 },
  ruleName: { fontSize: 14, color: colors.text },
  count: { paddingHorizontal: 12, paddingTop: 20 },
});
