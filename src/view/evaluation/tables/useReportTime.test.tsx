/*
 * Fakes the clock and sends the app to the background and back, to check that the first chip and
 * the default period both follow the new date.
 */
import { act, renderHook } from '@testing-library/react';
import { phone } from '@/platform/device/phone.web';
import { useReportTime } from './useReportTime';

jest.mock('@/api/evaluation/evalReports', () => ({ getWeekOfTerm: () => ({ data: '5' }) }));

test('a report that is left open overnight offers the new day', () => {
  // Months count from 0, so 4 is May and the chip reads 05.08.
  jest.useFakeTimers({ now: new Date(2026, 4, 8, 20) });
  const { result } = renderHook(() => useReportTime());
  expect(result.current.chips[0]).toMatchObject({ name: '05.08', value: result.current.timeValue });
  act(() => phone.appState.set({ name: 'background' }));
  jest.setSystemTime(new Date(2026, 4, 9, 7));
  act(() => phone.appState.set({ name: 'active' }));
  expect(result.current.chips[0]).toMatchObject({ name: '05.09', value: result.current.timeValue });
});
