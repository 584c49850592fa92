/*
 * Shows two independent check rows for which questions go into the paper. Both flags live in the
 * slice and are replaced together, so each press has to send the untouched one as well.
 */
import { StyleSheet, Text, View } from 'react-native';
import { dispatch } from '@/store/store';
import { colors } from '@/ui/colors';
import { CheckRow } from '@/ui/rows/CheckRow';
import { RowTitle } from '@/ui/rows/RowTitle';
import { actions, useVolume } from './volume';

const ruleNames = [
  ['原错题', 'isOriginal'],
  ['相似题', 'isSimilarity'],
] as const;

export function RulesItem() {
  const { isOriginal, isSimilarity } = useVolume();
  // With `isOriginal` true and `isSimilarity` false, pressing the second row sends both as true.
  // Nothing here stops both from being turned off.
  const rules = { isOriginal, isSimilarity };
  return (
    <>
      <RowTitle title="配题规则" />
      <Text style={styles.hint}>（全选时配原错题+1道相似题）</Text>
      <View style={styles.rules}>
        {ruleNames.map(([title, rule]) => (
          <CheckRow
            key={rule}
            name={title}
            checked={rules[rule]}
            onPress={() => dispatch(actions.changeRules({ ...rules, [rule]: !rules[rule] }))}
          />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  hint: { paddingHorizontal: 12, paddingBottom: 10, fontSize: 13, color: colors.hint },
  rules: { paddingHorizontal: 12, flexDirection: 'row', gap: 32 },
});
