/*
 * Runs the replay hook against a faked canvas and checks that playBack gets the speed and the
 * pause flag that the hook's state holds, through a start, a pause, a change of speed, an end and
 * a second start.
 */
import { act, renderHook } from '@testing-library/react';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import type { PenStrokesCanvasHandle } from '@/view/tea_pen/canvas/usePageViews';
import { useReplay } from './useReplay';

jest.mock('@/pen/penService', () => ({ queryAllPointDataCountPageId: async () => 100 }));

test('the canvas does what the bar shows', async () => {
  const playBack = jest.fn();
  const canvas = { current: { playBack } as unknown as PenStrokesCanvasHandle };
  const page = { pageId: 1101, paperTypeInt: 5 } as MaskPageDomain;
  const { result } = renderHook(() => useReplay(canvas, 'child', page));

  await act(() => result.current.start());
  act(() => result.current.togglePause());
  act(() => result.current.chooseSpeed(5));
  expect(result.current.state.status).toBe('paused');
  expect(playBack).toHaveBeenLastCalledWith(5, true);

  // The end clears the pause, so the next start plays, but the chosen speed of 5 outlives it.
  act(() => result.current.onPlayChange(false, 100, 100));
  await act(() => result.current.start());
  expect(playBack).toHaveBeenLastCalledWith(5, false);
});
