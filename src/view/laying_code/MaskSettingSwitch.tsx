import { StyleSheet } from 'react-native';
import { Segments } from '@/ui/chips/Segments';
import { colors } from '@/ui/colors';

/** The sheet slides in under the finger that opened it, and changes with each choice. */
const restTime = 500;

/** What the pages are laid for. */
export const MaskSettingSwitch = ({ value, onChange }: { value: number; onChange: (value: number) => void }) => (
  <Segments
    titles={['作业专用', '讲题专用']}
    index={value}
    onPress={onChange}
    selectColor={colors.primary}
    restTime={restTime}
    style={styles.bar}
  />
);

const styles = StyleSheet.create({ bar: { width: 220, alignSelf: 'center', marginVertical: 8 } });
