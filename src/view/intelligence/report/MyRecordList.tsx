import { StyleSheet, View } from 'react-native';
import { queryGameRecordAnalysisKey, usequeryMyGameRecordsByGameId, type RecordFilter } from '@/api/games/gameRecords';
import { detailOf, hasArrow, recordColumns, type GameRecord } from '@/domain/games/records';
import { navigate } from '@/nav/navigation';
import { invalidate } from '@/store/queryClient';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { PagedList } from '@/ui/lists/PagedList';
import { showErrorInfo } from './ShowErrorInfo';
import { TableCol, TableRow } from './TableRow';

const details = {
  answers: ({ recordDetail }: GameRecord) => showErrorInfo({ errorList: recordDetail ?? [] }),
  page({ markBgpUrlCorrect }: GameRecord) {
    if (markBgpUrlCorrect) navigate('ImageViewer', { imageUrls: [markBgpUrlCorrect], index: 0 });
  },
};

/** The table of the child's runs. */
export function MyRecordList({ gameId, filter, length }: { gameId: number; filter: RecordFilter; length: number }) {
  const records = usequeryMyGameRecordsByGameId(filter, length);
  const columns = recordColumns(gameId, filter.useType);
  const detail = detailOf(gameId, filter.useType);
  function refetch() {
    invalidate(queryGameRecordAnalysisKey);
    return records.refetch();
  }
  return (
    <>
      <View style={column.list}>
        <TableRow color={colors.primary}>
          {columns.map(({ title, share }) => (
            <TableCol key={title} title={title} share={share} color={colors.white} />
          ))}
        </TableRow>
      </View>
      <PagedList
        query={{ ...records, refetch }}
        emptyTitle="训练后才可查看！"
        onEndReachedThreshold={0.9}
        contentContainerStyle={styles.list}
        renderItem={({ item, index }) => (
          <TableRow
            color={index % 2 ? '#EFF2F3' : colors.white}
            isShowArrow={hasArrow(item, filter.useType)}
            onPress={detail && (() => details[detail](item))}
          >
            {columns.map(({ title, share, text, isRed }) => (
              <TableCol
                key={title}
                title={text(item, index)}
                share={share}
                color={isRed?.(item) ? '#FF0400' : colors.text}
              />
            ))}
          </TableRow>
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({ list: { ...column.list, paddingBottom: 20 } });
