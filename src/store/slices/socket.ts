import { createSlice } from '@reduxjs/toolkit';
import { setterOf } from './setterOf';

/** The websocket's own codes: 0 connecting, 1 open, 2 closing, 3 closed. */
const initialState = { readyState: 3 };

export const socketSlice = createSlice({
  name: 'web_socket',
  initialState,
  reducers: { changeReadyState: setterOf<typeof initialState>()('readyState') },
});

export const { changeReadyState } = socketSlice.actions;
