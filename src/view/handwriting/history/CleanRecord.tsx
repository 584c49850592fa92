/*
 * Lists a notebook's clear records as cards that can be opened or deleted. The route says which
 * notebook to query, and its title and qbId travel on to HistoryDetail together with the id of the
 * tapped record. Deleting goes through a confirmation and then a mutation; the cards are drawn
 * purely from the query and hold no state.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { deleteStrokeRecordsMutation, useQueryOwnStrokeFileRecords } from '@/api/notebooks/clearRecords';
import type { StrokeFileRecord } from '@/domain/notebooks/notebook';
import { formatDate } from '@/domain/time/time';
import { navigate } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { confirm } from '@/popup/confirm';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
import { CardList } from '@/ui/cards/CardList';
import { DeletableCard } from '@/ui/cards/DeletableCard';
import { foler_images, icon_book } from '@/ui/images';

/**
 * Waits for the answer, and a refusal ends it without a call. The mutation takes a list, so the
 * single record is wrapped in one.
 */
async function remove({ id }: StrokeFileRecord) {
  if (await confirm({ title: '确定要删除清除记录吗？' })) deleteStrokeRecordsMutation.start([{ id }]);
}

/**
 * A cleanType of 1 gets the book icon and every other value the folder image. Opening is left to
 * the caller, which knows the title and qbId that the next screen needs.
 */
const RecordCard = ({ record, onOpen }: { record: StrokeFileRecord; onOpen: () => void }) => (
  <DeletableCard onDelete={() => void remove(record)}>
    <Card name={record.cleanMsg} style={cardStyles.line}>
      <Image source={record.cleanType === 1 ? icon_book : foler_images[2]} style={styles.icon} resizeMode="contain" />
      <View style={cardStyles.texts}>
        <CardTitle>{formatDate(record.createTime, 'yyyy.MMdd HH:mm ')}</CardTitle>
        <Text style={cardStyles.note}>清除：{record.cleanMsg}</Text>
      </View>
      <SmallButton title="查看" onPress={onOpen} />
    </Card>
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
  icon: { width: 36, height: 40 },
});
