/*
 * Draws a centred line of text with no press handling of its own; that is up to its surroundings.
 */
import { StyleSheet, Text } from 'react-native';
import { colors } from '@/ui/colors';

/** One line of a popover's menu. */
export const MenuLine = ({ title }: { title: string }) => <Text style={styles.line}>{title}</Text>;

const styles = StyleSheet.create({ line: { lineHeight: 40, fontSize: 14, textAlign: 'center', color: colors.text } });
