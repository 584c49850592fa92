/*
 * A sheet in which the user sets a band of scores and a band of ranks. Opening values come from
 * the learnReport slice, typing changes only a local copy, and confirming dispatches that copy
 * back as a whole. Closing without confirming leaves the store as it was.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { afterEditing, typedBound, type BandFilter } from '@/domain/reports/bandFilter';
import { defineSheet, type PopupProps } from '@/popup/define';
import { PopTitleItem } from '@/popup/rows/PopTitleItem';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { changeFilterInfo } from '@/store/slices/learnReport';
import { dispatch, useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { column } from '@/ui/layout/column';

export const chooseScoreComponentName = 'chooseScoreComponentName';

/**
 * Each title with the two filter fields drawn under it, lowest first; "as const" keeps the names
 * as keys of the filter.
 */
const bands = [
  ['设置分数段', 'minScore', 'maxScore'],
  ['设置名次段', 'minRank', 'maxRank'],
] as const;
/**
 * Read out by screen readers only; the inputs show no label of their own.
 */
const labels = { minScore: '最低分', maxScore: '最高分', minRank: '起始名次', maxRank: '结束名次' };

/** The bands of scores and of ranks whose students the grade report counts. */
function ChooseScore({ hide, hideThen }: PopupProps) {
  // The store's value serves as the initial state only, so later changes to the store don't
  // overwrite what is being typed.
  const [filter, setFilter] = useState(useSelector(({ learnReport }) => learnReport.filterInfo));
  // A function that returns an element, not a component: a component defined here would be a new
  // type on every render, and the input would lose its focus at each key. Typing passes through
  // typedBound with the old value of this field; leaving the field runs afterEditing on the whole
  // filter.
  const field = (name: keyof BandFilter) => (
    <StyledTextInput
      accessibilityLabel={labels[name]}
      value={String(filter[name])}
      keyboardType="numeric"
      maxLength={3}
      onChangeText={(text) => setFilter((old) => ({ ...old, [name]: typedBound(old[name], text) }))}
      onBlur={() => setFilter((old) => afterEditing(old, name))}
      style={styles.field}
    />
  );
  return (
    <SheetFrame
      hide={hide}
      confirm={{ onPress: () => hideThen(() => dispatch(changeFilterInfo(filter))) }}
      style={styles.sheet}
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.body}>
        {bands.map(([title, lowest, highest]) => (
          <View key={title}>
            <PopTitleItem title={title} containerStyle={styles.title} />
            <View style={styles.band}>
              {field(lowest)}
              <View style={styles.dash} />
              {field(highest)}
            </View>
          </View>
        ))}
      </ScrollView>
    </SheetFrame>
  );
}

/**
 * Called without arguments by the edit buttons of the grade report.
 */
export const chooseScore = defineSheet(chooseScoreComponentName, ChooseScore);

const styles = StyleSheet.create({
  sheet: { height: 360 },
  body: { ...column.form, paddingHorizontal: 16, paddingBottom: 16 },
  title: { alignItems: 'flex-start' },
  band: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  field: { flex: 1, height: 38, borderRadius: 19, textAlign: 'center', backgroundColor: colors.line },
  dash: { width: 12, height: 1, backgroundColor: colors.hint },
});
