import type { ReactElement } from 'react';
import { FlatList } from 'react-native';
import { cardList } from '@/ui/cards/CardList';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';

/** Files that a screen was handed, and doesn't read again. */
export const FileList = <File,>({ files, card }: { files: File[]; card: (file: File) => ReactElement }) => (
  <FlatList data={files} renderItem={({ item }) => card(item)} ListEmptyComponent={<EmptyComponent />} {...cardList} />
);
