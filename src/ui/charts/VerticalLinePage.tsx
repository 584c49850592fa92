/*
 * Draws the sideways line chart of deviations and supplies the lines of its tooltip. A point's
 * `index` finds its entry in `otherData`, so that list must run in the order of the categories.
 */
import { useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';
import { figureText, type Figure } from '@/domain/reports/figure';
import { Chart } from './Chart';
import type { ChartPoint } from './chartLayout';
import { chartPresets, hasPoints, roomPerCategory, type ChartData } from './chartSettings';

interface VerticalLinePageProps extends ChartData {
  /** What each deviation was made from. */
  otherData?: { oneClassAllScoreAvg?: Figure; userTotalScore?: Figure }[];
  style?: StyleProp<ViewStyle>;
}

const fittingPoints = 8;

/** How far a student's scores lie from the class's, work above work. */
export function VerticalLinePage({ otherData, style, ...data }: VerticalLinePageProps) {
  const window = useWindowDimensions();
  if (!hasPoints(data)) return null;
  // `hasPoints` has just made sure that there are categories.
  const count = data.categories!.length;
  // Up to 8 points share the window's height less 200; 9 points take 9 * 80 = 720.
  const height = count > fittingPoints ? count * roomPerCategory : window.height - 200;
  // The `||` tests the text and not the figure, so a score of 0 is shown as 0 and only an empty
  // text becomes a dash.
  const describe = ({ index, text }: ChartPoint) => [
    `班级均分：${figureText(otherData?.[index]?.oneClassAllScoreAvg) || '-'}`,
    `学生得分：${figureText(otherData?.[index]?.userTotalScore) || '-'}`,
    `离差值：${text || '-'}`,
  ];
  return (
    <View style={[{ height }, style]}>
      <Chart {...data} settings={chartPresets.verticalLine} height={height} describe={describe} />
    </View>
  );
}
