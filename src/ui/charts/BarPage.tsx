import { View } from 'react-native';
import { Chart } from './Chart';
import { chartHeight, chartPresets, hasPoints, holderHeight, roomPerCategory, type ChartData } from './chartSettings';

interface BarPageProps extends ChartData {
  /** The series' name. */
  title?: string;
  color?: string;
}

/** So many bars fit their holder; with more the chart grows, and its `DelayChart` should scroll. */
export const fittingBars = 5;

export function BarPage(props: BarPageProps) {
  const count = props.categories?.length ?? 0;
  return (
    <View style={{ height: holderHeight, minWidth: count > fittingBars ? count * roomPerCategory : undefined }}>
      {hasPoints(props) && <Chart {...props} settings={chartPresets.bar} height={chartHeight} />}
    </View>
  );
}
