/*
 * Drags two rows with made-up touches and tells by the action's title whether a row is uncovered.
 * Both rows are rendered anew before each test, under fake timers that let the slides be run to
 * their end at once.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { SwipeRow } from './SwipeRow';

beforeEach(() => {
  jest.useFakeTimers();
  render(
    <>
      <SwipeRow title="删除" onPress={() => {}}>
        <Text>第一份</Text>
      </SwipeRow>
      <SwipeRow title="移除" onPress={() => {}}>
        <Text>第二份</Text>
      </SwipeRow>
    </>,
  );
});
afterEach(() => jest.useRealTimers());

function slide(name: string, xs: number[]) {
  const row = screen.getByText(name);
  const at = (pageX: number) => {
    const touch = [{ identifier: 1, target: row, pageX, pageY: 0 }];
    return { touches: touch, changedTouches: touch };
  };
  fireEvent.touchStart(row, at(300));
  for (const x of xs) fireEvent.touchMove(row, at(x));
  fireEvent.touchEnd(row, { ...at(xs.at(-1)!), touches: [] });
  // Lets the slide of 180 ms run out, since a closing row takes its action away only once the
  // animation has finished.
  act(() => jest.advanceTimersByTime(1000));
}

test('uncovers the action of one row at a time', () => {
  slide('第一份', [290, 250, 200]);
  expect(screen.getByText('删除')).toBeTruthy();
  slide('第二份', [290, 250, 200]);
  expect(screen.queryByText('删除')).toBeNull();
  expect(screen.getByText('移除')).toBeTruthy();
});

// Even the whole slide of 20 is short of the 40, half the default width, that opens a row.
test('stays closed after a short slide and one to the right', () => {
  slide('第一份', [290, 280]);
  slide('第二份', [310, 400]);
  expect(screen.queryByText(/[删移]除/)).toBeNull();
});
