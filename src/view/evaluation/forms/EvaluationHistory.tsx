import { StyleSheet, Text, View } from 'react-native';
import { useQueryOrganClassEvalHandwritingDetails } from '@/api/evaluation/evalForms';
import type { EvalForm } from '@/domain/evaluation/tables';
import { formatDate } from '@/domain/time/time';
import { navigate } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { PagedList } from '@/ui/lists/PagedList';

/** The forms that were laid for a class and a kind of period. */
export default function EvaluationHistory() {
  useNavHeader('铺码历史');
  return (
    <PagedList
      query={useQueryOrganClassEvalHandwritingDetails(useParams('EvaluationHistory'))}
      emptyTitle="暂无铺码记录"
      style={styles.page}
      contentContainerStyle={styles.list}
      renderItem={({ item }) => <FormCard {...item} />}
    />
  );
}

const FormCard = ({ name, updateTime, maskDomain }: EvalForm) => (
  <View style={styles.card}>
    <Text numberOfLines={1} style={styles.name}>
      {name}
    </Text>
    <View style={styles.foot}>
      <Text style={styles.time}>{!!updateTime && formatDate(updateTime, 'yyyy.MM.dd HH:mm')}</Text>
      <SmallButton
        look="outlined"
        title="下载"
        enabled={!!maskDomain?.destPdf}
        onPress={() =>
          navigate('PreviewPdf', {
            qbrName: maskDomain?.destPdfFileName ?? '',
            qbrUrl: maskDomain?.destPdf ?? '',
            share: true,
          })
        }
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { backgroundColor: colors.page },
  list: { ...column.list, padding: 16, gap: 12 },
  card: { padding: 16, borderRadius: 10, gap: 8, backgroundColor: colors.white },
  name: { fontSize: 16, color: colors.text },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  time: { fontSize: 14, color: colors.hint },
});
