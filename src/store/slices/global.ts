import { createSlice } from '@reduxjs/toolkit';
import { setterOf } from './setterOf';

/** `appOnceKey` is new at each start of the native app and stays when only the scripts are loaded again. */
const initialState = { appOnceKey: '' };

export const globalSlice = createSlice({
  name: 'global',
  initialState,
  reducers: { changeAppOnceKey: setterOf<typeof initialState>()('appOnceKey') },
});

export const { changeAppOnceKey } = globalSlice.actions;
