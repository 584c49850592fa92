/*
 * A controlled search field for teachers: the caller holds the text, and only the placeholder and
 * side margins are added here.
 */
import { StyleSheet } from 'react-native';
import { SearchField } from '@/ui/inputs/SearchField';

export const TeacherSearch = (props: { value: string; onChangeText: (text: string) => void }) => (
  <SearchField {...props} placeholder="请输入想要搜索的老师" containerStyle={styles.field} />
);

const styles = StyleSheet.create({ field: { marginHorizontal: 12 } });
