/*
 * Draws an answer as a tinted picture if it is one of the judge options, otherwise as text cut to
 * one line.
 */
import { Image, StyleSheet, Text } from 'react-native';
import { judgeOptions } from '@/domain/works/answerContent';
import { select_options } from '@/ui/images';

/** An answer in one line: "对" is a tick and "错" a cross. */
export function AnswerMark({ answer, color }: { answer?: string | null; color: string }) {
  // The pictures must keep the order of `judgeOptions`. Another answer, or none, gives -1, where
  // there is no picture, so the text is used.
  const picture = select_options[judgeOptions.indexOf(answer ?? '')];
  return picture ? (
    <Image source={picture} accessibilityLabel={answer!} tintColor={color} resizeMode="contain" style={styles.mark} />
  ) : (
    <Text numberOfLines={1} style={[styles.text, { color }]}>
      {answer}
    </Text>
  );
}

const styles = StyleSheet.create({
  mark: { width: 16, height: 16 },
  text: { flexShrink: 1, fontSize: 16, fontWeight: '500' },
});
