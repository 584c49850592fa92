/*
 * Lists the user's own class records as cards that can be shared as a PDF or swiped and deleted.
 * The query feeds the list and also its empty state. The share button hands the download function
 * to the sharing service, which gets back a local path from it, while deletion goes through a
 * confirmation first.
 */
import { FlatList, Text, View } from 'react-native';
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
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
import { cardList } from '@/ui/cards/CardList';
import { ListState } from '@/ui/lists/ListState';
import { closeSwipeRow, SwipeRow } from '@/ui/rows/SwipeRow';

/** Under the record's own name, in place of an earlier copy. */
async function download(name: string, address: string) {
  // The name is made fit for a file name before it enters the path. Two records with the same name
  // share one path.
  const path = `${files.folders.cache}/${safeFileName(name)}`;
  // The path is returned only after the download has finished; a failure rejects and no path is
  // given.
  await files.download(address, path);
  return path;
}

async function remove({ id }: ClassRecord) {
  // The row slides shut before the question appears, so it does not stay open if the user
  // declines.
  closeSwipeRow();
  // The mutation takes a list of records, here with a single id.
  if (await confirm({ title: '确定要删除吗？' })) deleteClassRecordsMutation.start([{ id }]);
}

const RecordCard = ({ record }: { record: ClassRecord }) => (
  <SwipeRow width={70} onPress={() => void remove(record)}>
    <Card style={cardStyles.line}>
      <View style={cardStyles.texts}>
        <CardTitle numberOfLines={2}>{record.name}</CardTitle>
        <Text style={cardStyles.note}>{formatDate(record.createTime, 'yyyy.MMdd HH:mm ')}</Text>
      </View>
      <SmallButton
        title="下载"
        onPress={() =>
          void shareRemoteFile(record.name, record.pdfUrl, { packageId: settings.weChatPackage }, download)
        }
      />
    </Card>
  </SwipeRow>
);

/** The boards that the teacher has kept of her classes. */
export default function CourseVideo() {
  const query = useQueryOwnClassRecordDetails();
  return (
    <FlatList
      data={query.list}
      renderItem={({ item }) => <RecordCard record={item} />}
      ListEmptyComponent={<ListState query={query} emptyTitle="暂无笔迹数据" />}
      {...cardList}
    />
  );
}
