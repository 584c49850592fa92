/*
 * Searches the aids by name, year, semester and textbook, and lets the teacher add one to the own
 * list. Year and semester are single choices in local state; the textbook comes from the shared
 * filter. Everything feeds one query, so a changed choice changes the request. The button at the
 * foot leads to the application for an aid.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useAddOwnUserQuestionBanksMutation, useQueryAllBkQuestionBanks } from '@/api/papers/questionBanks';
import { semesterList, yearList } from '@/config/constants';
import type { Named } from '@/domain/account/user';
import { navigate } from '@/nav/navigation';
import { FootButton } from '@/ui/buttons/FootButton';
import { ChipRow } from '@/ui/chips/ChipRow';
import { colors } from '@/ui/colors';
import { BookRenderItem } from './BankCard';
import { BankList } from './BankList';
import { useWorkManagerStatus } from './useWorkManagerStatus';

/** The school's teaching aids, to take into the own list. */
export default function TotalTeaching() {
  const [questionBankFullName, search] = useState<string | null>(null);
  // Undefined means any year, as it does for the semester below.
  const [qbYear, setYear] = useState<string>();
  const [semester, setSemester] = useState<string>();
  const { gradeId, ...textbook } = useWorkManagerStatus();
  // Without a grade the request carries an empty list, where `PaperList` leaves `gradeIds`
  // undefined.
  const gradeIds = gradeId ? [gradeId] : [];
  // `userQuestionBankDomain` on a listed aid means that it is already in the own list; it changes
  // the button to 已添加 and disables it. A press changes nothing here by itself: the button turns
  // when the query brings the aid with that field.
  return (
    <BankList
      query={useQueryAllBkQuestionBanks({ questionBankFullName, qbYear, semester, ...textbook, gradeIds, qbType: 1 })}
      search={questionBankFullName}
      onSearch={search}
      conditions={
        <>
          <Conditional title="年份" data={yearList} chosen={qbYear} choose={setYear} />
          <Conditional title="学期" data={semesterList} chosen={semester} choose={setSemester} />
        </>
      }
      emptyTitle="暂无搜索内容～"
      card={(aid) => (
        <BookRenderItem
          item={aid}
          buttonTitle={aid.userQuestionBankDomain ? '已添加' : '添加'}
          buttonEnabled={!aid.userQuestionBankDomain}
          onPress={() => useAddOwnUserQuestionBanksMutation.start({ questionBankId: aid.id })}
        />
      )}
      button={<FootButton title="申请教辅(委托电子化）" onPress={() => navigate('ApplyForTeaching')} />}
    />
  );
}

interface ConditionalProps {
  title: string;
  /**
   * Readonly, since the constants passed in are shared; `ChipRow` is given a copy.
   */
  data: readonly Named[];
  chosen?: string;
  /** A tap on the chosen one gives none. */
  choose: (id?: string) => void;
}

/**
 * Keeps no state: `chosen` comes down and the result of a tap goes up. With 2023 chosen, a tap on
 * 2023 reports undefined and a tap on 2022 reports 2022, so one tap switches years without
 * clearing first.
 */
function Conditional({ title, data, chosen, choose }: ConditionalProps) {
  return (
    <View style={styles.row}>
      <Text style={styles.title}>{title}</Text>
      <ChipRow
        look="square"
        items={[...data]}
        isSelected={({ id }) => id === chosen}
        onPress={({ id }) => choose(id === chosen ? undefined : id)}
        style={styles.chips}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 40, flexDirection: 'row', alignItems: 'center' },
  title: { width: 50, fontSize: 14, color: colors.text },
  chips: { flex: 1 },
});
