/*
 * Shows a question's options as a row and reports each tap as the whole new answer. It keeps no
 * state, so a tap shows only once the caller passes the answer back in `item`.
 */
import { pickedAnswer, type EditedQuestion } from '@/domain/editing/editedQuestion';
import { toggleAnswer } from '@/domain/works/answerContent';
import { OptionRow } from '@/view/card/OptionRow';

interface AnswerStyleProps {
  item: EditedQuestion;
  /** After every tap, with the answer as it then is. */
  updateCallback: (answerContent: string) => void;
}

const fiveOfSevenPicks = 5;

export function AnswerStyle({ item, updateCallback }: AnswerStyleProps) {
  const question = { ...item, answerContent: pickedAnswer(item) };
  return (
    <OptionRow
      question={question}
      onPress={(index) => updateCallback(toggleAnswer(question, index, fiveOfSevenPicks))}
    />
  );
}
