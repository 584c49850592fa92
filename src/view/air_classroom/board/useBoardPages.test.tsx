/*
 * Runs the hook against the real store with the page list mocked as empty, so that the search for
 * a written page is all that moves. Pen points are dispatched as if a pen wrote, and the second
 * entry of `reads` tells how the search stands. First a search fails and is dropped, then two
 * searches overlap and are answered in the order they were sent.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { useOneMaskPageMutation } from '@/api/pens/writtenPages';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { queryClient } from '@/store/queryClient';
import { changeRealTimeReceivePenPointData } from '@/store/slices/smartPen';
import { store } from '@/store/store';
import { useBoardPages } from './useBoardPages';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory refer to outer variables only if
 * their names begin with `mock`.
 */
const mockRead = { data: undefined, isLoading: false, isFetching: false, isError: false, refetch: jest.fn() };
jest.mock('@/api/pens/maskPages', () => ({ useOwnQbMaskPages: () => mockRead }));

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>
    <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
  </Provider>
);
const point = { x: 10, y: 10, pw: 210, ph: 297, pt: 5, sid: 'child' };
/**
 * The async `act` also waits for the promises that the point sets off, such as a rejected search.
 */
const write = (pi: number) => act(async () => void store.dispatch(changeRealTimeReceivePenPointData({ ...point, pi })));

test('the search for a written page ends with the interest in it', async () => {
  const { result } = renderHook(() => useBoardPages({}), { wrapper });
  const state = () => {
    const { isLoading, isError } = result.current.reads[1]!;
    return isError ? 'failed' : isLoading ? 'running' : 'none';
  };
  const send = jest.spyOn(useOneMaskPageMutation, 'send').mockRejectedValue(new Error('No network'));
  await write(1201);
  expect(state()).toBe('failed');
  // Another member is chosen, who may have no pages at all.
  act(() => result.current.stopFollowing());
  expect(state()).toBe('none');

  // Holds each answer back until the test gives it, so both searches are open at once.
  const replies: ((page: MaskPageDomain) => void)[] = [];
  send.mockImplementation(() => new Promise((reply) => replies.push(reply)));
  await write(1202);
  await write(1203);
  // The answer for 1202 comes when 1203 is already followed: it must neither end the running
  // search nor add its page.
  await act(async () => replies[0]!({ pageId: 1202, paperTypeInt: 5 }));
  expect(state()).toBe('running');
  await act(async () => replies[1]!({ pageId: 1203, paperTypeInt: 5 }));
  expect(state()).toBe('none');
  expect(result.current.pages.map(({ pageId }) => pageId)).toEqual([1203]);
});
