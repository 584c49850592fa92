/*
 * Draws a line of grey text, or with an empty `text` just a gap 10 high in place of the band.
 */
import { StyleSheet, Text, View } from 'react-native';
import { reportStyles } from './reportStyles';

export const SummaryLine = ({ text }: { text: string }) => (
  <View style={text ? styles.band : styles.gap}>{!!text && <Text style={reportStyles.grey}>{text}</Text>}</View>
);

const styles = StyleSheet.create({
  band: { minHeight: 44, paddingHorizontal: 16, justifyContent: 'center' },
  gap: { height: 10 },
});
