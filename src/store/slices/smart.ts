import { createSlice } from '@reduxjs/toolkit';
import { setterOf } from './setterOf';

const initialState = {
  /** Address of the PDF that was shown last. */
  globalUrl: '',
  /** The tab chosen in the lists of research records and self-printed pages. */
  tabName: '',
};
const set = setterOf<typeof initialState>();

export const smartSlice = createSlice({
  name: 'smart',
  initialState,
  reducers: { changeGlobalUrl: set('globalUrl'), changeTabName: set('tabName') },
});

export const { changeGlobalUrl, changeTabName } = smartSlice.actions;
