import { StyleSheet, Text, View } from 'react-native';
import { useQueryOwnQuestionBankApplyDetails } from '@/api/papers/questionBanks';
import { applicationState, doneStatus } from '@/domain/papers/application';
import type { BankApplicationRecord } from '@/domain/papers/questionBank';
import { formatDate } from '@/domain/time/time';
import { navigate } from '@/nav/navigation';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { PagedList } from '@/ui/lists/PagedList';

/** The teacher's applications for teaching aids. */
export default function ApplyList() {
  return (
    <PagedList
      query={useQueryOwnQuestionBankApplyDetails()}
      emptyTitle=""
      style={styles.page}
      contentContainerStyle={styles.list}
      renderItem={({ item }) => <Application item={item} />}
    />
  );
}

function Application({ item }: { item: BankApplicationRecord }) {
  const { title, color, backgroundColor } = applicationState(item.status);
  return (
    <View role="group" aria-label={item.name} style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.name}>{item.name}</Text>
        <Button
          enabled
          title={title}
          onPress={() => item.status === doneStatus && navigate('ApplyTip', { item })}
          containStyle={[styles.state, { backgroundColor }]}
          textStyle={[styles.stateText, { color }]}
        />
      </View>
      <Text style={styles.time}>申请时间：{formatDate(item.createTime, 'MM.dd HH:mm')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.page },
  list: { ...column.list, padding: 16, gap: 12 },
  card: { padding: 16, borderRadius: 10, gap: 8, backgroundColor: colors.white },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1, fontSize: 16, fontWeight: 'bold', color: colors.text },
  state: { width: 72, height: 28 },
  stateText: { fontSize: 14 },
  time: { fontSize: 13, color: colors.hint },
});
