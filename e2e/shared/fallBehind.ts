import type { Page } from '@playwright/test';

/** Lists of the school that follow no change: for as long as they are behind, who asks as before is told the same. */
export async function fallBehind(page: Page, path: RegExp) {
  const lists = { areBehind: true };
  const told = new Map<string | null, string>();
  await page.route(path, async (route) => {
    const question = route.request().postData();
    const former = lists.areBehind && told.get(question);
    if (former) return route.fulfill({ contentType: 'application/json', body: former });
    const response = await route.fetch();
    told.set(question, await response.text());
    return route.fulfill({ response });
  });
  return lists;
}
