import type { Page } from '@playwright/test';

/** Keeps the replies of a path, or only the next `times`, from the page until the function that it gives is called. */
export async function hold(page: Page, path: RegExp, times?: number) {
  let release!: () => void;
  const released = new Promise<void>((resolve) => (release = resolve));
  await page.route(
    path,
    async (route) => {
      const response = await route.fetch();
      await released;
      await route.fulfill({ response });
    },
    { times },
  );
  return release;
}
