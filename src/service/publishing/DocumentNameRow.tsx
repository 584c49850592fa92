/*
 * A row for typing a document's name. The proposed name is only a placeholder, so `value` stays
 * empty until something is typed and the caller must fall back on the proposal itself.
 */
import { StyleSheet } from 'react-native';
import { SettingRow } from '@/popup/rows/SettingRow';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';

interface DocumentNameRowProps {
  value: string;
  onChangeText: (name: string) => void;
  /** The school's name for it, which holds while none is typed. */
  proposed?: string;
}

export const DocumentNameRow = ({ proposed, ...input }: DocumentNameRowProps) => (
  <SettingRow title="文档名称">
    <StyledTextInput {...input} placeholder={proposed || '请输入文档名称'} style={styles.name} />
  </SettingRow>
);

const styles = StyleSheet.create({ name: { flex: 1, height: '100%' } });
