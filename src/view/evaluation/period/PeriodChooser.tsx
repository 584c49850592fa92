import { StyleSheet, Text, View } from 'react-native';
import { modeNames, PeriodMode, pillText } from '@/domain/evaluation/period';
import { TouchableOpacity } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import type { useReportPeriod } from './useReportPeriod';

interface PeriodChooserProps extends ReturnType<typeof useReportPeriod> {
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
    <View style={styles.modes}>
      {modeNames.slice(0, lastMode + 1).map((name, mode: PeriodMode) => (
        <TouchableOpacity
          key={name}
          onPress={() => chooseMode(mode)}
          accessibilityState={{ selected: mode === period.mode }}
          style={[styles.pill, styles.mode, mode === period.mode && styles.current]}
        >
          <Text style={[styles.name, mode === period.mode && styles.currentName]}>{name}</Text>
        </TouchableOpacity>
      ))}
    </View>
    <TouchableOpacity key={period.mode} disabled={awaited.length > 0} onPress={openSheet} style={styles.pill}>
      <Text numberOfLines={1} style={[styles.name, styles.choice, awaited.length > 0 && styles.waiting]}>
        {pillText(period, years)}
      </Text>
    </TouchableOpacity>
  </View>
);

const styles = StyleSheet.create({
  chooser: { ...column.form, gap: 12 },
  modes: { flexDirection: 'row', justifyContent: 'center', gap: 12 },
  pill: { height: 32, borderRadius: 16, borderWidth: 1, borderColor: colors.disabled, justifyContent: 'center' },
  mode: { width: 64 },
  current: { borderColor: '#4880E1', backgroundColor: '#4880E1' },
  name: { fontSize: 14, color: colors.text, textAlign: 'center' },
  currentName: { color: colors.white },
  waiting: { color: colors.hint },
  choice: { paddingHorizontal: 12, color: colors.primary },
});
