/*
 * Lets the teacher change how marking moves between students and when the score panel opens.
 * Values are read from the store and each change is dispatched at once, so the sheet has no draft:
 * closing it without confirming undoes nothing. Confirming merely closes the sheet and then runs
 * `submit`. The same rows serve both orientations, with lower rows and the score choices side by
 * side when `isPort` is false.
 */
import { ScrollView, StyleSheet, Switch, Text, View } from 'react-native';
import { toggled } from '@/domain/toggled';
import type { PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { changeAutoByPage, changeScoreShow, changeshowAllStu } from '@/store/slices/correct';
import { dispatch, useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { whiteThumb } from '@/ui/inputs/whiteThumb';
import { column } from '@/ui/layout/column';
import { CheckRow } from '@/ui/rows/CheckRow';

interface CorrectionSettingsProps extends PopupProps {
  isPort: boolean;
  byTopic: boolean;
  /** After "确定", once the sheet has closed; every change counts from the moment it is made. */
  submit: () => void;
}

/** In the order of their numbers in `scoreShow`. */
const occasions = ['半对时弹出', '对号时弹出', '错号时弹出'];

export function CorrectionSettings({ isPort, byTopic, submit, hide, hideThen }: CorrectionSettingsProps) {
  // `scoreShow` lists the numbers of the ticked occasions: [0, 2] ticks the first and the third. A
  // press hands its number to `toggled`, so reordering `occasions` would change what stored
  // numbers mean.
  const { autoByPage, showAllStu, scoreShow } = useSelector(({ correct }) => correct);
  // Built at each render, so the switches show what the store holds now.
  const switches = [
    { title: `自动按${byTopic ? '题' : '页'}切换学生`, value: autoByPage, change: changeAutoByPage },
    { title: '显示全部学生', value: showAllStu, change: changeshowAllStu },
  ];
  // `low` comes last to override the minimum height of `row`; in portrait the entry is false,
  // which React Native skips.
  const row = [styles.row, !isPort && styles.low];
  return (
    <SheetFrame
      title="批改设置"
      hide={hide}
      confirm={{ onPress: () => hideThen(submit) }}
      style={{ height: isPort ? 447 : 269 }}
    >
      <ScrollView contentContainerStyle={[column.form, styles.body]}>
        {switches.map(({ title, value, change }) => (
          <View key={title} style={[row, styles.spread]}>
            <Text style={styles.text}>{title}</Text>
            <Switch
              aria-label={title}
              value={value}
              onValueChange={(isOn) => void dispatch(change(isOn))}
              trackColor={{ false: colors.placeholder, true: colors.primary }}
              {...whiteThumb}
            />
          </View>
        ))}
        <View style={!isPort && [row, styles.spread]}>
          <View style={row}>
            <Text style={[styles.text, styles.heading]}>打分框</Text>
          </View>
          {occasions.map((title, occasion) => (
            <CheckRow
              key={title}
              name={title}
              checked={scoreShow.includes(occasion)}
              onPress={() => dispatch(changeScoreShow(toggled(scoreShow, occasion)))}
              style={row}
            />
          ))}
        </View>
      </ScrollView>
    </SheetFrame>
  );
}

/**
 * In portrait the six rows need at least 6 × 52 = 312 of the sheet's 447; otherwise three rows of
 * 42 need 126 of 269.
 */
const styles = StyleSheet.create({
  body: { paddingHorizontal: 20 },
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 8 },
  low: { minHeight: 42 },
  spread: { justifyContent: 'space-between' },
  text: { fontSize: 16, color: colors.text },
  heading: { fontWeight: 'bold' },
});
