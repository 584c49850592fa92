/*
 * Flattens session storage, the app's key store and the rows of IndexedDB into one record of
 * strings, gathered inside the page and handed back in one piece.
 */
import type { Page } from '@playwright/test';

/** All that the browser keeps of the app, by where it lies; sealed values as the app reads them, and bytes as text. */
export const storedOnDevice = (page: Page) =>
  page.evaluate(async () => {
    const done = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => (request.onsuccess = () => resolve(request.result)));
    // JSON would turn a Blob into {} and a byte array into numbers by index, so both are read
    // through a Response.
    const textOf = async (value: unknown) =>
      value instanceof Blob || value instanceof Uint8Array
        ? new Response(value as BodyInit).text()
        : JSON.stringify(value);

    const stored: Record<string, string> = { session: JSON.stringify(sessionStorage) };
    for (const key of phone.storage.keys()) stored[`key ${key}`] = String(phone.storage.get(key));
    for (const { name } of await indexedDB.databases()) {
      const database = await done(indexedDB.open(name!));
      for (const store of Array.from(database.objectStoreNames)) {
        const rows = database.transaction(store).objectStore(store);
        // Both requests are made before the first await, since a transaction commits itself once
        // no request is pending.
        const [keys, values] = await Promise.all([done(rows.getAllKeys()), done(rows.getAll())]);
        // Keys and values both come in key order, so one index pairs them.
        for (const [place, key] of keys.entries()) stored[`${store} ${String(key)}`] = await textOf(values[place]);
      }
      // A connection left open would hold up a later deletion or upgrade of the database.
      database.close();
    }
    return stored;
  });
