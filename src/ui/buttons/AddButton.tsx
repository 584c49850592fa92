/*
 * Draws a pill with an optional icon before its title and passes presses on. `BottomButton` builds
 * on it, replacing icon and colours.
 */
import {
  Image,
  StyleSheet,
  Text,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/ui/colors';
import { add } from '@/ui/images';
import { TouchableWithoutFeedback } from './touchables';

interface AddButtonProps {
  title?: string;
  icon?: ImageSourcePropType;
  hideIcon?: boolean;
  /**
   * Comes after the pill's own style and so overrides it: the height of 44 from `BottomButton`
   * replaces 40.
   */
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  onPress?: () => void;
}

/**
 * The default icon steps in only for undefined; `hideIcon` is the way to have none.
 */
export const AddButton = ({ title, icon = add, hideIcon, containerStyle, titleStyle, onPress }: AddButtonProps) => (
  <TouchableWithoutFeedback onPress={() => onPress?.()}>
    <View style={[styles.row, containerStyle]}>
      {!hideIcon && <Image source={icon} style={styles.icon} />}
      <Text style={[styles.title, titleStyle]}>{title}</Text>
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  row: { height: 40, borderRadius: 20, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  icon: { width: 20, height: 20 },
  title: { marginLeft: 8, fontSize: 16, fontWeight: 'bold', color: colors.primary },
});
