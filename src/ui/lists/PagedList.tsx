import { createContext, use, useEffect, useRef, useState, type ComponentProps, type ReactElement } from 'react';
import { FlatList, StyleSheet, type NativeScrollEvent, type NativeSyntheticEvent, type ViewStyle } from 'react-native';
import { RefreshControl } from '@/platform/input/RefreshControl';
import { colors } from '@/ui/colors';
import { closeSwipeRow, isSwipeRowOpen } from '@/ui/rows/SwipeRow';
import { ListState, type ReadState } from './ListState';
import { ListStateLine } from './ListStateLine';
import { LoadingMore, LoadingMoreStatus } from './LoadingMore';

/** What the list needs of a paged read; a read that comes whole just has no next page. */
export interface ListQuery<Row> extends ReadState {
  list: Row[];
  hasNextPage?: boolean;
  isFetchingNextPage?: boolean;
  isFetchNextPageError?: boolean;
  fetchNextPage?: () => Promise<unknown>;
}

export interface PagedListProps<Row> extends Omit<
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

/** What a screen's floating button needs under the last row of whichever list it shows. */
export const RoomBelow = createContext(0);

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
  const { list: rows, hasNextPage = false, isFetchingNextPage, isFetchNextPageError, fetchNextPage } = query;
  const threshold = list.onEndReachedThreshold ?? 0.5;
  const [pulled, setPulled] = useState(false);
  const restingAt = useRef(0);
  const paddingBottom = use(RoomBelow);

  function refresh() {
    setPulled(true);
    void query.refetch().finally(() => setPulled(false));
  }
  // A next page that has to wait, or that a refresh has cut short, is read as soon as the list is at rest.
  const [countAtEnd, setCountAtEnd] = useState(0);
  const needsMore = countAtEnd === rows.length && hasNextPage && !query.isFetching && !isFetchNextPageError;
  useEffect(() => {
    if (needsMore) void fetchNextPage?.();
  }, [needsMore, fetchNextPage]);
  const endReached = () => setCountAtEnd(rows.length);

  function scrolled(event: NativeSyntheticEvent<NativeScrollEvent>) {
    const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
    const { y } = contentOffset;
    // Of a jump to its end the list itself tells only where the last rows were drawn already.
    const isNearEnd = contentSize.height - y < layoutMeasurement.height * (1 + threshold);
    if (isNearEnd) endReached();
    if (!isSwipeRowOpen()) restingAt.current = y;
    else if (Math.abs(y - restingAt.current) > closingDistance) closeSwipeRow();
    list.onScroll?.(event);
  }

  const nextPage = { isError: true, isLoading: false, isFetching: false, refetch: async () => fetchNextPage?.() };
  const footer = () => {
    if (rows.length === 0) return null;
    if (isFetchNextPageError && !isFetchingNextPage) return <ListStateLine query={nextPage} style={styles.again} />;
    return <LoadingMore status={footerStatus(rows.length, hasNextPage, endStatus)} />;
  };
  return (
    <FlatList
      keyExtractor={idOf}
      ListFooterComponent={footer()}
      ListFooterComponentStyle={styles.footer}
      windowSize={9}
      {...list}
      onEndReachedThreshold={threshold}
      onScroll={scrolled}
      style={[styles.list, list.style]}
      contentContainerStyle={[list.contentContainerStyle, paddingBottom > 0 && { paddingBottom }]}
      data={rows}
      ListEmptyComponent={<ListState query={query} emptyTitle={emptyTitle} empty={empty} />}
      onEndReached={endReached}
      refreshControl={<RefreshControl refreshing={pulled} onRefresh={refresh} colors={[colors.primary]} />}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  // A browser would keep it in sight while rows come in above it, which asks for the next ones at once.
  footer: { overflowAnchor: 'none' } as ViewStyle,
  again: { paddingTop: 10, textAlign: 'center' },
});
