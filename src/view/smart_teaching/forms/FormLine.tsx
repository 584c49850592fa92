/*
 * Lays out one line of a record form, with its title on the left and its control on the right, and
 * fixes the props that form rows share. PickerLine builds on FormLine for values picked elsewhere;
 * other controls go in as children. Rows hold no values of their own: they read the draft and
 * report changes through change.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FormSetting, RecordDraft, RecordForm } from '@/domain/research/recordForms';
import { PopTitleItem } from '@/popup/rows/PopTitleItem';
import { colors } from '@/ui/colors';
import { ChoiceBox } from '@/ui/inputs/ChoiceBox';

/** What every row of a record's form gets. */
export interface RowProps {
  form: RecordForm;
  setting: FormSetting;
  draft: RecordDraft;
  /**
   * Takes only the fields that differ, as in { period: 3 }.
   */
  change: (changed: Partial<RecordDraft>) => void;
}

interface FormLineProps {
  title: string;
  isOptional?: boolean;
  children?: ReactNode;
}

/**
 * A line is marked as required unless isOptional is given, so a new row has the dot by default.
 */
export const FormLine = ({ title, isOptional, children }: FormLineProps) => (
  <View style={styles.line} role="group" aria-label={title}>
    <PopTitleItem title={title} needDot={!isOptional} containerStyle={styles.title} />
    <View style={styles.control}>{children}</View>
  </View>
);

interface PickerLineProps extends Omit<FormLineProps, 'children'> {
  value?: string;
  placeholder: string;
  /** None: there is nothing to choose. */
  onPress?: () => void;
}

/** A line whose value is chosen in another sheet. */
export const PickerLine = ({ value, placeholder, onPress, ...line }: PickerLineProps) => (
  <FormLine {...line}>
    <ChoiceBox value={value} placeholder={placeholder} onPress={onPress} style={[fieldStyles.box, styles.picker]} />
  </FormLine>
);

/**
 * Shared with the text and time rows, so that typed and picked values sit in boxes of the same
 * look.
 */
export const fieldStyles = StyleSheet.create({
  box: {
    width: '100%',
    height: 38,
    paddingHorizontal: 12,
    borderRadius: 6,
    borderWidth: 0,
    backgroundColor: colors.page,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
  },
  text: { flex: 1, fontSize: 15, color: colors.text },
});

const styles = StyleSheet.create({
  line: { paddingRight: 16, flexDirection: 'row' },
  title: { height: 50, minWidth: 84, paddingLeft: 24, alignItems: 'flex-start' },
  control: { flex: 1, paddingVertical: 6, justifyContent: 'center' },
  picker: { paddingRight: 4 },
});
