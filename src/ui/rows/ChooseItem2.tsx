import { StyleSheet } from 'react-native';
import { ChooseItem, solid, type ChooseItemProps } from './ChooseItem';

type ChooseItem2Props = Pick<
  ChooseItemProps,
  'name' | 'isSelected' | 'disabled' | 'onPress' | 'rowCount' | 'containerStyle' | 'textStyle'
>;

/** The squarer choice of a grid, solid blue when selected. */
export const ChooseItem2 = (props: ChooseItem2Props) => <ChooseItem {...props} viewStyle={styles.box} {...solid} />;

const styles = StyleSheet.create({ box: { borderRadius: 3 } });
