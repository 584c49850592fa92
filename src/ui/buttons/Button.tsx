import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';
import { LoadingImage } from '@/ui/pictures/LoadingImage';
import { TouchableWithoutFeedback } from './touchables';

export interface ButtonProps {
  title?: string;
  enabled?: boolean;
  /** Shows a spinner in place of the title; the button can still be pressed. */
  loading?: boolean;
  onPress?: () => void;
  containStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

export const Button = ({ title, enabled, loading, onPress, containStyle, textStyle }: ButtonProps) => (
  <TouchableWithoutFeedback
    disabled={!enabled}
    onPress={() => onPress?.()}
    accessibilityLabel={loading ? title : undefined}
  >
    <View style={[styles.pill, enabled && styles.enabled, containStyle]}>
      {loading ? (
        <LoadingImage tintColor={enabled ? colors.white : colors.secondary} />
      ) : (
        <Text style={[styles.title, textStyle, !enabled && styles.disabledTitle]}>{title}</Text>
      )}
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  pill: {
    height: 42,
    borderRadius: 30,
    backgroundColor: colors.disabled,
    alignItems: 'center',
    justifyContent: 'center',
  },
  enabled: { backgroundColor: colors.primary },
  title: { fontSize: 18, color: colors.white, textAlign: 'center' },
  disabledTitle: { color: colors.secondary },
});
