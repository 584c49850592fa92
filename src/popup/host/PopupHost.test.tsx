/*
 * Draws the popup host with one sheet that renders and one that throws, to check that only the
 * failing one is removed and that its error is reported.
 */
import { render, screen, waitFor } from '@testing-library/react';
import { Text } from 'react-native';
import { crashReports } from '@/platform/logs/crashReports';
import { defineSheet } from '@/popup/define';
import { openPopups } from './openPopups';
import { PopupHost } from './PopupHost';

test('a popup that can’t be drawn closes, and the others stay', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const report = jest.spyOn(crashReports, 'report');
  render(<PopupHost />);
  defineSheet('whole', () => <Text>内容</Text>)();
  defineSheet('broken', () => {
    throw new Error('No such record');
  })();
  // The failed sheet stays listed as leaving until its fade is over, so this has to wait.
  await waitFor(() => expect(openPopups.all().map(({ name }) => name)).toEqual(['whole']));
  expect(screen.getByText('内容')).toBeTruthy();
  expect(report).toHaveBeenCalledWith(new Error('No such record'));
});
