import { useFocusEffect } from '@react-navigation/native';
import { useCallback, type ReactNode } from 'react';
import type { PostQuery } from '@/api/core/usePostQuery';
import { refreshRecentWorks } from '@/api/works/recentWorks';
import type { Work } from '@/domain/works/work';
import { useIsLogin } from '@/store/loginState';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';

interface RecentWorksProps {
  query: PostQuery<Work[]>;
  children: (work: Work) => ReactNode;
}

/** The works that the server calls recent, read again whenever the home page comes into view. */
export function RecentWorks({ query: { data, isSuccess, isError }, children }: RecentWorksProps) {
  const isLogin = useIsLogin();
  useFocusEffect(useCallback(() => refreshRecentWorks(), []));
  if (data?.length) return data.map(children);
  if (isSuccess || isError) return <Empty title="暂无最近作业" />;
  return isLogin ? null : <Empty title="请先登录" />;
}

const Empty = ({ title }: { title: string }) => (
  <EmptyComponent title={title} containerStyle={{ paddingTop: 24, paddingBottom: 40 }} />
);
