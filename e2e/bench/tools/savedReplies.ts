import type { Page } from '@playwright/test';
import { edition } from '@/config/edition';

/** Lays replies of 100 KB on a teacher's device, as the app saves them. */
export const saveReplies = (page: Page, megabytes: number) =>
  page.evaluate(
    ({ count, version }) =>
      new Promise((resolve) => {
        const rows = Array.from({ length: 500 }, (_, id) => ({ id, content: 'question '.repeat(20) }));
        const opening = indexedDB.open('asyncteacher');
        opening.onsuccess = () => {
          const writing = opening.result.transaction('texts', 'readwrite');
          for (let place = 0; place < count; place++) {
            const label = { version, hash: JSON.stringify(['questions', place]), updatedAt: Date.now() };
            writing.objectStore('texts').put(JSON.stringify(rows), `reply ${JSON.stringify(label)}`);
          }
          writing.oncomplete = () => resolve(undefined);
        };
      }),
    { count: megabytes * 10, version: edition.version },
  );

/** The longest time for which the page can't draw, from now until it has saved what it read last. */
export const longestBlock = (page: Page) =>
  page.evaluate(async () => {
    let longest = 0;
    for (let last = performance.now(), end = last + 2000; last < end; last = performance.now()) {
      await new Promise((resolve) => setTimeout(resolve));
      longest = Math.max(longest, performance.now() - last);
    }
    return longest;
  });
