import { Image, StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_images } from '@/ui/images';

interface ChoiceLineProps {
  /** None: a work is still to be chosen. */
  text?: string;
  color?: string;
  /** On paper nobody can tap to see the rest, so nothing is cut. */
  whole?: boolean;
  onPress: () => void;
}

/** What a report is about; a tap opens the sheet that changes it. */
export const ChoiceLine = ({ text, color = colors.text, whole, onPress }: ChoiceLineProps) => (
  <TouchableWithoutFeedback onPress={() => onPress()}>
    <View style={styles.box}>
      <Text numberOfLines={whole ? undefined : 1} style={[styles.text, { color: text ? color : colors.hint }]}>
        {text || '请选择作业'}
      </Text>
      {!text && <Image source={arrow_images[0]} style={styles.arrow} />}
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  box: {
    minHeight: 40,
    marginTop: 12,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.disabled,
    flexDirection: 'row',
    alignItems: 'center',
  },
  text: { flex: 1, fontSize: 15 },
  arrow: { width: 9, height: 6 },
});
