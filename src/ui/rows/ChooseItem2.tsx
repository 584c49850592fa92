import { StyleSheet } from 'react-native';
import { ChooseItem, type ChooseItemProps } from './ChooseItem';
import { colors } from '@/ui/colors';

type ChooseItem2Props = Pick<
  ChooseItemProps,
  'name' | 'isSelected' | 'onPress' | 'maxWidth' | 'rowCount' | 'containerStyle' | 'textStyle'
>;

/** The squarer choice of a grid, solid blue when selected. */
export const ChooseItem2 = (props: ChooseItem2Props) => (
  <ChooseItem {...props} viewStyle={styles.box} selectBackColor={colors.primary} selectTextColor={colors.white} />
);

const styles = StyleSheet.create({ box: { borderRadius: 3 } });
