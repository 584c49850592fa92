import type { Page } from '@playwright/test';

/** The next call of a path is carried out, and its reply lost. */
export const lose = (page: Page, path: RegExp) =>
  page.route(
    path,
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );

/** The next call of a path never reaches the school. */
export const cut = (page: Page, path: RegExp) => page.route(path, (route) => route.abort(), { times: 1 });

/** The next call of a path is carried out and its reply lost, and the browser sends it again by itself. */
export const resend = (page: Page, path: RegExp) =>
  page.route(
    path,
    async (route) => {
      await route.fetch();
      await route.continue();
    },
    { times: 1 },
  );
