import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/ui/colors';
import { Ring } from './Ring';

const size = 140;

/** A ring that fills from 0 to 1, around what is going on and how far it is. */
export const ProgressRing = ({ fraction, title, figure }: { fraction: number; title: string; figure: string }) => (
  <View style={styles.box} role="progressbar" aria-label={title} aria-valuenow={Math.round(fraction * 100)}>
    <Ring fraction={fraction} size={size} strokeWidth={9} />
    <Text style={styles.text}>{`${title}\n\n${figure}`}</Text>
  </View>
);

const styles = StyleSheet.create({
  box: { width: size, height: size, justifyContent: 'center' },
  text: { fontSize: 14, lineHeight: 16, textAlign: 'center', color: colors.text },
});
