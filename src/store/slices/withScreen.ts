import { createSlice, original, type PayloadAction } from '@reduxjs/toolkit';
import { replaceEqualDeep } from '@tanstack/react-query';
import { withoutPlaceholders, type ScreenDomain, type ScreenStudent } from '@/domain/lessons/screen';
import { setterOf } from './setterOf';

/** Same-screen lecturing. */
interface WithScreen {
  /** Pens whose writing the lecturing screen collects. */
  collectMacs: string[];
  /** What the teacher's shared screen shows; absent until the first message. */
  screenData?: ScreenDomain & { screenStrokeDomains: ScreenStudent[] };
  /** What the teacher's choices made of it, one after the other, until the school has shown the last. */
  choices: ScreenDomain[];
}

const initialState: WithScreen = { collectMacs: [], choices: [] };

export const withScreenSlice = createSlice({
  name: 'withScreen',
  initialState,
  reducers: {
    /** A message keeps what it does not name, except the students: none named means none shown. */
    changeScreenData: (state, { payload }: PayloadAction<ScreenDomain>) => {
      const screenStrokeDomains = payload.screenStrokeDomains ?? [];
      const old = original(state)?.screenData;
      // An echo comes for every stroke; one that says nothing new must draw nothing anew.
      state.screenData = replaceEqualDeep(old, { ...old, ...withoutPlaceholders(payload), screenStrokeDomains });
    },
    changeCollectMacs: setterOf<WithScreen>()('collectMacs'),
    changeChoices: setterOf<WithScreen>()('choices'),
    /** Once no screen shows the record any more. What has been chosen still has to reach the school. */
    reset: ({ choices }) => ({ ...initialState, choices }),
  },
});

export const { changeScreenData, changeCollectMacs, changeChoices, reset } = withScreenSlice.actions;
