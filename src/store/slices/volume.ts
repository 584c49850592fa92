/*
 * Keeps the choices by which questions are picked, along with how many are wanted, in one slice.
 * The common filter actions come from `filterReducers`; those written out here add the volume's
 * own fields and mirror some choices into device storage. `initData` reads back what the change
 * actions stored, so both sides must use the same keys. It also needs the login status in place,
 * as the key for classes is built from the school's id.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { LoginUser } from '@/domain/account/user';
import { readRecord, storage } from '@/platform/storage/storage';
import { getLoginStatus } from '@/store/loginState';
import {
  Choice,
  choosePeriod,
  clearMatches,
  emptyFilter,
  filterReducers,
  renewPeriod,
  toggleChoice,
  type CorrectRate,
  type QuestionFilter,
  type SelectId,
} from './questionFilter';
import { setterOf } from './setterOf';

/** The teacher's exercise screening; the paper making that follows reads it on. */
interface Volume extends QuestionFilter {
  /** The number of questions wanted; "" while the field is empty. */
  maxCount: number | '';
  /** The grade of the chosen classes. */
  gradeId?: string;
  /** The subject of the teacher. */
  subjectId?: string;
}

/**
 * A function, so that the first state and every `reset` get an object of their own.
 */
export const initialState = (): Volume => ({ ...emptyFilter(), maxCount: 15 });

/**
 * `initData` reads these keys, and `toggleChoice` is handed the same map. Renaming one loses sight
 * of what devices have already stored.
 */
const singleKeys = {
  gradeIds: 'filter_grade_id',
  subjectIds: 'filter_subject_id',
  editionIds: 'filter_edition_id',
};
const periodKey = 'screening_exercises_time';
/** Each school has classes of its own. */
const classesKey = () => `screening_exercises_class${getLoginStatus().orgin?.id ?? ''}`;

const set = setterOf<Volume>();

export const volumeSlice = createSlice({
  name: 'volume',
  initialState,
  reducers: {
    ...filterReducers,
    /** Brings back what was chosen at the last visit. */
    initData: (state, { payload }: PayloadAction<LoginUser | undefined>) => {
      // `as const` keeps the literal names, which index both the state and `singleKeys`.
      for (const list of ['gradeIds', 'subjectIds', 'editionIds'] as const) {
        // One bare id is stored per list: a stored "7" comes back as ["7"], and nothing stored
        // leaves the list as it is.
        const id = storage.getString(singleKeys[list]);
        if (id) state[list] = [id];
      }
      // Set even without a user, which clears the subject of an earlier one.
      state.subjectId = payload?.subjectDomain?.id;
      const classIds = readRecord<string[]>(classesKey());
      // A missing or empty record leaves the classes already in the state.
      if (classIds?.length) state.classIds = classIds;
      // With no stored index the current one is chosen again, so `choosePeriod` runs either way.
      choosePeriod(state, storage.getNumber(periodKey) || state.timeIndex);
    },
    renewDays: renewPeriod,
    changeTimeIndex: (state, { payload }: PayloadAction<number>) => {
      choosePeriod(state, payload);
      storage.set(periodKey, payload);
    },
    changeSelectIds: (state, { payload: { type, selectId } }: SelectId) => {
      toggleChoice(state, type, selectId, singleKeys);
      // Must follow `toggleChoice`, for the list saved is the one that results from it.
      if (type === Choice.Class) storage.set(classesKey(), JSON.stringify(state.classIds));
    },
    // Merges just the fields named in the payload. `void` returns nothing, so Immer keeps the
    // changed draft.
    changeCorrectRate: (state, { payload }: CorrectRate) => void Object.assign(state, payload),
    changeRules: (state, { payload }: PayloadAction<Pick<Volume, 'isOriginal' | 'isSimilarity'>>) =>
      void Object.assign(state, payload),
    changeLayereds: set('layereds'),
    changeGradeId: set('gradeId'),
    changeMaxCount: set('maxCount'),
    resetSelectData: (state) => clearMatches(state),
    // Storage is left alone: the next `initData` brings the stored choices back.
    reset: () => initialState(),
  },
});

/**
 * `changeBeginTime`, `changeEndTime`, `changeFoldTypes` and `changeSelectMatchData` come from
 * `filterReducers`.
 */
export const {
  initData,
  renewDays,
  changeTimeIndex,
  changeBeginTime,
  changeEndTime,
  changeSelectIds,
  changeCorrectRate,
  changeRules,
  changeLayereds,
  changeFoldTypes,
  changeGradeId,
  changeSelectMatchData,
  resetSelectData,
  changeMaxCount,
  reset,
} = volumeSlice.actions;
