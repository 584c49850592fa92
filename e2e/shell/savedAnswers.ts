import type { Page } from '@playwright/test';

/** The saved answers of the school, as they lie on a teacher's device. */
export const savedAnswers = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<string>((resolve) => {
        const opening = indexedDB.open('asyncteacher');
        opening.onsuccess = () => {
          const reading = opening.result.transaction('texts').objectStore('texts').getAll();
          reading.onsuccess = () => resolve(String(reading.result));
        };
      }),
  );
