import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { clear_icon } from '@/ui/images';
import { ButtonImage } from './ButtonImage';

interface ClearButtonProps {
  accessibilityLabel?: string;
  /** Keeps its place while there is nothing to clear. */
  hidden?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** Empties the field that it stands in. */
export const ClearButton = ({ accessibilityLabel = '清空', hidden, containerStyle, onPress }: ClearButtonProps) => (
  <ButtonImage
    source={clear_icon}
    accessibilityLabel={accessibilityLabel}
    hideIcon={hidden}
    disabled={hidden}
    style={styles.icon}
    containerStyle={[styles.button, containerStyle]}
    onPress={onPress}
  />
);

const styles = StyleSheet.create({ icon: { width: 16, height: 16 }, button: { width: 32, height: 32 } });
