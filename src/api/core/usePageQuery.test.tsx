import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import { queryClient } from '@/store/queryClient';
import { testServer } from './testServer';
import { usePageQuery } from './usePageQuery';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

test('a record that moves to the next page between two reads is listed once', async () => {
  let records = Array.from({ length: 15 }, (_, place) => ({ id: place }));
  testServer({
    queryRecords: ({ pageNumber }) => records.slice((Number(pageNumber) - 1) * 10, Number(pageNumber) * 10),
  });
  const { result } = renderHook(() => usePageQuery<{ id: number }>({ path: '/queryRecords', verifyLogin: false }), {
    wrapper: ({ children }) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>,
  });
  await waitFor(() => expect(result.current.list).toHaveLength(10));
  records = [{ id: 99 }, ...records];
  await act(() => result.current.fetchNextPage());
  await waitFor(() => expect(result.current.hasNextPage).toBe(false));
  expect(result.current.list.map(({ id }) => id)).toEqual(Array.from({ length: 15 }, (_, place) => place));
});
