/*
 * Checks, on a fake clock, which press decides when a screen and a control both hear it, and that
 * an open menu keeps the controls on show.
 */
import { renderHook } from '@testing-library/react';
import type { GestureResponderEvent } from 'react-native';
import { store } from '@/store/store';
import { controlProps, useHidingControls } from './useHidingControls';

let mockIsMenuOpen = false;
jest.mock('@/ui/buttons/PopoverMenu', () => ({ isPopoverOpen: () => mockIsMenuOpen }));
jest.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: () => ({ top: 0 }) }));

const press = { nativeEvent: { pageX: 200, pageY: 400 } } as GestureResponderEvent;

function isHiddenAfter(milliseconds: number) {
  jest.advanceTimersByTime(milliseconds);
  return store.getState().air_classroom.hideControl;
}

test('controls stay under a press of their own and while a menu is open', () => {
  jest.useFakeTimers();
  const screen = renderHook(() => useHidingControls(() => 'hide', 5000)).result.current;
  // Both hear the same press, the screen first; the control's later note of the time replaces the
  // wish to hide.
  for (const pressed of [screen, controlProps]) pressed.onStartShouldSetResponderCapture(press);
  expect(isHiddenAfter(300)).toBe(false);

  mockIsMenuOpen = true;
  // Far beyond the 5000 ms limit, but each tick with an open menu starts the wait again.
  expect(isHiddenAfter(9000)).toBe(false);
  mockIsMenuOpen = false;
  screen.onStartShouldSetResponderCapture(press);
  expect(isHiddenAfter(300)).toBe(true);
});
