/*
 * Shows the works of a query as cards drawn by the caller, or the state of the query when there
 * are none. While mounted it also keeps the automatic refresh running.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PostQuery } from '@/api/core/usePostQuery';
import { useAutoRefreshRecentData } from '@/api/works/recentWorks';
import type { Work } from '@/domain/works/work';
import { useIsLogin } from '@/store/loginState';
import { ListState } from '@/ui/lists/ListState';

interface RecentWorksProps {
  query: PostQuery<Work[]>;
  children: (work: Work) => ReactNode;
}

/** The works that the server calls recent. */
export function RecentWorks({ query, children }: RecentWorksProps) {
  const isLogin = useIsLogin();
  useAutoRefreshRecentData();
  // Data comes before the query's state, so works already held stay on view during a refresh; an
  // empty list falls through.
  if (query.data?.length) return <View style={styles.cards}>{query.data.map(children)}</View>;
  return <ListState query={query} emptyTitle={isLogin ? '暂无最近作业' : '请先登录'} style={styles.state} />;
}

const styles = StyleSheet.create({
  cards: { paddingHorizontal: 12, paddingBottom: 12, gap: 12 },
  state: { paddingTop: 24, paddingBottom: 40 },
});
