import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { TeachingAid } from '@/domain/works/work';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { SearchField } from '@/ui/inputs/SearchField';
import { column } from '@/ui/layout/column';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { ListItemItem } from '@/ui/rows/ListItemItem';

export const popTeachingListComponentName = 'PopTeachingList';

interface PopTeachingListProps extends PopupProps {
  data: TeachingAid[];
  index: number;
  /** Gets a place in `data`, once the sheet has closed. */
  onIndexChanged: (index: number) => void;
}

/** All teaching aids, to search among. */
export default function PopTeachingList({ data, index, onIndexChanged, hide, hideThen }: PopTeachingListProps) {
  const [search, setSearch] = useState('');
  const rows = data
    .map(({ questionBankDomain }, place) => ({ name: questionBankDomain?.name ?? '', place }))
    .filter(({ name }) => name.includes(search));
  return (
    <SheetFrame title="教辅列表" hide={hide} style={styles.sheet}>
      <View style={[column.form, styles.body]}>
        <SearchField
          placeholder="请输入想要搜索的教辅"
          value={search}
          onChangeText={setSearch}
          containerStyle={styles.search}
        />
        <FlatList
          data={rows}
          keyExtractor={({ place }) => String(place)}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
          ListEmptyComponent={<EmptyComponent title="暂无教辅数据" containerStyle={styles.empty} />}
          renderItem={({ item: { name, place } }) => (
            <ListItemItem
              name={name}
              isSelected={place === index}
              onPress={() => hideThen(() => onIndexChanged(place))}
            />
          )}
        />
      </View>
    </SheetFrame>
  );
}

export const openTeachingList = defineSheet(popTeachingListComponentName, PopTeachingList);

const styles = StyleSheet.create({
  sheet: { height: 400 },
  body: { flex: 1 },
  search: { marginHorizontal: 16 },
  list: { padding: 8 },
  empty: { paddingTop: 12 },
});
