/*
 * Checks that the tries go up with a return of the network only while the last word on the picture
 * was an error.
 */
import { act, renderHook } from '@testing-library/react';
import { network } from '@/platform/net/network';
import { usePictureTries } from './usePictureTries';

const goOnline = (reachable: boolean) => act(() => network.set({ reachable, type: 'wifi', generation: null }));

test('only a picture that is missing is loaded again, each time that the network comes back', () => {
  const { result } = renderHook(() => usePictureTries());
  // Goes offline first, so that each call is a real return.
  const triesAfterReturn = () => {
    goOnline(false);
    goOnline(true);
    return result.current.tries;
  };
  expect(triesAfterReturn()).toBe(0);
  result.current.onError();
  expect(triesAfterReturn()).toBe(1);
  // No onLoad came in between, so the picture still counts as missing.
  expect(triesAfterReturn()).toBe(2);
  result.current.onLoad();
  expect(triesAfterReturn()).toBe(2);
});
