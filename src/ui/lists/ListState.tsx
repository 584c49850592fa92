import type { ReactElement } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { LoadingImage } from '@/ui/pictures/LoadingImage';
import { EmptyComponent } from './EmptyComponent';

/** How a read stands; every read's hook gives this. */
export interface ReadState {
  /** Under way with nothing to show yet. */
  isLoading: boolean;
  isFetching: boolean;
  isError: boolean;
  /** What it failed with. */
  error?: unknown;
  refetch: () => Promise<unknown>;
}

export interface ListStateProps {
  /** Several where one read needs the answer of another. */
  query: ReadState | ReadState[];
  emptyTitle?: string;
  /** Takes the place of the whole view for "no rows"; null: nothing is shown. */
  empty?: ReactElement | null;
  style?: StyleProp<ViewStyle>;
}

/** Of reads that have nothing to show: they are on their way or have failed, so nobody may say that there is nothing. */
export const isUnanswered = (query: ReadState | ReadState[]) =>
  [query].flat().some(({ isLoading, isError }) => isLoading || isError);

/** A refusal brings its reason along; without one the server wasn't reached. */
const reasonOf = ({ error }: ReadState) => (error as { errMsg?: string } | null | undefined)?.errMsg;

/** What stands in place of a list without rows: it is on its way, it has failed, or there are none. */
export function ListState({ query, emptyTitle, empty, style }: ListStateProps) {
  const reads = [query].flat();
  const failed = reads.filter(({ isError }) => isError);
  if (reads.some(({ isLoading }) => isLoading) || failed.some(({ isFetching }) => isFetching)) {
    return (
      <View style={[styles.reading, style]} role="progressbar" accessibilityLabel="正在加载">
        <LoadingImage size={28} tintColor={colors.primary} />
      </View>
    );
  }
  if (failed.length > 0) {
    return (
      <View style={styles.failure}>
        <EmptyComponent
          title={failed.map(reasonOf).find(Boolean) ?? '加载失败，请检查网络后重试'}
          containerStyle={style}
        />
        <Button
          title="重新加载"
          enabled
          onPress={() => failed.forEach(({ refetch }) => void refetch())}
          containStyle={styles.retry}
          textStyle={styles.retryText}
        />
      </View>
    );
  }
  return empty === undefined ? <EmptyComponent title={emptyTitle} containerStyle={style} /> : empty;
}

const styles = StyleSheet.create({
  reading: { paddingTop: 120, alignItems: 'center' },
  failure: { alignItems: 'center', gap: 20, paddingBottom: 24 },
  retry: { width: 120, height: 37 },
  retryText: { fontSize: 16 },
});
