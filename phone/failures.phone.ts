/*
 * Checks that the app's earlier error handler, which would end it, runs only after the report was
 * sent.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { crashReports } from '@/platform/logs/crashReports';

test('a failure is reported before the system ends the app for it', async () => {
  let isReported = false;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => {
    await pause(100);
    isReported = true;
    return new Response();
  });
  await new Promise<void>((end) => {
    // Set before `init`, so that the reporter finds it as the handler to call afterwards. The
    // report takes 100 ms, and ending sooner would leave `isReported` false.
    ErrorUtils.setGlobalHandler(() => end());
    crashReports.init('https://key@reports.example/7', 1);
    ErrorUtils.getGlobalHandler()(new Error('broken'), true);
  });
  expect(isReported).toBe(true);
});
