/*
 * Draws a short text in one of the shared tones, either filled or outlined.
 */
import { StyleSheet, Text, type StyleProp, type TextStyle } from 'react-native';
import { tones, type Tone } from '@/ui/colors';

interface TagProps {
  /** None: no tag. */
  text?: string;
  tone?: Tone;
  isOutlined?: boolean;
  style?: StyleProp<TextStyle>;
}

/** A word on a coloured ground, or in a coloured outline. */
export function Tag({ text, tone = 'blue', isOutlined, style }: TagProps) {
  const { color } = tones[tone];
  // The border adds a point above and below, so 18 plus 2 makes an outlined tag as high as a
  // filled one with its 20.
  const look = isOutlined ? { color, borderColor: color, borderWidth: 1, lineHeight: 18 } : tones[tone];
  // An empty text gives `false`, which React draws as nothing.
  return (
    !!text && (
      <Text numberOfLines={1} style={[styles.tag, look, style]}>
        {text}
      </Text>
    )
  );
}

const styles = StyleSheet.create({
  tag: { flexShrink: 1, paddingHorizontal: 6, borderRadius: 4, overflow: 'hidden', fontSize: 12, lineHeight: 20 },
});
