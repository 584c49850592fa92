import { createSlice } from '@reduxjs/toolkit';
import { allMenuList } from '@/domain/shell/homeMenu';
import { setterOf } from './setterOf';

/** The teacher's home functions in the order in which they are shown. */
const initialState = { menuList: allMenuList };

export const tabSlice = createSlice({
  name: 'tab',
  initialState,
  reducers: { changeMenuList: setterOf<typeof initialState>()('menuList') },
});

export const { changeMenuList } = tabSlice.actions;
