/*
 * Runs `useFollowedPages` against the real store, with only the sending of the page lookup
 * replaced. The store is shared by all tests here, so a point written in one is still there in the
 * next; the tests that want no pen dispatch the action without a payload first. The wrapper
 * supplies the store and reports the screen as appeared, so that doesn't hold back the adding of
 * pages.
 */
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { useOneMaskPageMutation } from '@/api/pens/writtenPages';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { AppearedContext } from '@/nav/useViewDidAppear';
import { changeRealTimeReceivePenPointData } from '@/store/slices/smartPen';
import { store } from '@/store/store';
import { useFollowedPages } from './useFollowedPages';

/**
 * `isAdd: 0` is what lets the hook append a looked-up page without `addsAll`.
 */
const pageOf = (pageId: number) => ({ pageId, paperTypeInt: 5, isAdd: 0 }) as MaskPageDomain;
const notebook = { dataList: [pageOf(1101)], lastIndex: 0 };
const point = { x: 10, y: 10, pw: 210, ph: 297, pt: 5, sid: 'child' };
/**
 * The spread makes a new object each time, and the hook tells a new point from an earlier one by
 * identity, not by page. The async `act` also lets the lookup's promise settle before the
 * expectations.
 */
const write = (pi: number) => act(async () => void store.dispatch(changeRealTimeReceivePenPointData({ ...point, pi })));

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>
    <AppearedContext value>{children}</AppearedContext>
  </Provider>
);

test('a notebook gains no page by a point from before it was opened', async () => {
  jest.spyOn(useOneMaskPageMutation, 'send').mockResolvedValue(pageOf(2001));
  await write(2001);
  const { result } = renderHook(() => useFollowedPages(notebook, { addsOnlyNew: true }), { wrapper });
  await act(async () => undefined);
  expect(result.current.pages).toHaveLength(1);

  // Same page as before, but a new object: the hook may now add, appends 2001 at index 1 and turns
  // to it.
  await write(2001);
  expect(result.current.page?.pageId).toBe(2001);
});

// An empty record is truthy, and `addsAll` skips the check of `isAdd`, so the hook alone would
// append it; the result depends on `findWrittenPage` giving nothing back.
test.each<[what: string, nothing: unknown]>([
  ['null', null],
  ['an empty record', {}],
])('a page that the school doesn’t know, and answers with %s, takes no place', async (_, nothing) => {
  jest.spyOn(useOneMaskPageMutation, 'send').mockResolvedValue(nothing as MaskPageDomain);
  const { result } = renderHook(() => useFollowedPages(notebook, { addsAll: true }), { wrapper });
  await write(3001);
  expect(result.current.pages).toHaveLength(1);
});

test('the page on show stays when its school signs the pictures anew, and another student’s begin where it says', () => {
  store.dispatch(changeRealTimeReceivePenPointData());
  const ofStudent = (writerId: string) => ({ writerId, answer: { dataList: [1201, 1202].map(pageOf), lastIndex: 0 } });
  const { result, rerender } = renderHook(({ answer, writerId }) => useFollowedPages(answer, { writerId }), {
    wrapper,
    initialProps: ofStudent('chen'),
  });
  // `show` doesn't mark the page as turned by the user. Index 1 survives the next answer only
  // because the writer and the named page, 1201, are the same.
  act(() => result.current.show(1));
  rerender(ofStudent('chen'));
  expect(result.current.index).toBe(1);
  rerender(ofStudent('li'));
  expect(result.current.index).toBe(0);
});

test('a late answer leads to the page that it names, unless the user has turned to one', () => {
  store.dispatch(changeRealTimeReceivePenPointData());
  const answer = (lastIndex: number) => ({ dataList: [1201, 1202, 1203].map(pageOf), lastIndex });
  const { result, rerender } = renderHook((pages) => useFollowedPages(pages), { wrapper, initialProps: answer(0) });
  rerender(answer(1));
  expect(result.current.index).toBe(1);
  // `turnTo` does set that mark, so the answer naming index 0 leaves index 2, which still lies
  // within the three pages.
  act(() => result.current.turnTo(2));
  rerender(answer(0));
  expect(result.current.index).toBe(2);
});
