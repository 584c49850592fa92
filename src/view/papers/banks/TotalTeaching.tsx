import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useAddOwnUserQuestionBanksMutation, useQueryAllBkQuestionBanks } from '@/api/papers/questionBanks';
import { semesterList, yearList } from '@/config/constants';
import type { Named } from '@/domain/account/user';
import { navigate } from '@/nav/navigation';
import { FootButton } from '@/ui/buttons/FootButton';
import { colors } from '@/ui/colors';
import { useColumnWidth } from '@/ui/layout/column';
import { ChooseItem2 } from '@/ui/rows/ChooseItem2';
import { BookRenderItem } from './BankCard';
import { BankList } from './BankList';
import { useWorkManagerStatus } from './useWorkManagerStatus';

/** The school's teaching aids, to take into the own list. */
export default function TotalTeaching() {
  const [questionBankFullName, search] = useState<string | null>(null);
  const [qbYear, setYear] = useState<string>();
  const [semester, setSemester] = useState<string>();
  const { gradeId, ...textbook } = useWorkManagerStatus();
  const gradeIds = gradeId ? [gradeId] : [];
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
  data: readonly Named[];
  chosen?: string;
  /** A tap on the chosen one gives none. */
  choose: (id?: string) => void;
}

function Conditional({ title, data, chosen, choose }: ConditionalProps) {
  const width = (useColumnWidth('list') - 110) / 4;
  return (
    <View style={styles.row}>
      <Text style={styles.title}>{title}</Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.chips}>
        {data.map(({ id, name }) => (
          <ChooseItem2
            key={id}
            name={name}
            isSelected={id === chosen}
            onPress={() => choose(id === chosen ? undefined : id)}
            containerStyle={[styles.chip, { width }]}
          />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 40, flexDirection: 'row', alignItems: 'center' },
  title: { width: 60, fontSize: 14, color: colors.text },
  chips: { flex: 1 },
  chip: { paddingHorizontal: 4 },
});
