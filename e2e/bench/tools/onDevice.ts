/*
 * Wraps a measurement so that each run gets a fresh school server, browser and phone-sized page,
 * and gives them up afterwards. Nothing starts until the returned function is called.
 */
import { chromium } from '@playwright/test';
import { BundleFiles } from '../../../school/server/bundle/bundleFiles';
import { startSchool } from '../../../school/server/startSchool';
import { chromiumPath } from '../../chromium';
import { Device, School } from '../../fixtures';
import type { Result } from './result';

/** A benchmark that has a school and a phone of its own. */
export const onDevice =
  (measure: (device: Device, school: School) => Promise<Result[]>, args: string[] = []) =>
  async () => {
    const running = await startSchool({ bundle: new BundleFiles(process.env.BUNDLE ?? 'dist') });
    const school = new School(running.address);
    const browser = await chromium.launch({ executablePath: chromiumPath(), args });
    try {
      const context = await browser.newContext({ viewport: { width: 390, height: 844 }, deviceScaleFactor: 2 });
      return await measure(new Device(await context.newPage(), school), school);
    } finally {
      // Also reached when the measurement throws; the error still goes on to the caller after both
      // are closed.
      await browser.close();
      await running.close();
    }
  };
