/*
 * Tests the tap targets through the DOM, with a clock that moves only when a test sets `now`.
 * Presses that get through note their time in `actedAt`, counted from the start of the test, and
 * the expectations compare that list.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Text, View } from 'react-native';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { Button } from './Button';
import { TouchableWithoutFeedback } from './touchables';

const actedAt: number[] = [];
let now = 0;

beforeEach(() => {
  actedAt.length = 0;
  now = 1_000_000;
  jest.spyOn(Date, 'now').mockImplementation(() => now);
});
afterEach(() => jest.restoreAllMocks());

const target = (wait?: number) => (
  <TouchableWithoutFeedback wait={wait} onPress={() => actedAt.push(now - 1_000_000)}>
    <View>
      <Text>保存</Text>
    </View>
  </TouchableWithoutFeedback>
);

// In the first case 500, 1000 and 1500 each come 500 ms after the press before and are dropped,
// yet each restarts the wait; 2100 comes 600 ms after 1500 and acts. If dropped presses did not
// count, 1000 would act. In the last case 1000 follows 5000, and still acts.
test.each([
  [
    'a press within 600 ms of the last one, which starts the time anew',
    undefined,
    [0, 500, 1000, 1500, 2100],
    [0, 2100],
  ],
  ['nothing without a wait', 0, [0, 1, 2], [0, 1, 2]],
  ['nothing when the clock was set back', undefined, [5000, 1000, 1600], [5000, 1000, 1600]],
])('drops %s', (_, wait, presses, acted) => {
  const { rerender } = render(target(wait));
  for (const time of presses) {
    now = 1_000_000 + time;
    fireEvent.click(screen.getByRole('button', { name: '保存' }));
    // Rendering between presses hands over a new `onPress`, and shows that the time of the last
    // press outlives a render.
    rerender(target(wait));
  }
  expect(actedAt).toEqual(acted);
});

// Both clicks fall on the same instant, so a time shared between targets would drop the second.
test('different targets do not wait for each other', () => {
  render([0, 1].map((key) => <View key={key}>{target()}</View>));
  for (const button of screen.getAllByRole('button')) fireEvent.click(button);
  expect(actedAt).toEqual([0, 0]);
});

test('a button acts while loading, and not at all unless enabled', () => {
  const press = jest.fn();
  const { rerender } = render(<Button title="登录" onPress={press} />);
  fireEvent.click(screen.getByRole('button', { name: '登录' }));
  expect(press).not.toHaveBeenCalled();
  rerender(<Button title="登录" enabled loading onPress={press} />);
  fireEvent.click(screen.getByRole('button', { name: '登录' }));
  expect(press).toHaveBeenCalledTimes(1);
});

test('a text field in a tap target keeps its own taps', () => {
  const press = jest.fn();
  render(
    <TouchableWithoutFeedback onPress={press}>
      <View>
        <StyledTextInput placeholder="姓名" />
      </View>
    </TouchableWithoutFeedback>,
  );
  // In the DOM the click bubbles from the field up to the target around it, which must not take it
  // as a press.
  fireEvent.click(screen.getByPlaceholderText('姓名'));
  expect(press).not.toHaveBeenCalled();
});

test('the return key presses a button', () => {
  render(target());
  const button = screen.getByRole('button', { name: '保存' });
  fireEvent.keyDown(button, { key: 'Enter' });
  fireEvent.keyUp(button, { key: 'Enter' });
  expect(actedAt).toEqual([0]);
});
