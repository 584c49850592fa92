/*
 * Types on the keypad of the real popup and checks what is submitted once the timers have run.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { PopupHost } from '@/popup/host/PopupHost';
import { inputStudentNumb } from './InputStudentNumb';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const press = (key: string) => fireEvent.click(screen.getAllByRole('button', { name: key }).at(-1)!);

// A surplus third digit changes nothing, and a number cut short is not submitted, whether the
// sheet stays or is closed.
test.each([
  [['0', '7'], ['07']],
  [['0', '7', '9'], ['07']],
  [['1', '删除', '0', '2'], ['02']],
  [['5'], []],
  [['5', '6', '关闭'], []],
])('after %j the keypad gives %j', (keys, given) => {
  const submit = jest.fn();
  render(<PopupHost />);
  act(() => inputStudentNumb({ submit }));
  keys.forEach(press);
  act(() => jest.runAllTimers());
  // Flattened, so a second submission would show as an extra entry.
  expect(submit.mock.calls.flat()).toEqual(given);
});
