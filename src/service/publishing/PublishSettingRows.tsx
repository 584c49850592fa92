/*
 * Draws the rows for a work's times and visibility settings out of one `settings` object, and
 * keeps no state itself. An edit leaves through `onChange` as an object with just the changed key,
 * which the parent has to merge and hand back. Two parts hang on other rows: the answer time shows
 * only under the custom answer choice, and the note only while the work is a current one.
 */
import { StyleSheet, Text } from 'react-native';
import { fromAnswerTime, type PublishSettings } from '@/domain/works/publishing';
import { PopTimeItem } from '@/popup/rows/PopTimeItem';
import { ChoiceRow, SettingRow, yesOrNo, type Choices } from '@/popup/rows/SettingRow';
import { colors } from '@/ui/colors';
import { Brought } from '@/ui/layout/FormScroll';

// prettier-ignore
const choiceRows = {
  isShowAnswer: { title: '公布答案', choices: [['批改后', 4], ['公开', 5], ['自定义', fromAnswerTime]] },
  isShowScore: { title: '公布成绩', choices: [['公布', 0], ['不公布', 1]] },
  isPhoto: { title: '按页拍照', choices: [['需要', 0], ['不需要', 1]] },
  isPublish: { title: '置为当前作业', choices: yesOrNo },
} satisfies Record<string, Choices>;

interface PublishSettingRowsProps {
  settings: PublishSettings;
  onChange: (change: Partial<PublishSettings>) => void;
  /** The work is of a kind that can become a class's current one. */
  offersCurrent: boolean;
  /** That is not for this teacher to decide. */
  isOthersClass?: boolean;
}

/** When a work is open, and what its students get to see. */
export function PublishSettingRows({ settings, onChange, offersCurrent, isOthersClass }: PublishSettingRowsProps) {
  // Gives the time on as epoch milliseconds, not as a `Date`. The answer time passes no title,
  // since it continues the choice above it.
  const time = (name: 'startTime' | 'finishTime' | 'answerTime', title?: string) => (
    <SettingRow title={title}>
      <PopTimeItem time={settings[name]} onChange={(date) => onChange({ [name]: date.getTime() })} />
    </SettingRow>
  );
  // A `fixed` value both replaces the stored one on show and locks the row. The test is against
  // `undefined`, so a fixed 0 would lock it too.
  const choice = (name: keyof typeof choiceRows, fixed?: number) => (
    <ChoiceRow
      {...choiceRows[name]}
      value={fixed ?? settings[name]}
      disabled={fixed !== undefined}
      onChange={(value) => onChange({ [name]: value })}
    />
  );
  const hasAnswerTime = settings.isShowAnswer === fromAnswerTime;
  // `isPublish` is on when it is 0, so a plain truthiness test would turn the note around.
  const isCurrent = offersCurrent && settings.isPublish === 0;
  return (
    <>
      {time('startTime', '发布时间')}
      {time('finishTime', '截止时间')}
      {choice('isShowAnswer')}
      <Brought by={hasAnswerTime}>{hasAnswerTime && time('answerTime')}</Brought>
      {choice('isShowScore')}
      {choice('isPhoto')}
      {offersCurrent && choice('isPublish', isOthersClass ? 1 : undefined)}
      <Brought by={isCurrent}>
        {isCurrent && <Text style={styles.note}>学生使用标准题卡产生的错题将自动统计到此份试卷</Text>}
      </Brought>
    </>
  );
}

const styles = StyleSheet.create({ note: { paddingHorizontal: 16, fontSize: 12, color: colors.hint } });
