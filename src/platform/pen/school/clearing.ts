import { DeviceEventEmitter } from 'react-native';
import { Signal } from '@/platform/pen/signal';
import { pageNameOf, type PageOfWriter } from '@/platform/pen/store/strokeRecord';

export interface PageName {
  userId: string;
  pageId: number;
  pageType: string;
}

/** Name of the app-wide event that has the open views read a page again, now that the school has changed it. */
export const renewalName = ({ userId, pageId, pageType }: PageName) => `${userId}_${pageId}_${pageType}`;
export const renewPage = (page: PageName) => DeviceEventEmitter.emit(renewalName(page));

/**
 * While the school clears a page, nothing of it travels: what went out would be cleared with it, and a download would
 * bring the old strokes back.
 */
const clears = new Set<{ pages: Set<string>; ended: Promise<void> }>();

/** Told just before pages are held, and just after they were let go. */
export const holdChanges = new Signal<void>();

const clearOf = (page: PageOfWriter) => [...clears].find(({ pages }) => pages.has(pageNameOf(page)));
export const isHeld = (page: PageOfWriter) => clearOf(page) !== undefined;

export async function untilFree(page: PageOfWriter) {
  for (let clear = clearOf(page); clear; clear = clearOf(page)) await clear.ended;
}

/** Gives the end of it. */
export function hold(pages: readonly PageOfWriter[]): () => void {
  holdChanges.emit();
  let end: () => void;
  const clear = { pages: new Set(pages.map(pageNameOf)), ended: new Promise<void>((resolve) => (end = resolve)) };
  clears.add(clear);
  return () => {
    clears.delete(clear);
    end();
    holdChanges.emit();
  };
}
