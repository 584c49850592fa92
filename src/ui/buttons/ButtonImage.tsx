/*
 * Makes a picture pressable, with a label in place of visible text. Touch handling is left to
 * `TouchableWithoutFeedback`; `ClearButton` is built on this.
 */
import {
  Image,
  StyleSheet,
  View,
  type ImageResizeMode,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { TouchableWithoutFeedback } from './touchables';

interface ButtonImageProps {
  source?: ImageSourcePropType;
  /** What the button does, for those who can't see the icon. */
  accessibilityLabel: string;
  /**
   * Styles the picture; `containerStyle` is for the box around it.
   */
  style?: StyleProp<ImageStyle>;
  resizeMode?: ImageResizeMode;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Removes only the picture. The box can still be pressed unless `disabled` is set too, as
   * `ClearButton` does.
   */
  hideIcon?: boolean;
  disabled?: boolean;
  /** See `withDebouncedTouchable`. */
  wait?: number;
  onPress: () => void;
}

export const ButtonImage = ({
  source,
  accessibilityLabel,
  style,
  resizeMode,
  containerStyle,
  hideIcon,
  disabled,
  wait,
  onPress,
}: ButtonImageProps) => (
  <TouchableWithoutFeedback
    wait={wait}
    onPress={() => onPress()}
    disabled={disabled}
    accessibilityLabel={accessibilityLabel}
  >
    <View style={[styles.box, containerStyle]}>
      {!hideIcon && <Image source={source} style={style} resizeMode={resizeMode} />}
    </View>
  </TouchableWithoutFeedback>
);

/**
 * Has no size of its own: with the icon hidden, only `containerStyle` can hold the place.
 */
const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
