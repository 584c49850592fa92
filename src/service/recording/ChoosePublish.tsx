/*
 * Asks in a sheet who may see a lesson. The pick stays in local state until it is confirmed, and
 * then goes to `submit` by way of `hideThen`; closing with `hide` submits nothing.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Scope } from '@/domain/lessons/microLesson';
import type { Choices } from '@/popup/rows/SettingRow';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { ScopeChoices, type ScopeProps } from './ScopeChoices';

// prettier-ignore
const choices: Choices['choices'] = [['自己', Scope.author], ['本校', Scope.school], ['公共', Scope.everybody]];

/** `needBottom` lifts it off the lower edge, for a screen in landscape. */
export default function ChoosePublish({
  initValue,
  needBottom,
  submit,
  hide,
  hideThen,
}: ScopeProps & { needBottom?: boolean }) {
  // `??` falls back to the school only for a missing value, so a 0 would be kept. A later change
  // of `initValue` has no effect while this is mounted.
  const [scope, setScope] = useState(initValue ?? Scope.school);
  return (
    <SheetFrame
      title="公开设置"
      hide={hide}
      confirm={{ onPress: () => hideThen(() => submit(scope)) }}
      style={[styles.sheet, needBottom && styles.lifted]}
    >
      <View style={styles.body}>
        <ScopeChoices choices={choices} value={scope} onChange={setScope} />
      </View>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({
  sheet: { height: 260 },
  lifted: { marginBottom: 40 },
  body: { flex: 1, justifyContent: 'center' },
});
