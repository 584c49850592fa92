/*
 * Edits the largest number of questions per student. Typed text goes through `countOf` into the
 * slice, and the field shows the stored number again, so what is seen is what the search will use.
 */
import { StyleSheet, View } from 'react-native';
import { countOf } from '@/domain/works/screening';
import { dispatch } from '@/store/store';
import { NumberSentence } from '@/ui/inputs/NumberSentence';
import { actions, useVolume } from './volume';

export const CountItem = () => (
  <View style={styles.count}>
    <NumberSentence
      before="每位学生按正确率由高到低最多推送"
      after="道题"
      label="推送题目数"
      value={String(useVolume().maxCount)}
      maxLength={3}
      onChangeText={(typed) => dispatch(actions.changeMaxCount(countOf(typed)))}
    />
  </View>
);

const styles = StyleSheet.create({ count: { paddingHorizontal: 12, paddingTop: 20 } });
