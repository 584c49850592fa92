import { StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';
import { ChooseItem, type ChooseItemProps } from './ChooseItem';

type ChooseItem2Props = Pick<
  ChooseItemProps,
  'name' | 'isSelected' | 'disabled' | 'onPress' | 'maxWidth' | 'rowCount' | 'containerStyle' | 'textStyle'
>;

/** The squarer choice of a grid, solid blue when selected. */
export const ChooseItem2 = (props: ChooseItem2Props) => (
  <ChooseItem {...props} viewStyle={styles.box} selectBackColor={colors.primary} selectTextColor={colors.white} />
);

const styles = StyleSheet.create({ box: { borderRadius: 3 } });
