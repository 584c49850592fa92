/*
 * Holds the filter of the wrong-question book together with the questions picked from it, on top
 * of the reducers shared through `filterReducers`. Grade, subject and term are also written to
 * storage, from where `initData` fetches them at the next visit. Reducers here that change a
 * narrowing list or the correct rate end with `checkMoreFilter`, which keeps dependent lists and
 * `hasMoreFilter` in step. A change of child deletes the stored entries.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { storedTerm } from '@/domain/student/terms';
import { storage } from '@/platform/storage/storage';
import { childChanged } from '../resets';
import {
  Choice,
  choosePeriod,
  clearMatches,
  emptyFilter,
  filterReducers,
  renewPeriod,
  toggleChoice,
  toggledInOrder,
  type CorrectRate,
  type ListedIds,
  type QuestionFilter,
  type SelectId,
} from './questionFilter';
import { setterOf } from './setterOf';

/** The student's wrong-question book. */
interface StuWrong extends QuestionFilter {
  /** Wrong questions picked from the list. */
  selectTopicIds: string[];
  /**
   * Separate from the list `gradeIds`, but both write the same stored entry, so a grade toggled in
   * the list is what `initData` puts here next. The same holds for `subjectId` and `subjectIds`.
   */
  gradeId?: string;
  subjectId?: string;
  /** An index of `semesters`; -1 none. */
  termIndex: number;
  /** Something beyond grade, subject and period narrows the list. */
  hasMoreFilter: boolean;
  isInit: boolean;
}

/**
 * A function, so that each call builds new lists and works out the period at that moment.
 */
export const initialState = (): StuWrong => ({
  ...emptyFilter(),
  selectTopicIds: [],
  termIndex: -1,
  hasMoreFilter: false,
  isInit: false,
});

/**
 * `toggleChoice` treats a list as holding one id at most exactly when it has a key here.
 */
const singleKeys = {
  gradeIds: 'stu_filter_grade_id',
  subjectIds: 'stu_filter_subject_id',
  editionIds: 'stu_filter_edition_id',
};
const termKey = 'stu_filter_term_id';

/**
 * The lists that count for `hasMoreFilter` and that `resetFilterData` empties.
 */
const moreFilters = [
  'questionBankIds',
  'workIds',
  'examIds',
  'editionIds',
  'chapterIds',
  'sectionIds',
  'knowledgeIds',
] as const;

function checkMoreFilter(state: StuWrong) {
  // What has gone from the screen with its chapter or section must not go on filtering.
  if (state.chapterIds.length === 0) state.sectionIds.length = 0;
  // Must follow the line above: with no chapter left, the sections have just been emptied, and
  // that in turn empties the knowledge points.
  if (state.sectionIds.length === 0) state.knowledgeIds.length = 0;
  // A range of 0.2 to 1 already counts as a filter, even when all the lists are empty.
  const isWholeRange = state.beginCorrectRate === 0 && state.endCorrectRate === 1;
  state.hasMoreFilter = !isWholeRange || moreFilters.some((list) => state[list].length > 0);
}

export const stuWrongSlice = createSlice({
  name: 'stu_wrong',
  initialState,
  reducers: {
    ...filterReducers,
    /** Brings back what was chosen at the last visit. */
    initData: (state) => {
      // `||` rather than `??`, because `changeGradeAndSubject` stores a missing id as an empty
      // string, which must not replace the current one.
      state.gradeId = storage.getString(singleKeys.gradeIds) || state.gradeId;
      state.subjectId = storage.getString(singleKeys.subjectIds) || state.subjectId;
      state.termIndex = storedTerm(storage.getString(termKey) || String(state.termIndex));
      renewPeriod(state);
      state.isInit = true;
    },
    changeGradeAndSubject: (
      state,
      { payload }: PayloadAction<Pick<StuWrong, 'gradeId' | 'subjectId' | 'termIndex'>>,
    ) => {
      const { gradeId, subjectId, termIndex } = payload;
      // Ids that are undefined are assigned too, so leaving out the grade clears it.
      Object.assign(state, { gradeId, subjectId, termIndex });
      storage.set(singleKeys.gradeIds, gradeId ?? '');
      storage.set(singleKeys.subjectIds, subjectId ?? '');
      storage.set(termKey, String(termIndex));
    },
    changeTimeIndex: (state, { payload }: PayloadAction<number>) => choosePeriod(state, payload),
    changeAllSelectTopicId: setterOf<StuWrong>()('selectTopicIds'),
    changeSelectIds: (state, { payload: { type, selectId } }: SelectId<Choice>) => {
      if (type === Choice.Topic) state.selectTopicIds = toggledInOrder(state.selectTopicIds, selectId);
      else toggleChoice(state, type, selectId, singleKeys);
      // Whoever leaves before the chapters of this edition arrive must not go on with those of another.
      if (type === Choice.Edition && state.editionIds.length > 0) state.chapterIds = [];
      // Has to come after the chapters are emptied. Choosing edition 'e2' with chapter 'c1' and
      // section 's1' chosen leaves only 'e2', and `hasMoreFilter` is true because of it.
      checkMoreFilter(state);
    },
    // Stands after the spread of `filterReducers` and so replaces the shared reducer of that name.
    // Dropping ids can empty the chapters, which the shared one doesn't follow up.
    keepListedIds: (state, action: ListedIds) => {
      filterReducers.keepListedIds(state, action);
      checkMoreFilter(state);
    },
    changeCorrectRate: (state, { payload }: CorrectRate) => {
      Object.assign(state, payload);
      checkMoreFilter(state);
    },
    // Drops the picked questions and their similar ones; the filter itself stays.
    resetSelectData: (state) => {
      clearMatches(state);
      state.selectTopicIds = [];
    },
    // Grade, subject, term and period stay as they are, and `hasMoreFilter` comes out false.
    resetFilterData: (state) => {
      for (const list of moreFilters) state[list] = [];
      state.beginCorrectRate = 0;
      state.endCorrectRate = 1;
      checkMoreFilter(state);
    },
  },
  extraReducers: (builder) =>
    void builder.addCase(childChanged, () => {
      // A brother or sister may be in another grade.
      for (const key of [...Object.values(singleKeys), termKey]) storage.delete(key);
    }),
});

export const {
  initData,
  changeGradeAndSubject,
  changeTimeIndex,
  changeBeginTime,
  changeEndTime,
  changeAllSelectTopicId,
  changeSelectIds,
  changeCorrectRate,
  changeFoldTypes,
  changeSelectMatchData,
  resetSelectData,
  resetFilterData,
} = stuWrongSlice.actions;
