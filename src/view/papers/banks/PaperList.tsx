/*
 * Finds exam papers by name, area, year and textbook, and opens one for picking questions. The
 * search text and the condition are local, while grade, subject and edition come from the filter
 * shared through `useWorkManagerStatus`. All of them go into one query. The two buttons above the
 * list open the same sheet, and each has a cross that clears its own value.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useQueryAllBkQuestionBanks } from '@/api/papers/questionBanks';
import { BasketKind } from '@/domain/papers/basket';
import type { QbListItem } from '@/domain/papers/questionBank';
import { formatDate } from '@/domain/time/time';
import { workName } from '@/domain/works/work';
import { navigate } from '@/nav/navigation';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { clear_icon } from '@/ui/images';
import { BankCard } from './BankCard';
import { BankList } from './BankList';
import { choosePaperCondition, type PaperCondition } from './ChoosePaperCondition';
import { useWorkManagerStatus } from './useWorkManagerStatus';

/**
 * `||` also passes over a `subjectId` of 0 or '', and then the subject of the bank's domain is
 * taken.
 */
const openPaper = ({ id, name, subjectId, questionBankDomain }: QbListItem) =>
  navigate('PaperTopic', {
    questionBankId: id,
    subjectId: subjectId || questionBankDomain?.subjectId,
    qbtRedisKeyType: BasketKind.picked,
    title: name,
  });

/**
 * The line shows the day of the last update; a paper without one gets an empty line, and no date
 * is formatted.
 */
const PaperListItem = ({ item, onPress }: { item: QbListItem; onPress: () => void }) => (
  <BankCard
    item={item}
    line={item.updateTime ? formatDate(item.updateTime, 'yyyy.MM.dd') : ''}
    buttonTitle="勾选题目"
    onPress={onPress}
  />
);

/** The exam papers to pick from, by area and year. */
export default function PaperList() {
  const [questionBankFullName, search] = useState<string | null>(null);
  // Setting replaces the whole object, so clearing means passing on what stays: `{ qbYear }` drops
  // the area and `{ area }` drops the year.
  const [{ qbYear, area }, setCondition] = useState<PaperCondition>({});
  // The grade is split off because this query takes a list: it goes out as `gradeIds`, and the
  // rest of the filter is spread in as it is.
  const { gradeId, ...textbook } = useWorkManagerStatus();
  const gradeIds = gradeId ? [gradeId] : undefined;
  // The current values go in, so the sheet opens with them selected and an untouched one survives
  // the submit.
  const choose = () => choosePaperCondition({ qbYear, area, onSubmit: setCondition });
  return (
    <BankList
      query={useQueryAllBkQuestionBanks({
        qbYear,
        areaId: area?.id,
        qbType: 2,
        questionBankFullName,
        gradeIds,
        ...textbook,
      })}
      search={questionBankFullName}
      onSearch={search}
      placeholder="请输入想要搜索的试卷名称"
      conditions={
        <View style={styles.conditions}>
          <Condition title="区域" value={area?.name} choose={choose} clear={() => setCondition({ qbYear })} />
          <Condition title="年份" value={qbYear} choose={choose} clear={() => setCondition({ area })} />
        </View>
      }
      emptyTitle="暂无试卷数据"
      card={(listed) => {
        // A copy carries the display name, so the card and the title of the opened page agree, and
        // the listed record is not changed. Without any name it is ''.
        const paper = { ...listed, name: workName(listed) ?? '' };
        return <PaperListItem item={paper} onPress={() => openPaper(paper)} />;
      }}
    />
  );
}

interface ConditionProps {
  title: string;
  value?: string;
  choose: () => void;
  clear: () => void;
}

/**
 * With a value the button is filled and shows it in place of the title, so 年份 becomes, say, 2023,
 * and the cross appears. The `!!` keeps an empty string from being rendered inside the View.
 */
const Condition = ({ title, value, choose, clear }: ConditionProps) => (
  <View>
    <SmallButton title={value || title} look={value ? 'filled' : 'outlined'} onPress={choose} />
    {!!value && (
      <ButtonImage
        source={clear_icon}
        accessibilityLabel={`清除${title}`}
        onPress={clear}
        style={styles.clear}
        containerStyle={styles.corner}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  conditions: { paddingVertical: 6, flexDirection: 'row', gap: 16 },
  corner: { position: 'absolute', top: -6, right: -6 },
  clear: { width: 21, height: 21 },
});
