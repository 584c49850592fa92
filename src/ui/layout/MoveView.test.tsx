/*
 * Checks where the floating button stands and what it reports, by the inline `top` of its outer
 * box. Drags are played as touch events, since the pan responder works from those, and presses as
 * clicks.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { MoveView } from './MoveView';

/**
 * The button is the touchable inside; the position is set on its parent.
 */
const box = () => screen.getByRole('button').parentElement!;
const bounds = { minTop: 150, maxTop: 300 };

// The start is held between 0 and `maxTop`, so 360 becomes 300 and -20 becomes 0, not 150.
test.each([
  ['below its lowest place', 360, '300px'],
  ['above the screen, the highest place not counting', -20, '0px'],
])('starts within the screen when stored %s', (_, initTop, top) => {
  render(<MoveView {...bounds} initTop={initTop} onPress={() => {}} />);
  expect(box().style.top).toBe(top);
});

// Until the first drag a new `initTop` moves the button, here from 180 to 200.
test('follows a drag between its bounds, takes no press from it, and then no longer starts elsewhere', () => {
  const press = jest.fn();
  const tops: number[] = [];
  const startingAt = (initTop: number) => (
    <MoveView {...bounds} initTop={initTop} onPress={press} onTopChanged={(top) => tops.push(top)}>
      <Text>笔</Text>
    </MoveView>
  );
  const { rerender } = render(startingAt(180));
  rerender(startingAt(200));
  expect(box().style.top).toBe('200px');
  const button = screen.getByRole('button');
  const at = (pageY: number) => [{ identifier: 1, target: button, pageX: 0, pageY }];
  fireEvent.touchStart(button, { touches: at(210), changedTouches: at(210) });
  // The first move exceeds the drag threshold and takes the gesture over; 900 and 0 lie far
  // outside, so the last two tops are the bounds 300 and 150.
  for (const y of [215, 235, 900, 0]) fireEvent.touchMove(button, { touches: at(y), changedTouches: at(y) });
  fireEvent.touchEnd(button, { touches: [], changedTouches: at(0) });
  expect(tops.slice(-2)).toEqual([300, 150]);
  expect(tops.every((top) => top >= 150 && top <= 300)).toBe(true);
  expect(press).not.toHaveBeenCalled();
  // A click after the drag shows that the button can still be pressed.
  fireEvent.click(button);
  expect(press).toHaveBeenCalledTimes(1);
  // The button was dragged to 150, which is no longer its start of 200, so the 250 is ignored.
  rerender(startingAt(250));
  expect(box().style.top).toBe('150px');
});

// Without `wait` the guard is 0 and both clicks count; 600 ms swallows the second, which follows
// at once.
test.each([
  ['every tap counts', undefined, 2],
  ['with a press guard the second of two quick taps does not count', 600, 1],
])('%s', (_, wait, count) => {
  const press = jest.fn();
  render(<MoveView {...bounds} initTop={200} onPress={press} wait={wait} />);
  fireEvent.click(screen.getByRole('button'));
  fireEvent.click(screen.getByRole('button'));
  expect(press).toHaveBeenCalledTimes(count);
});
