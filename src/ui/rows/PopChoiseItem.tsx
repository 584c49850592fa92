/*
 * Renames its props for CheckRow and fixes the role to radio; disabled and onPress pass through as
 * they are, and the holder keeps the selection.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { CheckRow } from './CheckRow';

interface PopChoiseItemProps {
  title: string;
  isSelected: boolean;
  disabled?: boolean;
  onPress: () => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** One choice of a radio group. */
export const PopChoiseItem = ({ title, isSelected, containerStyle, ...press }: PopChoiseItemProps) => (
  <CheckRow role="radio" name={title} checked={isSelected} style={containerStyle} {...press} />
);
