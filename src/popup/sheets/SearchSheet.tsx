import { useState, type ReactElement } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { PopupProps } from '@/popup/define';
import { SearchField } from '@/ui/inputs/SearchField';
import { column } from '@/ui/layout/column';
import { ListItemItem } from '@/ui/rows/ListItemItem';
import { SheetFrame } from './SheetFrame';

export interface PlaceChoice {
  /** The place in the list of the one chosen so far. */
  index?: number;
  /** Gets the place in the list, once the sheet has closed. */
  onIndexChanged: (index: number) => void;
}

interface SearchSheetProps extends PlaceChoice, PopupProps {
  title: string;
  placeholder: string;
  names: string[];
  /** Stands in place of no names. */
  empty: ReactElement;
  height: number;
}

/** One of many, found by a part of its name. */
export function SearchSheet(props: SearchSheetProps) {
  const { title, placeholder, names, empty, height, index, onIndexChanged, hide, hideThen } = props;
  const [search, setSearch] = useState('');
  return (
    <SheetFrame title={title} hide={hide} style={{ height }}>
      <View style={styles.column}>
        <SearchField value={search} onChangeText={setSearch} placeholder={placeholder} containerStyle={styles.search} />
        <FlatList
          data={names.map((name, place) => ({ name, place })).filter(({ name }) => name.includes(search))}
          ListEmptyComponent={empty}
          keyExtractor={({ place }) => String(place)}
          keyboardShouldPersistTaps="handled"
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

const styles = StyleSheet.create({
  column: { flex: 1, ...column.form, paddingHorizontal: 16 },
  search: { marginVertical: 8 },
});
