import { createSlice } from '@reduxjs/toolkit';
import { setterOf } from './setterOf';

/** The running game of the brain training. */
const initialState = {
  /** The countdown before a game is shown. */
  isShow: false,
  isStart: false,
  /** What was found so far, in order. */
  selectList: [] as string[],
  remainingNumber: 0,
  errorNumber: 0,
  correctNumber: 0,
  /** In seconds. */
  useTime: 0,
  resultTime: '0',
};
const set = setterOf<typeof initialState>();

export const trainSlice = createSlice({
  name: 'train',
  initialState,
  reducers: {
    changeIsShow: set('isShow'),
    changeIsStart: set('isStart'),
    changeSelectList: set('selectList'),
    changeRemainingNumber: set('remainingNumber'),
    changeErrorNumber: set('errorNumber'),
    changeCorrectNumber: set('correctNumber'),
    changeUseTime: set('useTime'),
    changeResultTime: set('resultTime'),
  },
});

export const {
  changeIsShow,
  changeIsStart,
  changeSelectList,
  changeRemainingNumber,
  changeErrorNumber,
  changeCorrectNumber,
  changeUseTime,
  changeResultTime,
} = trainSlice.actions;
