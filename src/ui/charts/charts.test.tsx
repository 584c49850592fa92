/*
 * Checks the chart layout as plain numbers, and the chart components by rendering them. Time and
 * size are both driven by hand: `pass` moves the fake clock on for `DelayChart`, and `measure`
 * gives a rendered chart its width. A chart must therefore exist before it is measured: with a
 * delay, `pass` comes first, while a `whole` chart can be measured at once. Bars and points are
 * found by their labels, which join category and value.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text, type LayoutChangeEvent } from 'react-native';
import { BarPage } from './BarPage';
import { chartLayout, labelLines } from './chartLayout';
import { chartPresets, type ChartData } from './chartSettings';
import { DelayChart } from './DelayChart';
import { VerticalLinePage } from './VerticalLinePage';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * 第1天, 第2天 and so on: distinct names, so that a label finds exactly one bar.
 */
const names = (count: number) => Array.from({ length: count }, (_, index) => `第${index + 1}天`);
const pass = (ms: number) => act(() => void jest.advanceTimersByTime(ms));

/** Nothing is laid out here, so the chart is told its width by hand. */
function measure(width: number) {
  // React Native for Web keeps the `onLayout` handler on the element under this name; the test
  // calls it directly.
  const chart = screen.getByRole('figure') as unknown as { __reactLayoutHandler: (event: LayoutChangeEvent) => void };
  act(() => chart.__reactLayoutHandler({ nativeEvent: { layout: { width } } } as LayoutChangeEvent));
}

describe('the layout', () => {
  const bars = (series: ChartData['series']) =>
    chartLayout({ series, categories: names(5) }, chartPresets.bar, 360, 350);

  // 10 / 3 has more than two decimals and becomes 3.33, while '7.50' keeps its last zero. Gaps
  // still take up their band, so `along` is the same as in a full series.
  test('what is missing is a gap at its own place, and only long fractions are rounded', () => {
    const { points } = bars(['7.50', null, { value: 'NaN' }, 0, 10 / 3]);
    expect(points.map(({ text }) => text)).toEqual(['7.50', '', '', '0', '3.33']);
    expect(points.map(({ across }) => across !== undefined)).toEqual([true, false, false, true, true]);
    expect(points.map(({ along }) => along)).toEqual(bars([1, 2, 3, 4, 5]).points.map(({ along }) => along));
  });

  test.each([[[80, 90]], [[-3, -8]], [[0, 0]], [[]]])('the axis of %j includes 0', (series) => {
    const { ticks, zero } = bars(series);
    expect(ticks.find(({ text }) => text === '0')?.across).toBe(zero);
  });

  // For 0 to 2 the scale offers 0, 0.5, 1, 1.5 and 2; the halves go only when every value is
  // whole.
  test('the axis of small counts has whole numbers only', () => {
    expect(bars([0, 2]).ticks.map(({ text }) => text)).toEqual(['0', '1', '2']);
    expect(bars([0.5, 2]).ticks.map(({ text }) => text)).toContain('0.5');
  });

  test('negative bars hang from zero, and long figures get room', () => {
    const { points, zero, edge } = bars([2, -12000]);
    // Places grow downwards on the screen, so a positive value has the smaller `across`.
    expect(points.slice(0, 2).map(({ across }) => Math.sign(across! - zero))).toEqual([-1, 1]);
    // The text "-12000" is reckoned at 6 * 0.6 * 12 = 43.2 wide, plus 12, against 19.2 for a
    // single digit.
    expect(edge(0)).toBeGreaterThan(bars([2]).edge(0) + 20);
  });

  // At 12 a character, ten of them fill the 120 of a line exactly; the eleventh begins the next.
  test('a long label is wrapped, not cut', () =>
    expect(labelLines('二次函数的图象与性质巩固练习')).toEqual(['二次函数的图象与性质', '巩固练习']));
});

test.each([
  [undefined, 500],
  [1000, 1000],
  [0, 0],
])('with the delay %s a chart comes after %i ms', (delay, ms) => {
  render(
    <DelayChart delay={delay}>
      <Text>图</Text>
    </DelayChart>,
  );
  // Even a delay of 0 goes through a timer, so the chart is never there at the first render.
  if (ms) pass(ms - 1);
  expect(screen.queryByText('图')).toBeNull();
  pass(1);
  expect(screen.queryByText('图')).not.toBeNull();
});

describe('a long chart', () => {
  const chart = <BarPage title="分数" categories={names(100)} series={names(100).map((_, index) => index)} />;

  // Unscrolled, the stretch near the view ends 800 past the view's length. At 8000 for 100 bars,
  // the 50th stands about 4000 along.
  test('is drawn only near the view', () => {
    render(<DelayChart scrollEnabled>{chart}</DelayChart>);
    pass(500);
    measure(8000);
    expect(screen.queryByLabelText('第1天：0')).not.toBeNull();
    expect(screen.queryByLabelText('第50天：49')).toBeNull();
  });

  // No time is passed here, for `whole` skips the delay. The callback counts the bars at the
  // moment it is told, so being told early or twice would change the list.
  test('is drawn whole for a capture, which is told only then', () => {
    const drawn: number[] = [];
    render(
      <DelayChart scrollEnabled whole onDrawn={() => drawn.push(screen.queryAllByLabelText(/天：/).length)}>
        {chart}
      </DelayChart>,
    );
    measure(8000);
    expect(drawn).toEqual([100]);
  });
});

// Nothing makes the holder wait, so its first effect finds a count of 0 and tells at once.
test('a capture does not wait for a chart without points', () => {
  const onDrawn = jest.fn();
  render(
    <DelayChart whole onDrawn={onDrawn}>
      <BarPage categories={names(2)} series={[]} />
    </DelayChart>,
  );
  expect(onDrawn).toHaveBeenCalledTimes(1);
});

test('the tooltip of a deviation stays, with the figures of its own work', () => {
  const otherData = [{ oneClassAllScoreAvg: 80, userTotalScore: 0 }];
  render(<VerticalLinePage categories={['<b>周测</b>', '月考']} series={['-80.00', null]} otherData={otherData} />);
  measure(360);
  // Before a press the last category is shown; its null value and its missing entry in `otherData`
  // both become dashes.
  expect(screen.getByRole('tooltip').textContent).toBe('月考班级均分：-学生得分：-离差值：-');
  const point = screen.getByLabelText('<b>周测</b>：-80.00');
  // The second press on the same point must not close the tooltip. The tags in the name must come
  // out as plain text.
  fireEvent.click(point);
  fireEvent.click(point);
  expect(screen.getByRole('tooltip').textContent).toBe('<b>周测</b>班级均分：80学生得分：0离差值：-80.00');
});
