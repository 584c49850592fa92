/*
 * Shows a sheet of question numbers and hands the pressed question to its caller. A press goes
 * through `hideThen`, so `submit` can open another screen or start a recording without the sheet
 * in its way.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { bareNumber, type QuestionBankTopicDomain } from '@/domain/works/question';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { colors } from '@/ui/colors';
import { ChooseItem } from '@/ui/rows/ChooseItem';

interface ChooseTopicProps extends PopupProps {
  /**
   * The ids serve as React keys, so each may occur once; useCommentVideo drops repeated ones
   * beforehand. An entry may also stand for the whole work.
   */
  questions: QuestionBankTopicDomain[];
  /** Once the sheet has closed. */
  submit: (question: QuestionBankTopicDomain) => void;
}

/** Asks which question a comment video is about. */
const ChooseTopic = ({ questions, submit, hide, hideThen }: ChooseTopicProps) => (
  <SheetFrame title="选择题目" hide={hide} style={styles.sheet}>
    <ScrollView contentContainerStyle={styles.grid}>
      {questions.map((question) => (
        <ChooseItem
          key={question.id}
          name={bareNumber(question)}
          onPress={() => hideThen(() => submit(question))}
          viewStyle={styles.chip}
          textStyle={styles.number}
        />
      ))}
    </ScrollView>
  </SheetFrame>
);

/**
 * The name is exported apart from the opener, as with the other sheets of marking.
 */
export const chooseTopicComponentName = 'ChooseTopic';
export const chooseTopic = defineSheet(chooseTopicComponentName, ChooseTopic);

const styles = StyleSheet.create({
  sheet: { minHeight: 260 },
  grid: { padding: 8, flexDirection: 'row', flexWrap: 'wrap' },
  chip: { minWidth: 70, borderWidth: 1, borderColor: colors.primary, backgroundColor: colors.white },
  number: { fontSize: 14, color: colors.primary },
});
