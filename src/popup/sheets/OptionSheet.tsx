/*
 * Offers a few texts to choose from, with a cancel row below them. A tap on an option goes through
 * `hideThen`, which closes the sheet and then calls `choose` with the option's index, so `choose`
 * may open another popup once this one has gone. The cancel row only hides the sheet, without
 * calling `choose`.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { PopupProps } from '@/popup/define';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { SheetFrame } from './SheetFrame';

interface OptionSheetProps extends PopupProps {
  /**
   * Each text is also its row's React key, so no two may be equal.
   */
  options: string[];
  /** Gets the choice once the sheet has closed. */
  choose: (index: number) => void;
}

/** A few ways to go on, and none of them. */
export const OptionSheet = ({ options, choose, hide, hideThen }: OptionSheetProps) => (
  <SheetFrame hide={hide} title="请选择" header={null}>
    {options.map((option, index) => (
      <TouchableWithoutFeedback key={option} onPress={() => hideThen(() => choose(index))}>
        <View style={[styles.row, index > 0 && styles.line]}>
          <Text style={styles.option}>{option}</Text>
        </View>
      </TouchableWithoutFeedback>
    ))}
    <View style={styles.gap} />
    <TouchableWithoutFeedback onPress={hide}>
      <View style={styles.row}>
        <Text style={styles.cancel}>取消</Text>
      </View>
    </TouchableWithoutFeedback>
  </SheetFrame>
);

/**
 * `line` skips the first row: three options have two lines between them.
 */
const styles = StyleSheet.create({
  row: { height: 60, alignItems: 'center', justifyContent: 'center' },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.disabled },
  option: { fontSize: 18, color: colors.primary },
  gap: { height: 8, backgroundColor: colors.page },
  cancel: { fontSize: 18, fontWeight: 'bold', color: colors.text },
});
