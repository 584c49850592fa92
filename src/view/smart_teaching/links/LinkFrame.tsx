import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OcSf } from '@/domain/research/openCourse';
import { CreateButton } from '@/ui/buttons/CreateButton';
import { colors } from '@/ui/colors';
import type { ListQuery } from '@/ui/lists/PagedList';
import { RecordList } from '../lists/RecordList';

interface LinkFrameProps {
  query: ListQuery<OcSf>;
  card: (link: OcSf, index: number) => ReactElement;
  /** What the items are called, and what adding one is. */
  word: string;
  verb: string;
  canEdit: boolean;
  /** Offers the button under the list. */
  add?: () => void;
  footer?: ReactElement;
}

/** The links or the files of a record. */
export const LinkFrame = ({ word, verb, canEdit, add, ...list }: LinkFrameProps) => (
  <View style={styles.screen}>
    <RecordList {...list} emptyTitle={canEdit ? `快去${verb}${word}吧` : `暂无${word}数据`} />
    {canEdit && add && <CreateButton title={verb + word} onPress={add} />}
  </View>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.page } });
