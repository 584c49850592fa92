import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/ui/colors';

const margin = 8;
const borderWidth = 1;

/** How much narrower the rows in it are than the question above. */
export const similarInset = 2 * (margin + borderWidth);

/** The frame around the questions that are like the one above. */
export const SimilarBox = ({ children }: { children: ReactNode }) => (
  <View role="group" aria-label="相似题" style={styles.box}>
    {children}
  </View>
);

const styles = StyleSheet.create({
  box: { margin, borderWidth, borderRadius: 8, borderColor: colors.primary, overflow: 'hidden' },
});
