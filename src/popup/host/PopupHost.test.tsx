import { render, screen, waitFor } from '@testing-library/react';
import { Text } from 'react-native';
import { defineSheet } from '@/popup/define';
import { openPopups } from './openPopups';
import { PopupHost } from './PopupHost';

test('a popup that can’t be drawn closes, and the others stay', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  render(<PopupHost />);
  defineSheet('whole', () => <Text>内容</Text>)();
  defineSheet('broken', () => {
    throw new Error('No such record');
  })();
  await waitFor(() => expect(openPopups.all().map(({ name }) => name)).toEqual(['whole']));
  expect(screen.getByText('内容')).toBeTruthy();
});
