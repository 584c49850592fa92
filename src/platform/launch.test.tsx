/*
 * Checks that the root is registered before the store is open, and that it stays empty until then.
 */
import { act, render } from '@testing-library/react';
import { Appearance, Text } from 'react-native';
import { rootOf } from './roots';
import { openStorage } from './storage/storage';

/**
 * The file's full name picks the phone's variant.
 */
const { launch } = jest.requireActual<typeof import('./launch')>('./launch.tsx');

test('a phone finds its root at once; it draws when the store is open, with a key for this run', async () => {
  Appearance.setColorScheme = jest.fn();
  let open = () => undefined as void;
  // The promise runs its function at once, so `open` is already the resolver when the test calls
  // it.
  const opened = new Promise<void>((resolve) => (open = resolve)).then(() => openStorage());
  launch(
    'app',
    ({ appOnceKey }) => <Text>{`run ${appOnceKey}`}</Text>,
    () => opened,
    () => null,
  );

  const Root = rootOf('main')!;
  const { container } = render(<Root />);
  expect(container.textContent).toBe('');
  open();
  await act(() => opened);
  expect(container.textContent).toMatch(/^run once_\d+/);
});
