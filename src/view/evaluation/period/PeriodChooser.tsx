/*
 * Draws the mode segments and a pill that tells the current choice and opens the sheet for
 * changing it. It has no state of its own: the screens spread the result of useReportPeriod into
 * it. While that hook awaits a read, the pill is disabled and greyed.
 */
import { StyleSheet, Text, View } from 'react-native';
import { modeNames, PeriodMode, pillText } from '@/domain/evaluation/period';
import { TouchableOpacity } from '@/ui/buttons/touchables';
import { Segments } from '@/ui/chips/Segments';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import type { useReportPeriod } from './useReportPeriod';

interface PeriodChooserProps extends ReturnType<typeof useReportPeriod> {
  /**
   * The last mode on offer, itself included. The place of a segment is used as the mode, so
   * modeNames must follow the numbering of PeriodMode from 0.
   */
  lastMode?: PeriodMode;
}

/** The modes, and a pill with the current one's choice. */
export const PeriodChooser = ({
  period,
  years,
  awaited,
  chooseMode,
  openSheet,
  lastMode = PeriodMode.term,
}: PeriodChooserProps) => (
  <View style={styles.chooser}>
    <Segments
      titles={modeNames.slice(0, lastMode + 1)}
      index={period.mode}
      onPress={chooseMode}
      selectColor="#4880E1"
    />
    <TouchableOpacity key={period.mode} disabled={awaited.length > 0} onPress={openSheet} style={styles.pill}>
      <Text numberOfLines={1} style={[styles.choice, awaited.length > 0 && styles.waiting]}>
        {pillText(period, years)}
      </Text>
    </TouchableOpacity>
  </View>
);

/**
 * waiting wins over the colour of choice because it comes later in the style array of the pill's
 * text; the order here does not matter.
 */
const styles = StyleSheet.create({
  chooser: { ...column.form, gap: 12 },
  pill: { height: 32, borderRadius: 16, borderWidth: 1, borderColor: colors.disabled, justifyContent: 'center' },
  waiting: { color: colors.hint },
  choice: { paddingHorizontal: 12, fontSize: 14, color: colors.primary, textAlign: 'center' },
});
