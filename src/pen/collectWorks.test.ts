/*
 * Plays a pen's events to `collectWorks` through the real pen service, hook and store; only the
 * pen module is faked. `asked` records the addresses to connect to, and `tell` holds the handler
 * that was registered for events. Small step functions send what a pen would send, and the tests
 * run them in order under fake time.
 */
import { renderHook } from '@testing-library/react';
import { PenStatus } from '@/domain/pens/pen';
import type { SmartPenEvent } from '@/platform/pen/contract';
import { openStorage } from '@/platform/storage/storage';
import { changeConnectedPen } from '@/store/slices/smartPen';
import { store } from '@/store/store';
import { CollectState, collectWorks, stopCollectWorks } from './collectWorks';
import { useBindSmartPenService } from './useBindSmartPenService';

const asked: string[] = [];
let tell: (event: SmartPenEvent) => void;

jest.mock('@/platform/pen/smartPenManager', () => ({
  SmartPenManager: {
    bindService: jest.fn(),
    unbindService: jest.fn(),
    bindServiceListener: jest.fn(),
    removeServiceListener: jest.fn(),
    stopCorrecting: jest.fn(),
    disconnect: jest.fn(),
    checkPermissions: (_: unknown, granted: () => void) => granted(),
    connect: (mac: string) => asked.push(mac),
  },
  onSmartPenEvent: (handler: typeof tell) => {
    tell = handler;
    return jest.fn();
  },
}));

const handlers = {
  connectedPenCallback: ({ connectedPen }: Extract<SmartPenEvent, { eventName: 'connectedPen' }>) =>
    store.dispatch(changeConnectedPen(connectedPen)),
};
const status = (connectPenStatus: PenStatus) => () => tell({ eventName: 'connectPenStatus', connectPenStatus });
/**
 * Answers as the pen that was asked for last. The pen reaches the store before its status does, so
 * a later `disconnect` finds it there and waits for it to go.
 */
const connect = () => {
  tell({ eventName: 'connectedPen', connectedPen: { mac: asked.at(-1)!, name: '' } });
  status(PenStatus.Connected)();
};
const leave = () => {
  tell({ eventName: 'connectedPen', connectedPen: null });
  status(PenStatus.Disconnected)();
};
const share = (left: number) => () =>
  tell({ eventName: 'unSynchronizedDataPercentage', unSynchronizedDataPercentage: left });
const wait = (seconds: number) => () => jest.advanceTimersByTimeAsync(seconds * 1000);

beforeAll(openStorage);
beforeEach(() => {
  jest.useFakeTimers();
  asked.length = 0;
  // The store outlives a test: with a pen left in it, the first `disconnect` would wait for that
  // pen.
  store.dispatch(changeConnectedPen(undefined));
  renderHook(() => useBindSmartPenService(handlers));
});
afterEach(() => jest.useRealTimers());

// The pen's ten seconds start once it is connected. At 10 it goes back to Waiting, and a `leave`
// after that can't turn it into Failed; at 9 it is still Running.
test.each([
  ['has handed everything in', [connect, share(100), share(0)], CollectState.Done],
  ['leaves before that', [connect, share(100), leave], CollectState.Failed],
  ['is busy for longer than its time', [connect, share(100), share(50), wait(10)], CollectState.Waiting],
  ['says nothing in its time', [connect, wait(10), leave], CollectState.Waiting],
  ['is still busy', [connect, wait(9), share(50)], CollectState.Running],
  ['does not answer', [status(PenStatus.TimedOut)], CollectState.Failed],
])('a pen that %s', async (_, steps, expected) => {
  const progress = jest.fn();
  collectWorks(['A', 'B'], progress, jest.fn());
  // The permission check is awaited before connecting, so the first pen is asked for only after
  // pending promises have run.
  await wait(0)();
  for (const step of [status(PenStatus.Connecting), ...steps]) await step();
  expect(progress).toHaveBeenLastCalledWith({ A: expected, B: CollectState.Waiting });
});

test('a pass tells apart who handed something in, and who got no further', async () => {
  const done = jest.fn();
  collectWorks(['slow', 'stuck', 'lost'], jest.fn(), done);
  // A pen counts as having handed something in once its share falls below the first one told: 99
  // and 40 do against 100, even though one runs out of time and the other fails. A lone 100
  // doesn't.
  for (const steps of [
    [connect, share(100), share(99), wait(10), leave],
    [connect, share(100), wait(10), leave],
    [connect, share(100), share(40), leave],
  ]) {
    await wait(2)();
    for (const step of steps) await step();
  }
  const states = { slow: CollectState.Waiting, stuck: CollectState.Waiting, lost: CollectState.Failed };
  expect(done).toHaveBeenCalledWith(states, new Set(['slow', 'lost']));
});

test('the next pen is asked two seconds after the one before has gone, and a stopped run asks none', async () => {
  const done = jest.fn();
  collectWorks(['A', 'B'], jest.fn(), done);
  await wait(0)();
  connect();
  share(0)();
  leave();
  await wait(1.9)();
  expect(asked).toEqual(['A']);
  await wait(0.2)();
  expect(asked).toEqual(['A', 'B']);
  connect();
  stopCollectWorks();
  // Stopping has raised the run's number, so these late events match no run: no pen follows and
  // `done` stays silent.
  leave();
  share(0)();
  await wait(5)();
  expect(asked).toEqual(['A', 'B']);
  expect(done).not.toHaveBeenCalled();
});
