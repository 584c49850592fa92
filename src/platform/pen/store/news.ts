import type { NumberSet } from '@/domain/pens/numberSet';
import { Signal } from '@/platform/pen/signal';
import { otherWindows } from './otherWindows';
import type { PageOfWriter, StrokeRecord } from './strokeRecord';

interface Written {
  written: readonly StrokeRecord[];
}
interface PageChange {
  changed: PageOfWriter;
  /** By their pens the points that were there until then: a busy window may tell only now that they are new. */
  former: Map<string, NumberSet>;
  isCleared?: boolean;
  /** In another window, which has the school's strokes come again only for the pages that it shows itself. */
  isElsewhere?: boolean;
}
interface Clear {
  clear: string;
  /** None once it has ended. */
  pages: readonly PageOfWriter[];
  isElsewhere?: boolean;
}
type StoreNews = Written | PageChange | Clear;

/** Points that are new to this device, as they come. The same ones may come again once they are stored. */
export const written = new Signal<readonly StrokeRecord[]>();
/** Pages that lost points, or got others than those written on them just now. */
export const pageChanged = new Signal<PageChange>();
/** Pages that the school is about to clear. */
export const clearing = new Signal<Clear>();

function take(news: StoreNews) {
  if ('written' in news) written.emit(news.written);
  else if ('changed' in news) pageChanged.emit(news);
  else clearing.emit(news);
}
otherWindows.listen((news: StoreNews) => take({ ...news, isElsewhere: true }));

/** Tells all windows that share the store. Of points it tells only those that the store has. */
export function tellAll(news: StoreNews) {
  take(news);
  otherWindows.tell(news);
}
