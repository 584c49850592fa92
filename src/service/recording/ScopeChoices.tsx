import { StyleSheet, View } from 'react-native';
import type { PopupProps } from '@/popup/define';
import { PopChoiseItem } from '@/popup/rows/PopChoiseItem';
import type { Choices } from '@/popup/rows/SettingRow';
import { column } from '@/ui/layout/column';

export interface ScopeProps extends PopupProps {
  initValue?: number;
  submit: (isPublish: number) => void;
}

interface ScopeChoicesProps extends Pick<Choices, 'choices'> {
  value: number;
  onChange: (value: number) => void;
}

/** The audiences of a video, in one line. */
export const ScopeChoices = ({ choices, value, onChange }: ScopeChoicesProps) => (
  <View style={[column.form, styles.row]}>
    {choices.map(([name, scope]) => (
      <PopChoiseItem key={scope} title={name} isSelected={scope === value} onPress={() => onChange(scope)} />
    ))}
  </View>
);

const styles = StyleSheet.create({ row: { height: 56, flexDirection: 'row', justifyContent: 'space-evenly' } });
