import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useOrganGrades } from '@/api/account/organs';
import type { Named } from '@/domain/account/user';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { SearchField } from '@/ui/inputs/SearchField';
import { column } from '@/ui/layout/column';
import { ListState, type ReadState } from '@/ui/lists/ListState';
import { ListItemItem } from '@/ui/rows/ListItemItem';
import { useSchools } from './useSchools';

export const chooseSchoolComponentName = 'ChooseSchool';

interface ChooseSchoolProps extends PopupProps {
  /** The place in the list of the one chosen so far. */
  index?: number;
  /** Gets the place in the list, once the sheet has closed. */
  onIndexChanged: (index: number) => void;
}

interface NamesSheetProps extends ChooseSchoolProps {
  title: string;
  data: Named[];
  query: ReadState;
}

/** One of many, found by a part of its name. */
function NamesSheet({ title, data, query, index: chosen, onIndexChanged, hide, hideThen }: NamesSheetProps) {
  const [search, setSearch] = useState('');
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
          ListEmptyComponent={<ListState query={query} />}
          keyExtractor={({ id }) => id}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item: { id, name } }) => (
            <ListItemItem
              name={name}
              isSelected={chosen !== undefined && id === data[chosen]?.id}
              onPress={() => choose(id)}
            />
          )}
        />
      </View>
    </SheetFrame>
  );
}

function ChooseSchool(props: ChooseSchoolProps) {
  const { schools, query } = useSchools();
  return <NamesSheet {...props} title="学校列表" data={schools} query={query} />;
}

function ChooseGrade({ organId, ...props }: ChooseSchoolProps & { organId?: string }) {
  const query = useOrganGrades(undefined, organId);
  return <NamesSheet {...props} title="年级列表" data={query.list} query={query} />;
}

export const chooseSchool = defineSheet(chooseSchoolComponentName, ChooseSchool);
export const chooseSchoolGrade = defineSheet('ChooseSchoolGrade', ChooseGrade);

const styles = StyleSheet.create({
  panel: { height: 600 },
  column: { flex: 1, ...column.form, paddingHorizontal: 16 },
  search: { marginVertical: 8 },
});
