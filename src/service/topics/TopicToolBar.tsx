/*
 * Shows a question's correct rate with a text worded by the caller, and on request the toggle for
 * its similar questions. It keeps no state: whether the questions are unfolded and how many are
 * picked come in as props, and a tap only calls `onPress`.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { figure } from '@/domain/reports/figure';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_images } from '@/ui/images';

export interface TopicToolBarProps {
  item: QuestionBankTopicDomain;
  /** What follows the correct rate, such as "错 3 人". */
  countText: (item: QuestionBankTopicDomain) => string;
  /** It tells of the similar questions, and a tap there is `onPress`. */
  showMatchCount?: boolean;
  /**
   * This and the two below count only with `showMatchCount`. With 2 here and an `allVariantCount`
   * of 5 the toggle reads "相似题 (2/5)".
   */
  selectCount?: number;
  unFold?: boolean;
  onPress?: () => void;
}

/** How a question has fared. */
export const TopicToolBar = ({ item, countText, showMatchCount, selectCount, unFold, onPress }: TopicToolBarProps) => (
  <View style={styles.bar}>
    <Text style={styles.figures}>{`正确率 ${figure(item.correctRate)} %    ${countText(item)}`}</Text>
    {showMatchCount && (
      <SimilarToggle picked={selectCount ?? 0} count={item.allVariantCount ?? 0} unFold={unFold} onPress={onPress} />
    )}
  </View>
);

/**
 * Both numbers are required here; the bar passes 0 for one it lacks, so the toggle then reads
 * (0/0).
 */
interface SimilarToggleProps extends Pick<TopicToolBarProps, 'unFold' | 'onPress'> {
  picked: number;
  count: number;
}

/** Folds and unfolds the questions that are like the one above. */
export const SimilarToggle = ({ picked, count, unFold, onPress }: SimilarToggleProps) => (
  <TouchableWithoutFeedback onPress={() => onPress?.()} accessibilityState={{ expanded: !!unFold }}>
    <View style={styles.similar}>
      <Text style={styles.count}>
        相似题 ({picked}/{count})
      </Text>
      <Image source={arrow_images[unFold ? 1 : 0]} tintColor={colors.primary} style={styles.arrow} />
    </View>
  </TouchableWithoutFeedback>
);

/**
 * The bar has a least height, not a fixed one, so figures that wrap make it taller. `similar`
 * stretches to that height, which makes the whole end of the bar take the tap.
 */
const styles = StyleSheet.create({
  bar: { minHeight: 33, paddingLeft: 14, flexDirection: 'row', alignItems: 'center', backgroundColor: colors.page },
  figures: { flex: 1, fontSize: 13, color: colors.secondary },
  similar: { alignSelf: 'stretch', paddingHorizontal: 14, flexDirection: 'row', alignItems: 'center', gap: 6 },
  count: { fontSize: 13, color: colors.primary },
  arrow: { width: 9, height: 5.5 },
});
