/*
 * Checks that messages arriving close together lead to a single refresh.
 */
import { renderHook } from '@testing-library/react';
import { socketAddListener } from '@/service/socket';
import { invalidate } from '@/store/queryClient';
import { useRefreshByServer } from './useRefreshByServer';

jest.mock('@/platform/pen/school/clearing');
jest.mock('@/service/socket');
jest.mock('@/store/queryClient');
jest.useFakeTimers();

test('what a whole class hands in at once is read again once', () => {
  renderHook(() => useRefreshByServer());
  const [methods, hear] = jest.mocked(socketAddListener).mock.calls[0]!;
  // 45 children with two names each make 90 messages; the names are gathered in a set and share
  // one timer, which leaves one call with two names.
  for (let child = 0; child < 45; child++) for (const rest of ['works', 'reports']) hear({ method: methods[0]!, rest });
  jest.runAllTimers();
  expect(jest.mocked(invalidate).mock.calls).toEqual([['works', 'reports']]);
});
