/*
 * Lays out one setting per line: the title, a hint if there is one, then the control. `ChoiceRow`
 * and `ChipsRow` both wrap `SettingRow` and put their control in as its children, the first radios
 * with numbers as values, the second chips found by id.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Named } from '@/domain/account/user';
import { ChipRow } from '@/ui/chips/ChipRow';
import { colors } from '@/ui/colors';
import { Radios, type RadiosProps } from '@/ui/rows/Radios';
import { PopTitleItem } from './PopTitleItem';

interface SettingRowProps {
  title?: string;
  /**
   * An empty text is left out like a missing one; `!!` keeps the bare string from landing in a
   * View.
   */
  hint?: string;
  children?: ReactNode;
}

/** One line of a sheet of settings. */
export const SettingRow = ({ title, hint, children }: SettingRowProps) => (
  <View style={styles.row} role="group" aria-label={title}>
    <PopTitleItem title={title} containerStyle={styles.title} />
    {!!hint && <Text style={styles.hint}>{hint}</Text>}
    {children}
  </View>
);

export interface Choices {
  title: string;
  /**
   * In `yesOrNo` 是 is 0 and 否 is 1, so testing such a value for truth would turn the answer round.
   */
  choices: [name: string, value: number][];
}

/** A setting with a few values to choose from. */
export const ChoiceRow = ({ title, ...radios }: Choices & RadiosProps<number>) => (
  <SettingRow title={title}>
    <Radios {...radios} />
  </SettingRow>
);

interface ChipsRowProps {
  title: string;
  /**
   * Every item whose id equals `id` is shown as chosen, so ids must differ.
   */
  items: Named[];
  /** Of the chosen one. */
  id?: string;
  onChange: (id: string, index: number) => void;
}

/** A setting whose values come from a list. */
export const ChipsRow = ({ title, items, id, onChange }: ChipsRowProps) => (
  <SettingRow title={title}>
    <ChipRow
      items={items}
      isSelected={(item) => item.id === id}
      onPress={(item, index) => onChange(item.id, index)}
      style={styles.chips}
    />
  </SettingRow>
);

// prettier-ignore
export const yesOrNo: Choices['choices'] = [['是', 0], ['否', 1]];

/**
 * The title's `height: 'auto'` lifts the 54 set by `PopTitleItem`, which would stretch the row
 * beyond its minimum of 48.
 */
const styles = StyleSheet.create({
  row: { minHeight: 48, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  title: { height: 'auto', minWidth: 80, paddingRight: 12, alignItems: 'flex-start' },
  hint: { fontSize: 12, color: colors.hint },
  chips: { flexGrow: 1, flexShrink: 1, marginLeft: -15 },
});
