import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Layer } from './Layer';

/** While another screen lies above, this one can't be reached; after that the focus returns to what had opened the other. */
export const CoveredScreen = ({ children }: { children: ReactNode }) => (
  <Layer covered={!useIsFocused()} style={styles.screen}>
    {children}
  </Layer>
);

const styles = StyleSheet.create({ screen: { flex: 1 } });
