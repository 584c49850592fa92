/*
 * Edits a section's questions in local state and returns the full list on confirming. One of two
 * modes is active, scores or option counts, and every stepper writes that mode's field through
 * set: for all questions, for the ticked ones or for a single one. The given list stays untouched
 * and serves as the source of answers, as the state to return to when the mode changes, and as the
 * measure of whether anything is unsaved.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { scoreRange, withOptionCount } from '@/domain/cards/card';
import { toggled } from '@/domain/toggled';
import type { CardQuestion } from '@/domain/works/sections';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { TextButton } from '@/ui/buttons/TextButton';
import { Segments } from '@/ui/chips/Segments';
import { colors } from '@/ui/colors';
import { Stepper } from '@/ui/inputs/Stepper';
import { column } from '@/ui/layout/column';
import { CheckRow } from '@/ui/rows/CheckRow';

export const editTopicScoreModuleName = 'EditTopicScore';

/**
 * The field is read for the shown values and decides in set what is written; the range limits the
 * steppers.
 */
const modes = [
  { name: '分值', field: 'score', range: scoreRange },
  { name: '选项数', field: 'optionCount', range: { min: 1, max: 7 } },
] as const;

/** After a change for all questions, those of single ones are ignored for this long. */
const restTime = 1000;
/**
 * Handed to useState as a function, so the time is read only when the sheet is first drawn.
 */
const clock = () => Date.now();

interface EditTopicScoreProps extends PopupProps {
  questionBankTopicDomains: CardQuestion[];
  submit: (questions: CardQuestion[]) => void;
}

/** Sets the scores or the option counts of a section's questions. */
function EditTopicScore({ questionBankTopicDomains: given, submit, hide, hideThen }: EditTopicScoreProps) {
  const [mode, setMode] = useState<(typeof modes)[number]>(modes[0]);
  // Begins as the very array given, so a different identity means unsaved edits, even if the
  // values were set back by hand.
  const [questions, setQuestions] = useState(given);
  // Undefined shows a stepper in each row; a list, even an empty one, shows check rows. It holds
  // places, not question numbers.
  const [chosen, setChosen] = useState<number[]>();
  const [changedAll, setChangedAll] = useState(clock);
  const stepper = { enabled: true, ...mode.range };

  // Questions are matched with the given ones by place, so both lists must keep the same order and
  // length. Those not meant keep their objects. An option count above 7 is held at 7.
  function set(value: number, isMeant: (place: number) => boolean) {
    // Cut from the given answer: on its way to 4 a stepper passes 1.
    const changes = ({ answerContent }: CardQuestion) =>
      mode.field === 'score' ? { score: value } : withOptionCount(answerContent, Math.min(value, mode.range.max));
    setQuestions(questions.map((each, place) => (isMeant(place) ? { ...each, ...changes(given[place]!) } : each)));
  }
  // Starts the rest time: a single stepper's change is dropped up to 1000 ms later and taken from
  // 1001 on.
  function setAll(value: number) {
    set(value, () => true);
    setChangedAll(clock());
  }
  // A real switch discards the edits, so only one mode's changes can be confirmed: scores raised
  // to 5 are back at the given ones after going to '选项数'. Pressing the active mode again keeps
  // them.
  function switchTo(next: typeof mode) {
    if (next !== mode) setQuestions(given);
    setMode(next);
  }
  // The stepper shows the stored value, so a dropped change leaves the number as it was. While
  // choosing, that value appears as the note of the check row.
  const row = (question: CardQuestion, place: number) =>
    chosen ? (
      <CheckRow
        name={String(question.questionNumber)}
        note={question[mode.field]}
        checked={chosen.includes(place)}
        wait={0}
        onPress={() => setChosen(toggled(chosen, place))}
        style={styles.row}
      />
    ) : (
      <View style={styles.row}>
        <Text style={styles.text}>{question.questionNumber}</Text>
        <Stepper
          {...stepper}
          label={`第${question.questionNumber}题${mode.name}`}
          value={question[mode.field]}
          onValueChange={(value) => clock() - changedAll > restTime && set(value, (at) => at === place)}
        />
      </View>
    );
  // Ending the selection of several questions forgets the ticks but keeps the values set by them.
  return (
    <SheetFrame
      title="调整设置"
      hide={hide}
      confirm={{ onPress: () => hideThen(() => submit(questions)) }}
      isUnsaved={questions !== given}
      style={styles.sheet}
    >
      <Segments
        titles={modes.map(({ name }) => name)}
        index={modes.indexOf(mode)}
        onPress={(place) => switchTo(modes[place]!)}
        style={styles.modes}
      />
      <View style={styles.row}>
        <Text style={[styles.text, styles.bold]}>全部设置</Text>
        <Stepper {...stepper} label="全部设置" onValueChange={setAll} />
      </View>
      <View style={styles.row}>
        <Text style={[styles.text, styles.bold]}>单题设置</Text>
        <TextButton
          title={chosen ? '确定' : '多选'}
          wait={0}
          onPress={() => setChosen(chosen ? undefined : [])}
          style={styles.link}
        />
        {chosen && (
          <Stepper {...stepper} label="所选题目" onValueChange={(value) => set(value, (at) => chosen.includes(at))} />
        )}
      </View>
      <FlatList data={questions} renderItem={({ item, index }) => row(item, index)} />
    </SheetFrame>
  );
}

/**
 * Card opens this for a template's section and puts the returned questions in place of the old
 * ones.
 */
export const editTopicScore = defineSheet(editTopicScoreModuleName, EditTopicScore);

const styles = StyleSheet.create({
  sheet: { height: 450 },
  modes: { width: 161, alignSelf: 'center' },
  row: { ...column.form, minHeight: 40, paddingHorizontal: 16, gap: 10, flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1, fontSize: 15, color: colors.text },
  bold: { fontWeight: 'bold' },
  link: { paddingHorizontal: 8 },
});
