/*
 * Draws an icon with a title as one pressable link.
 */
import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

interface IconLinkProps {
  icon: ImageSourcePropType;
  title: string;
  /** For a title that stands in every row. */
  accessibilityLabel?: string;
  onPress: () => void;
}

/** What can be done with the row that it ends. */
export const IconLink = ({ icon, title, accessibilityLabel, onPress }: IconLinkProps) => (
  <TouchableWithoutFeedback onPress={onPress} accessibilityLabel={accessibilityLabel}>
    <View style={styles.link}>
      <Image source={icon} style={styles.icon} />
      <Text style={styles.title}>{title}</Text>
    </View>
  </TouchableWithoutFeedback>
);

/**
 * The full height makes the whole height of the row respond to a tap, not just the text; the
 * parent must therefore have a height of its own, as a percentage needs one to refer to.
 */
const styles = StyleSheet.create({
  link: { height: '100%', paddingLeft: 8, paddingRight: 16, flexDirection: 'row', alignItems: 'center', gap: 4 },
  icon: { width: 16, height: 16 },
  title: { fontSize: 14, color: colors.primary },
});
