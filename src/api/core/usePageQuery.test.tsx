/*
 * Checks how `usePageQuery` joins pages into one list when entries are empty or records move
 * between two reads.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { queryClient } from '@/store/queryClient';
import { testServer } from './testServer';
import { usePageQuery } from './usePageQuery';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

const useRecords = () => usePageQuery<{ id: number }>({ path: '/queryRecords', verifyLogin: false });
const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

test('a page with empty entries shows the others, and is followed by the next one', async () => {
  // The first page has ten entries, one of them empty: nine are shown, but all ten count towards a
  // full page, so a next one is expected. Its one real row makes ten.
  const pages = [
    [null, ...Array.from({ length: 9 }, (_, place) => ({ id: place, tags: ['', null] }))],
    [{ id: 9 }, null],
  ];
  testServer({ queryRecords: ({ pageNumber }) => pages[Number(pageNumber) - 1] });
  const { result } = renderHook(useRecords, { wrapper });
  await waitFor(() => expect(result.current.list).toHaveLength(9));
  // Only empty entries of the list itself are dropped; those inside a row stay.
  expect(result.current.list[0]).toEqual({ id: 0, tags: ['', null] });
  await act(() => result.current.fetchNextPage());
  await waitFor(() => expect(result.current.list).toHaveLength(10));
});

test('a record that moves to the next page between two reads is listed once', async () => {
  let records = Array.from({ length: 15 }, (_, place) => ({ id: place }));
  testServer({
    queryRecords: ({ pageNumber }) => records.slice((Number(pageNumber) - 1) * 10, Number(pageNumber) * 10),
  });
  const { result } = renderHook(useRecords, { wrapper });
  await waitFor(() => expect(result.current.list).toHaveLength(10));
  // The new record pushes id 9 to the second page, which now holds 9 to 14. As 9 is already
  // listed, it is dropped there, and 99 stays unseen because the first page isn't read again.
  records = [{ id: 99 }, ...records];
  await act(() => result.current.fetchNextPage());
  await waitFor(() => expect(result.current.hasNextPage).toBe(false));
  expect(result.current.list.map(({ id }) => id)).toEqual(Array.from({ length: 15 }, (_, place) => place));
});
