import { Image, StyleSheet, Text, View } from 'react-native';
import { deleteStrokeRecordsMutation, useQueryOwnStrokeFileRecords } from '@/api/notebooks/cleanRecords';
import type { StrokeFileRecord } from '@/domain/notebooks/notebook';
import { formatDate } from '@/domain/time/time';
import { navigate } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { confirm } from '@/popup/confirm';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { colors } from '@/ui/colors';
import { foler_images, icon_book } from '@/ui/images';
import { cardStyles } from '@/view/work/cards/cardStyles';
import { CardList } from '@/view/work/lists/CardList';
import { DeletableCard } from '@/view/work/lists/DeletableCard';

async function remove({ id }: StrokeFileRecord) {
  if (await confirm({ title: '确定要删除清除记录吗？' })) deleteStrokeRecordsMutation.start([{ id }]);
}

const RecordCard = ({ record, onOpen }: { record: StrokeFileRecord; onOpen: () => void }) => (
  <DeletableCard onDelete={() => void remove(record)}>
    <View role="group" aria-label={record.cleanMsg} style={[cardStyles.card, cardStyles.flush, styles.card]}>
      <Image source={record.cleanType === 1 ? icon_book : foler_images[2]} style={styles.icon} resizeMode="contain" />
      <View style={styles.texts}>
        <Text style={styles.time}>{formatDate(record.createTime, 'yyyy.MMdd HH:mm ')}</Text>
        <Text style={styles.pages}>清除：{record.cleanMsg}</Text>
      </View>
      <SmallButton title="查看" onPress={onOpen} />
    </View>
  </DeletableCard>
);

/** The clears of one notebook whose strokes were kept. */
export default function CleanRecord() {
  const { title, qbId, isQbOrQbr } = useParams('CleanRecord');
  useNavHeader(title);
  const query = useQueryOwnStrokeFileRecords({ qbId, isQbOrQbr });
  return (
    <CardList
      query={query}
      empty={<View />}
      card={(record) => (
        <RecordCard record={record} onOpen={() => navigate('HistoryDetail', { id: record.id, title, qbId })} />
      )}
    />
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 16, flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 36, height: 40 },
  texts: { flex: 1, gap: 6 },
  time: { fontSize: 16, fontWeight: 'bold', color: colors.text },
  pages: { fontSize: 13, color: colors.hint },
});
