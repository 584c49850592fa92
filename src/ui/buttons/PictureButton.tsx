/*
 * Stacks an icon and its title in one touch target, so a press on either calls `onPress`. An inner
 * box holds the icon and the optional tag, which makes the icon's corner the origin for placing
 * the tag.
 */
import { Image, StyleSheet, Text, View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';
import { TouchableWithoutFeedback } from './touchables';

interface PictureButtonProps {
  title: string;
  icon: ImageSourcePropType;
  /** A small picture at the icon's corner. */
  tag?: ImageSourcePropType;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** One of a few ways to go on: a large icon above its name. */
export const PictureButton = ({ title, icon, tag, style, onPress }: PictureButtonProps) => (
  <TouchableWithoutFeedback onPress={() => onPress()}>
    <View style={[styles.target, style]}>
      <View>
        <Image source={icon} style={styles.icon} />
        {!!tag && <Image source={tag} style={styles.tag} />}
      </View>
      <Text style={styles.title}>{title}</Text>
    </View>
  </TouchableWithoutFeedback>
);

/**
 * The tag starts 36 into the 50 wide icon and ends at 70, so it juts out 20 to the right and 10
 * above.
 */
const styles = StyleSheet.create({
  target: { alignItems: 'center', justifyContent: 'center', gap: 8 },
  icon: { width: 50, height: 50 },
  tag: { position: 'absolute', top: -10, left: 36, width: 34, height: 17 },
  title: { fontSize: 14, lineHeight: 20, color: colors.text },
});
