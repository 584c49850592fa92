import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

interface DashLineProps {
  color: string;
  backgroundColor?: string;
  lineWidth?: number;
  style?: StyleProp<ViewStyle>;
}

/** Phones dash only a border that goes all round: this shows the top edge of one. */
export const DashLine = ({ color, backgroundColor, lineWidth = 1, style }: DashLineProps) => (
  <View style={[styles.clip, { height: lineWidth, backgroundColor }, style]}>
    <View style={[styles.box, { height: 4 * lineWidth, borderWidth: lineWidth, borderColor: color }]} />
  </View>
);

const styles = StyleSheet.create({ clip: { overflow: 'hidden' }, box: { borderStyle: 'dashed' } });
