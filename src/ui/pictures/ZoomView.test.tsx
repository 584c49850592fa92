/*
 * Plays touches and clicks on a `ZoomView` and checks the swipes, zooms and taps that it reports.
 * `touch` drives the drags and pinches, while the tap tests use fake timers because the time
 * between two taps decides what they mean.
 */
import { act, createEvent, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { delay } from '@/domain/time/time';
import { ZoomView } from './ZoomView';

type Finger = [x: number, y: number];

/**
 * Each argument is one moment and lists all fingers then down: the first starts the touch, the
 * last also gives the place where they are lifted.
 */
async function touch(...moves: Finger[][]) {
  const page = screen.getByText('页');
  const at = (fingers: Finger[]) =>
    fingers.map(([pageX, pageY], identifier) => ({ identifier, target: page, pageX, pageY }));
  const [first, ...rest] = moves.map(at);
  fireEvent.touchStart(page, { touches: first, changedTouches: first });
  for (const touches of rest) {
    // Moves of one moment count as one.
    await delay(2);
    fireEvent.touchMove(page, { touches, changedTouches: touches });
  }
  fireEvent.touchEnd(page, { touches: [], changedTouches: at(moves.at(-1)!) });
}

const swipes: number[] = [];
const zooms: number[] = [];
// The arrays are emptied in place, since the callbacks push into these same ones.
beforeEach(() => {
  swipes.length = zooms.length = 0;
  render(
    <ZoomView onSwipe={(distance) => swipes.push(distance)} onZoom={(zoom) => zooms.push(zoom)}>
      <Text>页</Text>
    </ZoomView>,
  );
});

// The first drag is 15 sideways and 2 down at its first move, so it is a swipe, counted from 200
// to 100. The second goes further down than sideways and reports nothing.
test('tells how far a finger went sideways, from its start', async () => {
  await touch([[200, 100]], [[185, 102]], [[100, 110]]);
  await touch([[200, 100]], [[195, 130]], [[60, 300]]);
  expect(swipes).toEqual([-100]);
});

test('magnifies by two fingers, up to three times, and is not swiped then', async () => {
  const apart = (width: number): Finger[] => [
    [300 - width / 2, 100],
    [300 + width / 2, 100],
  ];
  await touch(apart(90), apart(100), apart(150));
  await touch([[200, 100]], [[180, 100]], [[50, 100]]);
  await touch(apart(90), apart(100), apart(500));
  await touch(apart(510), apart(500), apart(100));
  await touch([[200, 100]], [[180, 100]], [[50, 100]]);
  expect(zooms).toEqual([1.5, 1.5, 3, 1]);
  expect(swipes).toEqual([-150]);
});

// The first three taps make no pair: 500 ms lie between the first two, and the third is 200 away
// from the second. The loop then makes two pairs, each tap pair 100 ms apart.
test('magnifies by two taps at one place, and back by two more', () => {
  jest.useFakeTimers();
  const page = screen.getByText('页');
  const tap = (pageX = 100) => fireEvent(page, Object.assign(createEvent.click(page), { pageX, pageY: 100 }));
  const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  tap();
  wait(500);
  tap();
  wait(100);
  tap(300);
  wait(500);
  for (let taps = 0; taps < 4; taps++) {
    tap();
    wait(taps % 2 ? 500 : 100);
  }
  expect(zooms).toEqual([3, 1]);
  jest.useRealTimers();
});

test('a tap counts alone, unless it ends the double tap that opened the picture', () => {
  jest.useFakeTimers();
  const tapped = jest.fn();
  render(
    <ZoomView onTap={tapped}>
      <Text>图</Text>
    </ZoomView>,
  );
  // The first click comes 300 ms after opening and is ignored. The second comes at 1000 ms and is
  // reported once the 300 ms for a possible second tap are over, hence the wait of 400.
  for (const calls of [0, 1]) {
    act(() => jest.advanceTimersByTime(300));
    fireEvent.click(screen.getByText('图'));
    act(() => jest.advanceTimersByTime(400));
    expect(tapped).toHaveBeenCalledTimes(calls);
  }
  jest.useRealTimers();
});
