/*
 * Opens a sheet with a searchable list of named entries and reports the chosen one by its place.
 * The entries come from the caller or, failing that, from `useSchools`; the search narrows only
 * what is displayed. Since callers think in places of the full list, a tapped row is traced back
 * to it by id before the result is handed over.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import type { Named } from '@/domain/account/user';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/SheetFrame';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { SearchField } from '@/ui/inputs/SearchField';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { useSchools } from './useSchools';

export const chooseSchoolComponentName = 'ChooseSchool';

interface ChooseSchoolProps extends PopupProps {
  /** None: the schools of `useSchools`. */
  data?: Named[];
  /** The place in `data` of the one chosen so far. */
  index?: number;
  title?: string;
  /** Gets the place in `data`, once the sheet has closed. */
  onIndexChanged: (index: number) => void;
}

/** One of many schools, or grades, found by a part of its name. */
function ChooseSchool({
  data: given,
  index: chosen,
  title = '学校列表',
  onIndexChanged,
  hide,
  hideThen,
}: ChooseSchoolProps) {
  // Called even when the caller gives its own data, because hooks must run in the same order at
  // every render. Its query is then ignored, and the empty state gets an empty array in its place.
  const { schools, query } = useSchools();
  const data = given ?? schools;
  // An empty search matches every name, so the sheet opens with the full list.
  const [search, setSearch] = useState('');
  // Looks the id up in the unfiltered list. If a search leaves the fourth and fifth of five
  // entries, a tap on the first row shown reports 3, not 0. Ids have to be unique, as the first
  // match wins.
  const choose = (id: string) => hideThen(() => onIndexChanged(data.findIndex((entry) => entry.id === id)));
  return (
    <SheetFrame title={title} hide={hide} style={styles.panel}>
      <View style={styles.column}>
        <SearchField
          value={search}
          onChangeText={setSearch}
          placeholder="请输入想要搜索的学校"
          containerStyle={styles.search}
        />
        <FlatList
          data={data.filter(({ name }) => name.includes(search))}
          ListEmptyComponent={<ListState query={given ? [] : query} />}
          keyExtractor={({ id }) => id}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item: { id, name } }) => {
            // Compared by id, since the row's place in the filtered list says nothing about
            // `chosen`. A place beyond the end of the data selects no row.
            const isSelected = chosen !== undefined && id === data[chosen]?.id;
            return (
              <TouchableWithoutFeedback onPress={() => choose(id)} accessibilityState={{ selected: isSelected }}>
                <View style={styles.row}>
                  <Text numberOfLines={1} style={[styles.name, isSelected && styles.selected]}>
                    {name}
                  </Text>
                </View>
              </TouchableWithoutFeedback>
            );
          }}
        />
      </View>
    </SheetFrame>
  );
}

export const chooseSchool = defineSheet(chooseSchoolComponentName, ChooseSchool);

const styles = StyleSheet.create({
  panel: { height: 600 },
  column: { flex: 1, ...column.form, paddingHorizontal: 16 },
  search: { marginVertical: 8, backgroundColor: colors.page },
  row: { height: 48, justifyContent: 'center', borderBottomWidth: 1, borderColor: colors.line },
  name: { fontSize: 16, color: colors.text },
  selected: { color: colors.primary },
});
