/*
 * Checks that the menu exists only while it is open, that it reports the chosen option by its
 * place, and that it closes when its trigger is covered or moves. Opening is awaited in each test,
 * since the options appear only after the press has been handled.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { Text } from 'react-native';
import { CoveredContext } from '@/ui/layout/MenuLayer';
import { PopoverMenu, type PopoverMenuHandle } from './PopoverMenu';

test('builds its options while open and tells which was taken', async () => {
  const press = jest.fn();
  const menu = createRef<PopoverMenuHandle>();
  render(
    <PopoverMenu
      ref={menu}
      trigger={<Text>···</Text>}
      accessibilityLabel="更多"
      options={['重命名', '删除'].map((name) => (
        <Text key={name}>{name}</Text>
      ))}
      onPress={press}
    />,
  );
  // Looked for before the first press: closed options must not be built.
  expect(screen.queryByText('删除')).toBeNull();
  fireEvent.click(screen.getByRole('button', { name: '更多' }));
  fireEvent.click(await screen.findByRole('button', { name: '删除' }));
  // Places count from 0, so the second option is 1.
  expect(press).toHaveBeenCalledWith(1);
  expect(screen.queryByText('删除')).toBeNull();
});

test('closes when a popup comes above its screen', async () => {
  // The same tree both times, so `rerender` changes just the context value and the open menu stays
  // mounted.
  const under = (isCovered: boolean) => (
    <CoveredContext value={isCovered}>
      <PopoverMenu trigger={<Text>更多</Text>} options={() => <Text>删除</Text>} />
    </CoveredContext>
  );
  const { rerender } = render(under(false));
  fireEvent.click(screen.getByText('更多'));
  await screen.findByText('删除');
  rerender(under(true));
  expect(screen.queryByText('删除')).toBeNull();
});

test('closes when the device is turned, for its trigger stands elsewhere then', async () => {
  render(<PopoverMenu trigger={<Text>更多</Text>} options={() => <Text>删除</Text>} />);
  fireEvent.click(screen.getByText('更多'));
  await screen.findByText('删除');
  // jsdom does no layout, so the new width is set by hand before the resize event announces it.
  Object.defineProperty(document.documentElement, 'clientWidth', { value: 844 });
  fireEvent(window, new Event('resize'));
  expect(screen.queryByText('删除')).toBeNull();
});
