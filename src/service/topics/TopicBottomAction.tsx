/*
 * Offers the two steps that follow picking: a look at the picked questions, with their number on
 * the button, and making the paper. Neither button is disabled at zero, so both callbacks are also
 * called with nothing picked.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ButtonRow } from '@/ui/buttons/ButtonRow';
import { colors } from '@/ui/colors';
import { usePageEnd } from '@/ui/layout/usePageEnd';

interface TopicBottomActionProps {
  /**
   * Shown as (0) while the caller has no number.
   */
  totalCount?: number;
  previewAction: () => void;
  submitAction: () => void;
}

/** The bar under a list of questions to pick from. */
export function TopicBottomAction({ totalCount = 0, previewAction, submitAction }: TopicBottomActionProps) {
  const count = <Text style={styles.count}>({totalCount})</Text>;
  return (
    <View style={styles.bar}>
      <ButtonRow
        buttons={[
          { title: '已勾题目', suffix: count, look: 'tinted', onPress: previewAction },
          { title: '出卷', onPress: submitAction },
        ]}
        style={usePageEnd()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.disabled, backgroundColor: colors.white },
  count: { color: '#FF5B00' },
});
