import { DeviceEventEmitter } from 'react-native';
import { Signal } from '@/platform/pen/signal';
import { clearing, tellAll } from '@/platform/pen/store/news';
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
 * While the school clears a page, nothing of it travels from any window: what went out would be cleared with it, and a
 * download would bring the old strokes back.
 */
const clears = new Set<{ pages: Set<string>; ended: Promise<void> }>();

/** Told just before pages are held, and just after they were let go. */
export const holdChanges = new Signal<void>();

const clearOf = (page: PageOfWriter) => [...clears].find(({ pages }) => pages.has(pageNameOf(page)));
export const isHeld = (page: PageOfWriter) => clearOf(page) !== undefined;

export async function untilFree(page: PageOfWriter) {
  for (let clear = clearOf(page); clear; clear = clearOf(page)) await clear.ended;
}

function begin(pages: readonly PageOfWriter[]): () => void {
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

/** By the names of the clears that are under way. */
const ends = new Map<string, () => void>();
/** A window that was closed meanwhile can't tell the end. */
const longestElsewhere = 60_000;

clearing.on(({ clear, pages, isElsewhere }) => {
  ends.get(clear)?.();
  ends.delete(clear);
  if (pages.length === 0) return;
  const end = begin(pages);
  ends.set(clear, end);
  if (isElsewhere) setTimeout(end, longestElsewhere);
});

/** Gives the end of it. */
export function hold(pages: readonly PageOfWriter[]): () => void {
  const clear = Math.random().toString(36);
  tellAll({ clear, pages });
  return () => tellAll({ clear, pages: [] });
}
