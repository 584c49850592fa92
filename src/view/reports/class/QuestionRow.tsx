/*
 * Draws one entry of a class's question report. NumberedQuestion shows the number and text; unless
 * isHeading holds, optionRows then splits the answers into lines for OptionItem, and OtherItem and
 * ScoreItem read the same question object. Taps are left to StudentCount and the details button.
 * The row is memoized on its one prop, so a list that passes the same question object again does
 * not redraw it.
 */
import { memo } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { ownEntry } from '@/domain/ownEntry';
import { figure } from '@/domain/reports/figure';
import { isSection, optionRows, type OptionLine } from '@/domain/reports/questions';
import type { QuestionReportRow } from '@/domain/reports/workReports';
import { isHeading } from '@/domain/works/question';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';
import { NumberedQuestion } from '@/ui/content/NumberedQuestion';
import { select_options } from '@/ui/images';
import { useColumnWidth } from '@/ui/layout/column';
import { reportStyles } from '../reportStyles';
import { chooseSubQbtDetail } from '../sheets/ChooseSubQbtDetail';
import { StudentCount } from '../sheets/StudentCount';
import { OtherItem } from './OtherItem';

interface QuestionProps {
  question: QuestionReportRow;
}

/** The beginning of a question, and how the class did on it. */
export const QuestionRow = memo(function QuestionRow({ question }: QuestionProps) {
  // Read before anything is drawn, because the text is laid out to this width less 56.
  const width = useColumnWidth('list');
  // A section gets the wider gap above it and is passed no fade; other questions are passed a fade
  // of 50.
  const isWhole = isSection(question);
  // Only null and undefined turn into an empty label: a question numbered 0 still shows "0".
  const number = String(question.questionNumber ?? '');
  return (
    <View role="group" aria-label={number} style={isWhole ? styles.section : styles.row}>
      <NumberedQuestion
        number={number}
        html={question.showQbtContent || question.topicContent}
        maxWidth={width - 56}
        zoomScale={question.zoomScalePhoneTopic}
        fade={isWhole ? undefined : 50}
      />
      {!isHeading(question) && (
        <>
          {optionRows(question).map((lines, place) => (
            <View key={place} style={styles.options}>
              {lines.map((line) => (
                <OptionItem key={line.mark} {...line} />
              ))}
            </View>
          ))}
          <OtherItem question={question} />
          <ScoreItem question={question} />
        </>
      )}
    </View>
  );
});

/**
 * Marks drawn as pictures rather than letters; the keys are the very marks that come in the option
 * lines.
 */
const markPictures = { 对: select_options[0], 错: select_options[1] };

/**
 * One answer and the students who gave it. The picture or letter takes the danger color when the
 * answer is wrong.
 */
function OptionItem({ mark, isWrong, students }: OptionLine) {
  const color = isWrong ? colors.danger : colors.text;
  // A mark such as "A" has no entry in markPictures, so it falls through to the text branch.
  const picture = ownEntry(markPictures, mark);
  return (
    <View style={styles.option}>
      {picture ? (
        <Image source={picture} tintColor={color} aria-label={mark} style={styles.mark} />
      ) : (
        <Text style={[styles.letter, { color }]}>{mark}</Text>
      )}
      <StudentCount label={mark} students={students} unit="人" />
    </View>
  );
}

function ScoreItem({ question }: QuestionProps) {
  // The details button needs a list with at least one entry. The double negation below matters: a
  // bare length of 0 would be rendered as a number outside a Text, which React Native does not
  // allow.
  const { correctRate, score, avgUserSocre, qbtErrorCount, errorSfses, allUserMarkChis: data } = question;
  return (
    <View style={styles.scores}>
      <Text
        style={styles.figures}
      >{`正确率${figure(correctRate)}%    满分${figure(score)}分  均分${figure(avgUserSocre)}分  错`}</Text>
      <StudentCount label="答错" students={errorSfses} count={figure(qbtErrorCount)} />
      <Text style={styles.figures}>人</Text>
      {!!data?.length && (
        <TextButton title="小题详情" onPress={() => chooseSubQbtDetail({ data })} style={styles.details} />
      )}
    </View>
  );
}

/**
 * With a minimum width of a quarter, at most four options stand side by side before the line
 * wraps.
 */
const styles = StyleSheet.create({
  section: { marginTop: 25 },
  row: { marginTop: 6 },
  options: { paddingLeft: 40, flexDirection: 'row', flexWrap: 'wrap' },
  option: { minWidth: '25%', height: 35, flexDirection: 'row', alignItems: 'center', gap: 2 },
  letter: { fontSize: 15 },
  mark: { width: 16, height: 16 },
  scores: {
    minHeight: 33,
    paddingHorizontal: 16,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    backgroundColor: colors.page,
  },
  figures: { ...reportStyles.grey, fontSize: 12 },
  details: { marginLeft: 'auto' },
});
