import { Image, StyleSheet, Text, View } from 'react-native';
import { dispatch } from '@/store/store';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { choose_multi_buttons_image } from '@/ui/images';
import { RowTitle } from '@/ui/rows/RowTitle';
import { actions, useVolume } from './volume';

const ruleNames = [
  ['原错题', 'isOriginal'],
  ['相似题', 'isSimilarity'],
] as const;

export function RulesItem() {
  const { isOriginal, isSimilarity } = useVolume();
  const rules = { isOriginal, isSimilarity };
  return (
    <>
      <RowTitle title="配题规则" />
      <Text style={styles.hint}>（全选时配原错题+1道相似题）</Text>
      <View style={styles.rules}>
        {ruleNames.map(([title, rule]) => (
          <TouchableWithoutFeedback
            key={rule}
            accessibilityState={{ selected: rules[rule] }}
            onPress={() => dispatch(actions.changeRules({ ...rules, [rule]: !rules[rule] }))}
          >
            <View style={styles.rule}>
              <Image source={choose_multi_buttons_image[rules[rule] ? 1 : 0]} style={styles.tick} />
              <Text style={styles.ruleName}>{title}</Text>
            </View>
          </TouchableWithoutFeedback>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  hint: { paddingHorizontal: 12, paddingBottom: 10, fontSize: 13, color: colors.hint },
  rules: { paddingHorizontal: 12, flexDirection: 'row', gap: 32 },
  rule: { height: 40, flexDirection: 'row', alignItems: 'center', gap: 8 },
  tick: { width: 16, height: 16 },
  ruleName: { fontSize: 14, color: colors.text },
});
