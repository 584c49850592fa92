/*
 * Checks in a rendered page which clicks and keys reach `onPress`. The clicks carry `detail`, the
 * browser's count of clicks in a row, by which a double click is told from two single ones.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Pressable, Text } from 'react-native';
import { TouchableWithoutFeedback } from './tapTargets';

test('the second click of a double click is not for what the first one has opened', () => {
  const open = jest.fn();
  const stray = jest.fn();
  render(
    <>
      <TouchableWithoutFeedback onPress={open}>
        <Text>我的</Text>
      </TouchableWithoutFeedback>
      <TouchableWithoutFeedback onPress={stray}>
        <Text>设置</Text>
      </TouchableWithoutFeedback>
    </>,
  );
  fireEvent.click(screen.getByText('我的'), { detail: 1 });
  fireEvent.click(screen.getByText('设置'), { detail: 2 });
  expect([open, stray].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  // A first click makes this target the pressed one, so the second click of the same double click
  // counts here, too.
  fireEvent.click(screen.getByText('设置'), { detail: 1 });
  fireEvent.click(screen.getByText('设置'), { detail: 2 });
  expect(stray).toHaveBeenCalledTimes(2);
});

test.each(['checkbox', 'radio', 'tab', 'menuitem'] as const)('the space bar presses a %s', (role) => {
  const press = jest.fn();
  render(<Pressable role={role} onPress={press} />);
  // The listener that `tapTargets.web.tsx` adds to the window turns this key into a click.
  fireEvent.keyDown(screen.getByRole(role), { key: ' ' });
  expect(press).toHaveBeenCalledTimes(1);
});
