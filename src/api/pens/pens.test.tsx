/*
 * Checks the pens module where taps, changes and replies overlap: two questions at once, a list
 * that lags behind a change, and a reply slower than a binding.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { testServer } from '@/api/core/testServer';
import { delay } from '@/domain/time/time';
import { PopupHost } from '@/popup/host/PopupHost';
import { fetchBindPens, useBindPenMutation, useGetBoundSmart, useUnbindSmartPen2Mutation } from './pens';

// Only `request` is replaced; the rest of the module stays real.
jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

/** On a slow network the questions about both come together. */
test('of two pens that were tapped, the second can still be chosen after the question about the first', async () => {
  testServer({ getBoundSmartPen: () => ({ mac: 'AA:BB:CC:00:12:07' }) });
  render(<PopupHost />);
  const tap = (...pens: string[]) =>
    act(async () => {
      // Not awaited, so the requests for both pens run side by side.
      for (const mac of pens) useGetBoundSmart.start({ mac, name: 'pen' });
      await new Promise((settled) => setTimeout(settled, 700));
    });
  await tap('AA:BB:CC:00:12:08', 'AA:BB:CC:00:12:09');
  fireEvent.click(screen.getByText('取消'));
  // With no pens this only waits 700 ms, time enough for a second question to show up if there
  // were one.
  await tap();
  expect(screen.queryByText('取消')).toBeNull();
  await tap('AA:BB:CC:00:12:09');
  expect(screen.getByText('取消')).toBeTruthy();
});

test('a pen that was just bound is the user’s, and one that was given back is not, though the list doesn’t know yet', async () => {
  const pen = { mac: 'AA:BB:CC:00:12:07', name: 'pen' };
  // Empty after the binding and holding the pen after the unbinding, so each read contradicts the
  // change just made.
  let listed: object[] = [];
  testServer({ queryBindSmartPens: () => listed });
  const macs = async () => (await fetchBindPens())?.map(({ mac }) => mac);
  await useBindPenMutation.send(pen);
  expect(await macs()).toEqual([pen.mac]);
  listed = [pen];
  await useUnbindSmartPen2Mutation.send({ mac: pen.mac, mobile: '0001' });
  expect(await macs()).toEqual([]);
});

test('a slow answer takes no pen from the user that was bound meanwhile', async () => {
  jest.useFakeTimers();
  const pen = { mac: 'AA:BB:CC:00:12:08', name: 'pen' };
  testServer({ queryBindSmartPens: () => delay(6000).then(() => []) });
  // Asked before the binding and answered 6000 ms later with an empty list, so the pen has to be
  // put back into the reply.
  const reading = fetchBindPens();
  await useBindPenMutation.send(pen);
  await jest.advanceTimersByTimeAsync(6000);
  expect(await reading).toMatchObject([pen]);
  jest.useRealTimers();
});
