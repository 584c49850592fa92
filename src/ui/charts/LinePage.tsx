/*
 * Draws a line chart with the `line` preset in a holder of fixed height, or nothing when series or
 * categories are empty; `style` comes last and can override that height.
 */
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { Chart } from './Chart';
import { chartHeight, chartPresets, hasPoints, holderHeight, type ChartData } from './chartSettings';

interface LinePageProps extends ChartData {
  style?: StyleProp<ViewStyle>;
  echartsHeight?: number;
}

export const LinePage = ({ style, echartsHeight = chartHeight, ...data }: LinePageProps) =>
  hasPoints(data) && (
    <View style={[{ height: holderHeight }, style]}>
      <Chart {...data} settings={chartPresets.line} height={echartsHeight} />
    </View>
  );
