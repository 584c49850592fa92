import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { runOf, type Run } from '@/domain/games/run';
import { setterOf } from './setterOf';

/** The running game of the brain training. */
const initialState = {
  /** The countdown before a game is shown. */
  isShow: false,
  isStart: false,
  ...runOf([], 0),
  /** In seconds. */
  useTime: 0,
};
const set = setterOf<typeof initialState>();

export const trainSlice = createSlice({
  name: 'train',
  initialState,
  reducers: {
    changeRun: (state, { payload }: PayloadAction<Run>) => ({ ...state, ...payload }),
    changeIsShow: set('isShow'),
    changeIsStart: set('isStart'),
    changeUseTime: set('useTime'),
  },
});

export const { changeRun, changeIsShow, changeIsStart, changeUseTime } = trainSlice.actions;
