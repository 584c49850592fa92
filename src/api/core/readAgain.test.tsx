import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { Toast } from '@/popup/Toast';
import { invalidate, queryClient } from '@/store/queryClient';
import { read } from './read';
import { testServer } from './testServer';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);
const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each([
  ['that has changed is read again a few times', {}, [0, 1, 3, 7, 15, 31, 61, 91], 'old'],
  [
    'that the pens go by is read again until it succeeds',
    { untilRead: true },
    [0, 1, 3, 7, 15, 31, 61, 91, 121],
    'new',
  ],
])('a list %s, and its failure is told once', async (_, options, expected, left) => {
  jest.useFakeTimers();
  let answer = () => 'old';
  testServer({ queryList: () => answer() });
  const told = jest.spyOn(Toast, 'error').mockImplementation(() => undefined);
  const useList = read<string>({ path: '/queryList', ...options });
  const { result } = renderHook(() => useList(), { wrapper });
  await pass(1);

  const start = Date.now();
  const asked: number[] = [];
  answer = () => {
    asked.push((Date.now() - start) / 1000);
    if (asked.length < 9) throw new Error('系统繁忙');
    return 'new';
  };
  invalidate('/queryList');
  await pass(600);
  expect(asked).toEqual(expected);
  expect(told).toHaveBeenCalledTimes(1);
  expect(result.current.data).toBe(left);
});
