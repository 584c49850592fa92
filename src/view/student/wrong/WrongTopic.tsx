/*
 * Loads the wrong questions that match the filter and lets the child tick them. The filter bar
 * writes to the stu_wrong slice, a selector derives the request from it, and the answer feeds the
 * count line, the list and the bottom bar. Ticks live in the same slice but are read by the rows
 * and bars, not here. They are cleared whenever the list, the grade or the subject changes.
 */
import { hashKey } from '@tanstack/react-query';
import { useEffect, useLayoutEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { emptyBasketQuietly } from '@/api/papers/basket';
import { useQueryOwnSfsToNeaten } from '@/api/papers/wrongQuestions';
import { BasketKind } from '@/domain/papers/basket';
import { wrongRequest, type WrongQuestion } from '@/domain/student/wrongBook';
import { onAppActive } from '@/platform/device/appState';
import { changeAllSelectTopicId, initData, resetSelectData } from '@/store/slices/stuWrong';
import { dispatch, useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { useIsLow } from '@/ui/layout/useIsLow';
import { isUnanswered } from '@/ui/lists/ListState';
import { PagedList } from '@/ui/lists/PagedList';
import { CheckRow } from '@/ui/rows/CheckRow';
import { WrongBottomView } from './WrongBottomView';
import { WrongSimpleFilter } from './WrongSimpleFilter';
import { WrongTopicItem } from './WrongTopicItem';

/**
 * One shared array for "no data yet". A literal [] would be new at each render and set off the
 * effect that depends on the list every time.
 */
const none: WrongQuestion[] = [];
/**
 * wrongRequest may build a new object for each store change, so requests are compared by content.
 * A tick that leaves the request equal then causes no render here. The array around each value is
 * there because hashKey takes a query key.
 */
const isSame = (one: unknown, other: unknown) => hashKey([one]) === hashKey([other]);
const renderItem = ({ item }: { item: WrongQuestion }) => <WrongTopicItem item={item} />;

/** The child's wrong questions, to pick from. It follows the filter only: a tick draws no list anew. */
export function WrongTopic() {
  // A layout effect runs before the ordinary effects below, so the slice is set up before they
  // reset the picks. It happens again each time the app becomes active, until the returned cleanup
  // ends that.
  useLayoutEffect(() => {
    const begin = () => void dispatch(initData());
    begin();
    return onAppActive(begin);
  }, []);
  const request = useSelector(({ stu_wrong }) => wrongRequest(stu_wrong), isSame);
  const isInit = useSelector(({ stu_wrong }) => stu_wrong.isInit);
  const hasMoreFilter = useSelector(({ stu_wrong }) => stu_wrong.hasMoreFilter);
  const query = useQueryOwnSfsToNeaten(request, isInit);
  const list = query.data?.detailList ?? none;

  const { gradeId, subjectId } = request;
  // Runs on mount too. The basket is addressed by grade and subject, so it is emptied only when
  // both are known; the picks are reset in either case.
  useEffect(() => {
    if (gradeId && subjectId) void emptyBasketQuietly({ gradeId, subjectId, qbtRedisKeyType: BasketKind.wrong });
    dispatch(resetSelectData());
  }, [gradeId, subjectId]);
  // Ticks belong to the list they were made in. Left over, they would count questions that are no
  // longer shown and upset the count line, which compares numbers only.
  useEffect(() => void dispatch(changeAllSelectTopicId([])), [list]);

  const isNarrowed = hasMoreFilter && !!gradeId && !!subjectId;
  // On a low screen the filter becomes the list's header and scrolls away with it; otherwise it
  // stays fixed above.
  const isLow = useIsLow();
  return (
    <View style={styles.screen}>
      {!isLow && <WrongSimpleFilter />}
      {(list.length > 0 || !isUnanswered(query)) && <CountLine listed={list} />}
      <PagedList
        query={{ ...query, list }}
        ListHeaderComponent={isLow ? WrongSimpleFilter : undefined}
        renderItem={renderItem}
        emptyTitle={isNarrowed ? '当前条件没有筛选出任何错题，请点击重置按钮清空筛选条件试试' : '暂无错题数据'}
        initialNumToRender={6}
        maxToRenderPerBatch={3}
        windowSize={5}
        contentContainerStyle={column.list}
      />
      <WrongBottomView listed={list} />
    </View>
  );
}

function CountLine({ listed }: { listed: WrongQuestion[] }) {
  const count = useSelector(({ stu_wrong }) => stu_wrong.selectTopicIds.length);
  // Equal numbers are enough because ticks are cleared with each new list. With 20 listed, 19
  // ticks leave the box open and a press ticks all 20; at 20 a press clears them. An empty list
  // never counts as fully ticked.
  const isAll = count > 0 && count === listed.length;
  return (
    <View style={styles.counts}>
      <View style={styles.line}>
        <Text style={styles.text}>共有错题{listed.length}道</Text>
        <CheckRow
          name="全选"
          checked={isAll}
          wait={0}
          onPress={() => dispatch(changeAllSelectTopicId(isAll ? [] : listed.map(({ id }) => id)))}
          style={styles.all}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  counts: { marginTop: 6, backgroundColor: colors.page },
  line: {
    ...column.list,
    paddingLeft: 14,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  all: { paddingHorizontal: 20 },
  text: { fontSize: 14, color: colors.secondary },
});
