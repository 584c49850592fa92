import { createSlice } from '@reduxjs/toolkit';
import { setterOf } from './setterOf';

/** What the login screens share; the number typed on one is there on the next. */
const initialState = {
  mobile: '',
  /** The user has agreed to the terms. */
  clicked: false,
  /** The password is hidden. */
  secureTextEntry: true,
  /** This phone's operator offers the one-tap login. */
  canMobileAuth: false,
};
const set = setterOf<typeof initialState>();

export const loginSlice = createSlice({
  name: 'login',
  initialState,
  reducers: {
    toggleClicked: (state) => {
      state.clicked = !state.clicked;
    },
    changeMobile: set('mobile'),
    toggleSecureTextEntry: (state) => {
      state.secureTextEntry = !state.secureTextEntry;
    },
    changeCanMobileAuth: set('canMobileAuth'),
  },
});

export const { toggleClicked, changeMobile, toggleSecureTextEntry, changeCanMobileAuth } = loginSlice.actions;
