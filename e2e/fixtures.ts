import { test as base, expect, type BrowserContext } from '@playwright/test';
import { BundleFiles } from '../school/server/bundle/bundleFiles';
import { startSchool } from '../school/server/startSchool';
import { buttonIn, Device } from './shared/device';
import { Faults } from './shared/faults';
import { School } from './shared/school';

interface Fixtures {
  school: School;
  device: Device;
  /** Fails every journey on what it didn't expect. */
  faults: Faults;
  /** One more, with nothing stored on it. */
  anotherDevice: () => Promise<Device>;
}

/** A request that a journey changes may still be on its way when the journey ends: no fault of either. */
const endRoutes = (context: BrowserContext) =>
  Promise.all(context.pages().map((page) => page.unrouteAll({ behavior: 'ignoreErrors' })));

export const test = base.extend<Fixtures, { running: School }>({
  running: [
    async ({}, use) => {
      const running = await startSchool({ bundle: new BundleFiles(process.env.BUNDLE ?? 'dist') });
      await use(new School(running.address));
      await running.close();
    },
    { scope: 'worker' },
  ],
  school: async ({ running }, use) => {
    await running.reset();
    await use(running);
  },
  device: async ({ page, school }, use) => use(new Device(page, school)),
  faults: [
    async ({ context, school }, use) => {
      const faults = new Faults();
      faults.watch(context);
      await use(faults);
      await endRoutes(context);
      for (const path of await school.control<string[]>('unknown')) faults.note(`The school has no ${path}`);
      expect(faults.unexpected(), 'faults beside the journey').toEqual([]);
    },
    { auto: true },
  ],
  anotherDevice: async ({ browser, school, faults }, use) => {
    const contexts: BrowserContext[] = [];
    await use(async () => {
      const context = await browser.newContext();
      contexts.push(context);
      faults.watch(context);
      return new Device(await context.newPage(), school);
    });
    // Left open, they would go on running beside all later journeys.
    await Promise.all(contexts.map((context) => endRoutes(context).then(() => context.close())));
  },
});

export { buttonIn, Device, expect, School };
