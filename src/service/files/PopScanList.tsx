/*
 * Lists documents in a sheet while a scan is still finding them, and hands the tapped one to the
 * caller. `useDocumentScan` supplies the files found so far, whether it is still running and, at
 * times, a way to search deeper. The search text narrows only what is shown, not what is scanned.
 */
import { useState } from 'react';
import { FlatList, Image, StyleSheet, Text, View } from 'react-native';
import { sizeText, type FileEntry } from '@/domain/shell/fileEntry';
import { formatDate } from '@/domain/time/time';
import type { PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { TextButton } from '@/ui/buttons/TextButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { documentIcon } from '@/ui/images/documents';
import { SearchField } from '@/ui/inputs/SearchField';
import { column } from '@/ui/layout/column';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { LoadingImage } from '@/ui/pictures/LoadingImage';
import { useDocumentScan } from './useDocumentScan';

interface PopScanListProps extends PopupProps {
  /**
   * Passed on to the scan as it is; the list itself doesn't test names against it.
   */
  reg: RegExp;
  /** Gets the file once the sheet has closed. */
  onSelect: (file: FileEntry) => void;
}

/** The documents in the phone's shared storage, as they are found. */
export default function PopScanList({ reg, onSelect, hide, hideThen }: PopScanListProps) {
  // `searchDeeply` is absent while there is no deeper search to offer, and its button with it.
  const { found, isScanning, searchDeeply } = useDocumentScan(reg);
  // Matched as a part of the file name, and case counts: "Plan" doesn't find "plan.docx".
  const [search, setSearch] = useState('');

  // Called as a function by the list, so it must not use hooks. As a component declared in here it
  // would be a new type at each render, and the rows would be mounted anew.
  const row = (file: FileEntry) => (
    <TouchableWithoutFeedback onPress={() => hideThen(() => onSelect(file))}>
      <View style={styles.row}>
        <Image source={documentIcon(file.name)} style={styles.icon} />
        <View style={styles.texts}>
          <Text style={styles.name} numberOfLines={1}>
            {file.name}
          </Text>
          <Text style={styles.note}>{`${formatDate(file.mtime, 'yyyy/MM/dd HH:mm')} -${sizeText(file.size)}`}</Text>
        </View>
      </View>
    </TouchableWithoutFeedback>
  );
  // While the scan runs an empty list stays blank, since files may still come; after it, 暂无文档 also
  // appears when the search matches nothing. Rows are keyed by path because files in different
  // folders can share a name.
  return (
    <SheetFrame title="文档列表" hide={hide} style={styles.sheet}>
      <View style={column.form}>
        <View style={styles.status}>
          {isScanning && <Text style={styles.note}>正在扫描</Text>}
          {isScanning && <LoadingImage tintColor={colors.hint} />}
          {searchDeeply && (
            <TextButton
              title="深度搜索"
              style={styles.link}
              onPress={() => {
                // An old search text would hide what the deeper search finds.
                setSearch('');
                searchDeeply();
              }}
            />
          )}
        </View>
        <SearchField placeholder="搜索文件" value={search} onChangeText={setSearch} containerStyle={styles.search} />
      </View>
      <FlatList
        data={found.filter(({ name }) => name.includes(search))}
        keyExtractor={({ path }) => path}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={column.form}
        ListEmptyComponent={isScanning ? null : <EmptyComponent title="暂无文档" containerStyle={styles.empty} />}
        renderItem={({ item }) => row(item)}
      />
    </SheetFrame>
  );
}

/**
 * `status` has a fixed height, so the search field and list don't jump when the scanning note
 * goes. The automatic margin of `link` pushes the button to the right edge.
 */
const styles = StyleSheet.create({
  sheet: { height: 400 },
  status: { height: 28, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 6 },
  link: { marginLeft: 'auto' },
  search: { marginHorizontal: 16, marginBottom: 8 },
  empty: { paddingTop: 12 },
  row: { height: 54, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 35, height: 35 },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: 15, color: colors.text },
  note: { fontSize: 12, color: colors.hint },
});
