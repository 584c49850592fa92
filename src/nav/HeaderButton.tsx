import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface HeaderButtonProps {
  title: string;
  titleStyle?: StyleProp<TextStyle>;
  onPress: () => void;
}

/** A text at the right of a screen's header. */
export const HeaderButton = ({ title, titleStyle, onPress }: HeaderButtonProps) => (
  <TouchableWithoutFeedback onPress={onPress}>
    <View style={styles.button}>
      <Text style={[styles.title, titleStyle]}>{title}</Text>
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  button: { height: 44, paddingHorizontal: 16, justifyContent: 'center' },
  title: { fontSize: 16, color: colors.primary },
});
