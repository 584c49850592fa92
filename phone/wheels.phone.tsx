/*
 * Checks that saving a date while a wheel still turns takes the row where the wheel stands, though
 * its scrolling has not ended.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { ChooseDate } from '@/popup/choosers/ChooseDate';

const metrics = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };

test('a finger on "保存" finds a wheel that still turns as it stands', async () => {
  const saved = jest.fn();
  await render(
    <SafeAreaProvider initialMetrics={metrics}>
      <ChooseDate curDate={new Date(2026, 0, 31)} onChange={saved} hide={() => undefined} hideThen={(next) => next()} />
    </SafeAreaProvider>,
  );
  const [, month] = screen.container.queryAll(({ type }) => type === 'RCTScrollView');
  const turn = (y: number) => fireEvent.scroll(month!, { nativeEvent: { contentOffset: { x: 0, y } } });
  await turn(50);
  // Not awaited yet, so that the next scroll falls into the press, between finger down and up.
  const press = userEvent.press(screen.getByText('保存'));
  // The phone hears a moment later that the wheel is to stop.
  await pause(60);
  await turn(52);
  await press;
  // Offset 52 is nearest to the second row, February; the 31st becomes the 28th, its last day in
  // 2026.
  expect(saved).toHaveBeenCalledWith(new Date(2026, 1, 28));
});
