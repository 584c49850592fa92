/*
 * Lays out a picking screen for questions in list form: page bar, swipeable list, basket bar. The
 * caller supplies the paging state and the basket, and this component passes them down, so a page
 * turned by bar or swipe and a tick in a row each end up in the caller's hooks.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { rowsOfPage, type PickingPage } from '@/domain/papers/picking';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { rowGap } from '@/ui/lists/rowGap';
import { PickingBar, type PickingBasket } from './PickingBar';
import { PickingRow } from './PickingRow';
import { scrollsInSwipeArea, SwipeArea } from './SwipeArea';
import { TopicChoosePage } from './TopicChoosePage';
import type { usePageTurning } from './usePageTurning';

interface QuestionPagesProps {
  pages: ReturnType<typeof usePageTurning<PickingPage, object>>;
  basket: PickingBasket;
  setUpPaper: () => void;
  isGrouped?: boolean;
  hasSimilar?: boolean;
}

/**
 * Made once, outside the component: a new component type at every render would make React mount
 * all separators afresh.
 */
const RowGap = rowGap(12);

/** A work's questions page by page, each with its tick. */
export function QuestionPages({ pages, basket, setUpPaper, isGrouped = false, hasSimilar }: QuestionPagesProps) {
  // Undefined until a reply is there. The page bar stays away then, and also when `qbPages` is 0.
  // The page's number is the key of the list, so another page mounts a new list that starts at its
  // top instead of at the old scroll position.
  const page = pages.query.data;
  return (
    <View style={styles.screen}>
      {!!page?.qbPages && <TopicChoosePage range={page} onPageChange={pages.turnTo} />}
      <SwipeArea onMove={pages.swipe}>
        <FlatList
          key={page?.qbPage}
          data={rowsOfPage(page, isGrouped)}
          maxToRenderPerBatch={3}
          style={scrollsInSwipeArea}
          contentContainerStyle={styles.list}
          ItemSeparatorComponent={RowGap}
          renderItem={({ item }) => <PickingRow question={item} basket={basket} hasSimilar={hasSimilar} />}
          ListEmptyComponent={<ListState query={pages.query} />}
        />
      </SwipeArea>
      <PickingBar basket={basket} setUpPaper={setUpPaper} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.page },
  list: { ...column.list, paddingBottom: 12 },
});
