/*
 * Frames a list of banks with a search field and optional conditions above it and an optional
 * button below. It holds no state: the text goes up through `onSearch`, the caller puts it into
 * its request, and the result comes back as `query`.
 */
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PostQuery } from '@/api/core/usePostQuery';
import type { QbListItem } from '@/domain/papers/questionBank';
import { CardList } from '@/ui/cards/CardList';
import { colors } from '@/ui/colors';
import { SearchField } from '@/ui/inputs/SearchField';
import { column } from '@/ui/layout/column';

interface BankListProps {
  /**
   * `qbList` may be absent, as may the data before an answer; the cards then get an empty list.
   */
  query: PostQuery<{ qbList?: QbListItem[] }>;
  /**
   * Null stands for no search. An emptied field reports null and not '', so its request is the
   * same as before anything was typed.
   */
  search: string | null;
  /**
   * Called at each change of the text. The field shows `search`, so a caller that does not store
   * the text keeps the typing from appearing.
   */
  onSearch: (text: string | null) => void;
  placeholder?: string;
  conditions?: ReactNode;
  card: (bank: QbListItem) => ReactElement;
  emptyTitle: string;
  button?: ReactNode;
}

/** The frame of the lists of teaching aids and exam papers. */
export const BankList = ({
  query,
  search,
  onSearch,
  placeholder = '请输入关键字',
  conditions,
  card,
  emptyTitle,
  button,
}: BankListProps) => (
  <View style={styles.screen}>
    <View style={styles.top}>
      <SearchField
        placeholder={placeholder}
        value={search ?? ''}
        onChangeText={(text) => onSearch(text || null)}
        containerStyle={styles.search}
      />
      {conditions}
    </View>
    <CardList
      query={{ ...query, list: query.data?.qbList ?? [] }}
      emptyTitle={emptyTitle}
      keyboardShouldPersistTaps="handled"
      card={card}
    />
    {button}
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.page },
  top: { ...column.list, paddingHorizontal: 12 },
  search: { marginVertical: 10 },
});
