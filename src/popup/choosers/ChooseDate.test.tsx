/*
 * Drives the date sheet through its labels and wheels and checks which date reaches `onChange`.
 * `open` passes a `hideThen` that runs its callback at once, so no test has to wait for the sheet
 * to close. The start date lies before the lower bound, which tells an untouched date from one
 * that a wheel has turned.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { ChooseDate } from './ChooseDate';

const past = new Date(2024, 2, 5, 8, 7);
const bounds = { minimumDate: new Date(2024, 4, 1), maximumDate: new Date(2024, 11, 31) };

function open(clear?: () => void) {
  const hide = jest.fn();
  const submit = jest.fn();
  const initialMetrics = {
    frame: { x: 0, y: 0, width: 390, height: 844 },
    insets: { top: 0, right: 0, bottom: 0, left: 0 },
  };
  render(
    <SafeAreaProvider initialMetrics={initialMetrics}>
      <ChooseDate
        curDate={past}
        {...bounds}
        onChange={submit}
        onClear={clear}
        hide={hide}
        hideThen={(next) => next()}
      />
    </SafeAreaProvider>,
  );
  return { hide, submit };
}

test('saves the date as it was given until a wheel turns', () => {
  const { submit } = open();
  fireEvent.click(screen.getByText('保存'));
  expect(submit).toHaveBeenLastCalledWith(past);
});

test('saves what a wheel chose, within the bounds', () => {
  const { submit } = open();
  fireEvent.click(screen.getByText('06月'));
  fireEvent.click(screen.getByText('保存'));
  // 5 June would be within the bounds, too. The expected day is the 1 of the minimum, not the 5 of
  // `past`.
  expect(submit).toHaveBeenLastCalledWith(new Date(2024, 5, 1));
});

test('keeps what one wheel chose while another still turned', () => {
  jest.useFakeTimers();
  const { submit } = open();
  const [, month, day] = screen.getAllByRole('slider').map((wheel) => wheel.lastElementChild!);
  // With rows 40 high, 80 is two rows on from May, so July, and 120 is three rows on from the 1st,
  // so the 4th. Neither turn may undo the other.
  fireEvent.scroll(month!, { target: { scrollTop: 80 } });
  fireEvent.scroll(day!, { target: { scrollTop: 120 } });
  act(() => jest.runAllTimers());
  jest.useRealTimers();
  fireEvent.click(screen.getByText('保存'));
  expect(submit).toHaveBeenLastCalledWith(new Date(2024, 6, 4));
});

test('a press saves the wheels as they stand while they still turn', () => {
  const { submit } = open();
  const [, month, day] = screen.getAllByRole('slider').map((wheel) => wheel.lastElementChild!);
  // Row 30 is 31 May. The month then stands at 35 of 40, nearest to June, which has no 31st: hence
  // 30 June.
  fireEvent.scroll(day!, { target: { scrollTop: 30 * 40 } });
  fireEvent.scroll(month!, { target: { scrollTop: 35 } });
  const save = screen.getByText('保存');
  // No timer is run before the press, so the wheels have not come to rest by themselves.
  fireEvent.mouseDown(save);
  fireEvent.mouseUp(save);
  fireEvent.click(save);
  expect(submit).toHaveBeenLastCalledWith(new Date(2024, 5, 30));
});

test('offers to clear in place of leaving', () => {
  const clear = jest.fn();
  const { hide } = open(clear);
  fireEvent.click(screen.getByText('清空'));
  expect(clear).toHaveBeenCalled();
  expect(hide).not.toHaveBeenCalled();
});
