import type { ScreenDomain, ScreenStudent } from '@/domain/lessons/screen';
import { store, useSelector, type RootState } from '@/store/store';

const noRecord: ScreenDomain & { screenStrokeDomains: ScreenStudent[] } = { screenStrokeDomains: [] };
const liveOf = ({ with_screen }: RootState) => with_screen.screenData ?? noRecord;
const latestOf = (state: RootState) => state.with_screen.choices.at(-1) ?? liveOf(state);

/** What the teacher's shared screen shows, as the school told it last. */
export const liveRecord = () => liveOf(store.getState());
export const useLiveRecord = () => useSelector(liveOf);

/** The same with all that she has chosen since: what she chooses next builds on it. */
export const latestRecord = () => latestOf(store.getState());
export const useLatestRecord = () => useSelector(latestOf);

/** Whether the school has yet to show what she chose last. */
export const useIsAwaited = () => useSelector(({ with_screen }) => with_screen.choices.length > 0);
