/*
 * Chooses between a cached web picture and a local placeholder, and lays it in a clipped box that
 * can be pressed. A load error is kept in state, which brings in the placeholder on the next
 * render.
 */
import { useState } from 'react';
import {
  Image,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type TouchableWithoutFeedbackProps,
  type ViewStyle,
} from 'react-native';
import { CachedImage } from '@/platform/media/CachedImage';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { placeholder_images } from '@/ui/images';

interface WebImageProps extends Pick<TouchableWithoutFeedbackProps, 'focusable' | 'onFocus' | 'onBlur'> {
  /**
   * Only what starts with `http` is loaded; a path such as `/files/a.png` gets the placeholder.
   */
  uri?: string | null;
  placeholder?: ImageSourcePropType;
  /** Round, and a head when there is no picture. */
  isAvatar?: boolean;
  resizeMode?: 'cover' | 'contain' | 'stretch' | 'center';
  /**
   * Goes to the clipped box. The picture fills that box, so its size has to come from here.
   */
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  onPress?: () => void;
  /** Lays out the boxes without a picture. */
  hide?: boolean;
  accessibilityLabel?: string;
}

/** A picture from the server; its placeholder when there is none or it fails to load. */
export function WebImage({
  uri,
  placeholder,
  isAvatar = false,
  resizeMode = 'cover',
  style,
  containerStyle,
  onPress,
  hide,
  accessibilityLabel,
  ...focus
}: WebImageProps) {
  // The address that failed, not a flag: a new `uri` is tried without a reset. Only the last
  // failure is kept, so an earlier address is tried again when it returns.
  const [failed, setFailed] = useState<string>();
  const picture =
    uri?.startsWith('http') && uri !== failed ? (
      <CachedImage uri={uri} resizeMode={resizeMode} style={styles.picture} onError={() => setFailed(uri)} />
    ) : (
      <Image
        source={placeholder ?? placeholder_images[isAvatar ? 1 : 0]}
        resizeMode={resizeMode}
        style={styles.picture}
      />
    );
  // Without `onPress` the touchable is disabled; with it, the handler is called without the press
  // event.
  return (
    <TouchableWithoutFeedback
      disabled={!onPress}
      onPress={onPress && (() => onPress())}
      accessibilityLabel={accessibilityLabel}
      {...focus}
    >
      <View style={[styles.outer, containerStyle]}>
        <View style={[styles.box, isAvatar && styles.round, style]}>{!hide && picture}</View>
      </View>
    </TouchableWithoutFeedback>
  );
}

/**
 * A radius of 100 makes a full circle of squares up to 200 wide.
 */
const styles = StyleSheet.create({
  outer: { alignItems: 'center', justifyContent: 'center' },
  box: { overflow: 'hidden' },
  round: { borderRadius: 100 },
  picture: { width: '100%', height: '100%' },
});
