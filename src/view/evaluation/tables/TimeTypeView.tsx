/*
 * Draws the switch between day, week and month and, when asked, a second one between mean and
 * total. Both are the same Switch, which turns a table of names and codes into tappable words.
 * Nothing is kept here: a tap hands the code to the caller, and the mark moves once the caller
 * passes the new code back.
 */
import { Fragment } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TimeType } from '@/domain/evaluation/reportTime';
import { TouchableOpacity } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface TimeTypeViewProps {
  timeType: TimeType;
  onPress: (timeType: TimeType) => void;
  isShowTotal: boolean;
  /**
   * A code and not a flag: 1 or 2, whose meaning depends on isClass. With isClass, 1 marks 平均;
   * without it, 1 marks 总分. A caller's first value must therefore fit the isClass that it passes.
   */
  isByTotal: number;
  byTotalOnPress: (code: number) => void;
  /** A class's table codes mean and sum the other way round than groups and teams do. */
  isClass?: boolean;
}

export const TimeTypeView = ({
  timeType,
  onPress,
  isShowTotal,
  isByTotal,
  byTotalOnPress,
  isClass,
}: TimeTypeViewProps) => (
  <View style={styles.row}>
    <Switch
      label="时间"
      codes={{ 日: TimeType.day, 周: TimeType.week, 月: TimeType.month }}
      chosen={timeType}
      choose={onPress}
    />
    {isShowTotal && (
      <Switch
        label="排序"
        codes={isClass ? { 平均: 1, 总分: 2 } : { 平均: 2, 总分: 1 }}
        chosen={isByTotal}
        choose={byTotalOnPress}
      />
    )}
  </View>
);

interface SwitchProps {
  label: string;
  /**
   * The names shown, each with the code that a tap reports. Names that are not whole numbers keep
   * the order in which they are written, so that is also the order on screen.
   */
  codes: Record<string, number>;
  chosen: number;
  choose: (code: number) => void;
}

/**
 * The bar goes before each choice except the first, so three choices get two bars. A tap on the
 * marked choice still calls choose; useReportTime's chooseType ignores it.
 */
const Switch = ({ label, codes, chosen, choose }: SwitchProps) => (
  <View style={styles.group}>
    <Text style={styles.label}>{label}</Text>
    {Object.entries(codes).map(([name, code], place) => (
      <Fragment key={name}>
        {place > 0 && <Text style={styles.bar}>|</Text>}
        <TouchableOpacity onPress={() => choose(code)} accessibilityState={{ selected: code === chosen }}>
          <Text style={[styles.choice, code === chosen && styles.chosen]}>{name}</Text>
        </TouchableOpacity>
      </Fragment>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { paddingLeft: 16, paddingRight: 6, flexDirection: 'row', justifyContent: 'space-between' },
  group: { flexDirection: 'row', alignItems: 'center' },
  label: { fontSize: 14, color: colors.hint },
  bar: { color: colors.placeholder },
  choice: { paddingHorizontal: 10, lineHeight: 44, fontSize: 15, color: colors.text },
  chosen: { color: colors.primary },
});
