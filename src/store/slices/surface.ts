/*
 * Holds three switches that are set one by one or put back together, and nothing here links them:
 * opening one panel doesn't close the other.
 */
import { createSlice } from '@reduxjs/toolkit';
import { setterOf } from './setterOf';

/** Open panels and orientation of the face-to-face marking screen. */
const initialState = { showConfig: false, showSwitchStudent: false, isLandscape: false };
const set = setterOf<typeof initialState>();

export const surfaceSlice = createSlice({
  name: 'surface',
  initialState,
  reducers: {
    toggleShowConfig: (state) => {
      state.showConfig = !state.showConfig;
    },
    changeShowConfig: set('showConfig'),
    changeShowSwitchStudent: set('showSwitchStudent'),
    changeIsLandscape: set('isLandscape'),
    // Returning the initial object replaces the whole state, so a field added to it later is reset
    // as well.
    reset: () => initialState,
  },
});

export const { toggleShowConfig, changeShowConfig, changeShowSwitchStudent, changeIsLandscape, reset } =
  surfaceSlice.actions;
