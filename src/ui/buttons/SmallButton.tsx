import { StyleSheet } from 'react-native';
import { Button, type ButtonProps } from './Button';

/** A button in a row or on a card; enabled unless it is told otherwise. */
export const SmallButton = ({ containStyle, ...button }: Omit<ButtonProps, 'textStyle'>) => (
  <Button enabled {...button} containStyle={[styles.pill, containStyle]} textStyle={styles.title} />
);

const styles = StyleSheet.create({
  pill: { height: 30, minWidth: 60, paddingHorizontal: 11 },
  title: { fontSize: 13 },
});
