import { useRef, useState, type ComponentProps, type ReactElement } from 'react';
import { FlatList, StyleSheet, Text, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { RefreshControl } from '@/platform/input/RefreshControl';
import { Button } from '@/ui/buttons/Button';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { LoadingImage } from '@/ui/pictures/LoadingImage';
import { closeSwipeRow, isSwipeRowOpen } from '@/ui/rows/SwipeRow';
import { EmptyComponent } from './EmptyComponent';
import { LoadingMore, LoadingMoreStatus } from './LoadingMore';

/** What the list needs of a paged read; a read that comes whole just has no next page. */
export interface ListQuery<Row> {
  list: Row[];
  isFetching: boolean;
  isError: boolean;
  refetch: () => Promise<unknown>;
  hasNextPage?: boolean;
  isFetchingNextPage?: boolean;
  isFetchNextPageError?: boolean;
  fetchNextPage?: () => Promise<unknown>;
}

interface PagedListProps<Row> extends Omit<
  ComponentProps<typeof FlatList<Row>>,
  'data' | 'refreshControl' | 'onEndReached' | 'ListEmptyComponent'
> {
  query: ListQuery<Row>;
  emptyTitle?: string;
  /** Takes the place of the whole view for "no rows". */
  empty?: ReactElement;
  /** What the footer says under the last page of more than ten rows. */
  endStatus?: LoadingMoreStatus.nomore | LoadingMoreStatus.compelete;
}

const pageSize = 10;
/** An open row closes when the list is scrolled further than this. */
const closingDistance = 50;

function footerStatus(count: number, hasNextPage: boolean, endStatus = LoadingMoreStatus.nomore) {
  if (hasNextPage) return LoadingMoreStatus.loading;
  return count > pageSize ? endStatus : LoadingMoreStatus.hide;
}

const idOf = (row: unknown, index: number) => String((row as { id?: unknown } | null)?.id ?? index);

/** A list over a paged read: more rows at its end, new ones when it is pulled down. */
export function PagedList<Row>({ query, emptyTitle, empty, endStatus, ...list }: PagedListProps<Row>) {
  const { list: rows, hasNextPage = false, isFetchingNextPage, isFetchNextPageError } = query;
  const [pulled, setPulled] = useState(false);
  const restingAt = useRef(0);

  function refresh() {
    setPulled(true);
    void query.refetch().finally(() => setPulled(false));
  }
  const readMore = () => {
    if (hasNextPage && !query.isFetching) void query.fetchNextPage?.();
  };

  function scrolled(event: NativeSyntheticEvent<NativeScrollEvent>) {
    const { y } = event.nativeEvent.contentOffset;
    if (!isSwipeRowOpen()) restingAt.current = y;
    else if (Math.abs(y - restingAt.current) > closingDistance) closeSwipeRow();
    list.onScroll?.(event);
  }

  const state = () => {
    if (query.isFetching && !pulled) return <Reading />;
    if (query.isError) return <Failure retry={query.refetch} />;
    return empty ?? <EmptyComponent title={emptyTitle} />;
  };
  const footer = () => {
    if (rows.length === 0) return null;
    if (isFetchNextPageError && !isFetchingNextPage) return <ReadAgain onPress={() => void query.fetchNextPage?.()} />;
    return <LoadingMore status={footerStatus(rows.length, hasNextPage, endStatus)} />;
  };
  return (
    <FlatList
      keyExtractor={idOf}
      onEndReachedThreshold={0.5}
      ListFooterComponent={footer()}
      windowSize={9}
      {...list}
      onScroll={scrolled}
      style={[styles.list, list.style]}
      data={rows}
      ListEmptyComponent={state()}
      onEndReached={isFetchNextPageError ? undefined : readMore}
      refreshControl={<RefreshControl refreshing={pulled} onRefresh={refresh} colors={[colors.primary]} />}
    />
  );
}

const Reading = () => (
  <View style={styles.reading}>
    <LoadingImage size={28} tintColor={colors.primary} />
  </View>
);

const Failure = ({ retry }: { retry: () => unknown }) => (
  <View style={styles.failure}>
    <EmptyComponent title="加载失败，请检查网络后重试" />
    <Button
      title="重新加载"
      enabled
      onPress={() => void retry()}
      containStyle={styles.retry}
      textStyle={styles.retryText}
    />
  </View>
);

const ReadAgain = ({ onPress }: { onPress: () => void }) => (
  <TouchableWithoutFeedback onPress={onPress}>
    <View style={styles.again}>
      <Text style={styles.againText}>加载失败，点击重试</Text>
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  list: { flex: 1 },
  reading: { paddingTop: 120, alignItems: 'center' },
  failure: { alignItems: 'center', gap: 20 },
  retry: { width: 120, height: 37 },
  retryText: { fontSize: 16 },
  again: { height: 40, alignItems: 'center', justifyContent: 'center' },
  againText: { fontSize: 14, color: colors.primary },
});
