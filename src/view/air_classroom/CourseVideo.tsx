import { FlatList, StyleSheet, Text, View } from 'react-native';
import {
  deleteClassRecordsMutation,
  useQueryOwnClassRecordDetails,
  type ClassRecord,
} from '@/api/lessons/classRecords';
import { settings } from '@/config/build';
import { safeFileName } from '@/domain/text/text';
import { formatDate } from '@/domain/time/time';
import { files } from '@/platform/files/files';
import { confirm } from '@/popup/confirm';
import { shareRemoteFile } from '@/service/share/handOver';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { ListState } from '@/ui/lists/ListState';
import { closeSwipeRow, SwipeRow } from '@/ui/rows/SwipeRow';
import { listCard } from '@/view/with_screen/ListCard';
import { cardListStyles } from '@/view/work/lists/CardList';

/** Under the record's own name, in place of an earlier copy. */
async function download(name: string, address: string) {
  const path = `${files.folders.cache}/${safeFileName(name)}`;
  await files.download(address, path);
  return path;
}

async function remove({ id }: ClassRecord) {
  closeSwipeRow();
  if (await confirm({ title: '确定要删除吗？' })) deleteClassRecordsMutation.start([{ id }]);
}

const Card = ({ record }: { record: ClassRecord }) => (
  <View style={listCard.place}>
    <SwipeRow width={70} onPress={() => void remove(record)}>
      <View style={[listCard.card, listCard.line]}>
        <View style={styles.texts}>
          <Text numberOfLines={1} style={listCard.name}>
            {record.name}
          </Text>
          <Text style={listCard.note}>{formatDate(record.createTime, 'yyyy.MMdd HH:mm ')}</Text>
        </View>
        <SmallButton
          title="下载"
          onPress={() =>
            void shareRemoteFile(record.name, record.pdfUrl, { packageId: settings.weChatPackage }, download)
          }
        />
      </View>
    </SwipeRow>
  </View>
);

/** The boards that the teacher has kept of her classes. */
export default function CourseVideo() {
  const query = useQueryOwnClassRecordDetails();
  return (
    <FlatList
      data={query.list}
      renderItem={({ item }) => <Card record={item} />}
      ListEmptyComponent={<ListState query={query} emptyTitle="暂无笔迹数据" />}
      style={cardListStyles.list}
      contentContainerStyle={cardListStyles.content}
    />
  );
}

const styles = StyleSheet.create({ texts: { flex: 1, gap: 8 } });
