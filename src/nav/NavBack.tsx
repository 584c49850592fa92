/*
 * Draws the back or close button of a header, which calls `goBack` unless the caller passes its
 * own `onPress`.
 */
import { Image, StyleSheet, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { back_icon, close_icon } from '@/ui/images';
import { goBack } from './navigation';

interface NavBackProps {
  /**
   * Must be set for the button to appear: left out, nothing is drawn.
   */
  canGoBack?: boolean;
  onPress?: () => void;
  /**
   * Changes the icon and the spoken label, not what a press does.
   */
  isClose?: boolean;
  tintColor?: string;
}

export function NavBack({ canGoBack, onPress = goBack, isClose, tintColor }: NavBackProps) {
  if (!canGoBack) return null;
  return (
    <TouchableWithoutFeedback
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={isClose ? '关闭' : '返回'}
    >
      <View style={styles.area}>
        <Image source={isClose ? close_icon : back_icon} style={styles.icon} tintColor={tintColor} />
      </View>
    </TouchableWithoutFeedback>
  );
}

/**
 * The area is larger than the 23-point icon to be easier to hit.
 */
const styles = StyleSheet.create({
  area: { width: 40, height: 44, alignItems: 'center', justifyContent: 'center', zIndex: 1 },
  icon: { width: 23, height: 23 },
});
