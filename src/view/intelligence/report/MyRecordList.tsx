/*
 * Shows the runs as a striped table under a heading row that stays put while PagedList scrolls.
 * Heading and rows take their columns from recordColumns with the same gameId and useType, so
 * titles and cells line up by their share. A tap on a row goes through detailOf to one of the
 * openers in details: the sheet with the answers or the image viewer.
 */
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

/**
 * The keys are what detailOf returns, and MyRecordItem looks the opener up by them. A missing
 * answer list opens an empty sheet, a missing picture address opens nothing.
 */
const details = {
  answers: ({ recordDetail }: GameRecord) => showErrorInfo({ errorList: recordDetail ?? [] }),
  page({ markBgpUrlCorrect }: GameRecord) {
    if (markBgpUrlCorrect) navigate('ImageViewer', { imageUrls: [markBgpUrlCorrect], index: 0 });
  },
};

interface MyRecordItemProps extends Pick<RecordFilter, 'useType'> {
  recordItem: GameRecord;
  index: number;
  gameId: number;
}

/**
 * Where detailOf gives nothing, onPress is undefined and TableRow ignores taps. The arrow is
 * decided apart from that, for each record, by hasArrow.
 */
function MyRecordItem({ recordItem, index, gameId, useType }: MyRecordItemProps) {
  const detail = detailOf(gameId, useType);
  return (
    <TableRow
      color={index % 2 ? '#EFF2F3' : colors.white}
      isShowArrow={hasArrow(recordItem, useType)}
      onPress={detail && (() => details[detail](recordItem))}
    >
      {recordColumns(gameId, useType).map(({ title, share, text, isRed }) => (
        <TableCol
          key={title}
          title={text(recordItem, index)}
          share={share}
          color={isRed?.(recordItem) ? colors.marking : colors.text}
        />
      ))}
    </TableRow>
  );
}

/** The table of the child's runs. */
export function MyRecordList({ gameId, filter, length }: { gameId: number; filter: RecordFilter; length: number }) {
  const records = usequeryMyGameRecordsByGameId(filter, length);
  const columns = recordColumns(gameId, filter.useType);
  // The analysis is a separate query, so it is invalidated along with a refresh of the list. This
  // function is spread in after records and so replaces their own refetch; it returns that promise
  // for PagedList.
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
          <MyRecordItem recordItem={item} index={index} gameId={gameId} useType={filter.useType} />
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({ list: { ...column.list, paddingBottom: 20 } });
