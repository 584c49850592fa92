/*
 * Draws a question as a row of number, content and tick. The content and the tick are separate
 * touch areas: the first calls `previewAction`, the second `onPress`, and `disabled` stops only
 * the tick. With `isTitle` the row becomes a heading that grows with its content and reacts to no
 * tap.
 */
import { StyleSheet, View } from 'react-native';
import { narrowNumber, type ShownQuestion } from '@/domain/works/question';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { NumberedQuestion, numberWidth, QuestionNumber } from '@/ui/content/NumberedQuestion';
import { CheckMark } from '@/ui/rows/CheckMark';

interface TopicItemProps extends ShownQuestion {
  questionNumber?: string | number;
  /**
   * When false, a gap of 12 stands in the number's place.
   */
  showQuestionNumber?: boolean;
  /** Of the whole row. */
  maxWidth: number;
  /** A heading: at its full height, without a tick or a preview. */
  isTitle?: boolean;
  isSelected?: boolean;
  disabled?: boolean;
  /** Of the tick. */
  onPress?: () => void;
  /** A tap on the question. */
  previewAction?: () => void;
}

/**
 * Fixed for rows that aren't headings, so a list can work out its offsets without measuring; the
 * sheet of picked questions builds its row height on it.
 */
export const topicItemHeight = 100;
/**
 * Comes off the question's width along with `numberWidth`, even in a row that shows no tick or no
 * number.
 */
const tickWidth = 60;

/** The beginning of a question, with a tick to pick it. */
export function TopicItem(props: TopicItemProps) {
  const { showQuestionNumber = true, isTitle, isSelected = false, disabled, onPress, previewAction } = props;
  // The narrowed form is also what the tick's label says: "（1）（2）" gives "选择题目(1)（2）".
  const number = narrowNumber(props.questionNumber);
  return (
    <View style={[styles.row, !isTitle && styles.clipped]}>
      {showQuestionNumber ? <QuestionNumber number={number} /> : <View style={styles.gap} />}
      <TouchableWithoutFeedback onPress={isTitle ? undefined : previewAction && (() => previewAction())}>
        <View style={styles.question}>
          <NumberedQuestion
            html={props.showQbtContent}
            zoomScale={props.zoomScalePhoneTopic}
            maxWidth={props.maxWidth - numberWidth - tickWidth}
            fade={isTitle ? undefined : 60}
          />
        </View>
      </TouchableWithoutFeedback>
      {!isTitle && (
        <TouchableWithoutFeedback
          accessibilityLabel={`选择题目${number}`}
          accessibilityState={{ selected: isSelected }}
          disabled={disabled}
          onPress={() => onPress?.()}
        >
          <View style={styles.tick}>
            <CheckMark checked={isSelected} disabled={disabled} size={24} />
          </View>
        </TouchableWithoutFeedback>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', backgroundColor: colors.white },
  clipped: { height: topicItemHeight, paddingTop: 8 },
  gap: { width: 12 },
  question: { flex: 1 },
  tick: { width: tickWidth, alignItems: 'center', justifyContent: 'center' },
});
