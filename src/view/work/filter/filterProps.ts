import type { UnknownAction } from '@reduxjs/toolkit';
import type { QuestionFilter } from '@/store/slices/questionFilter';
import type { volumeSlice } from '@/store/slices/volume';

type Actions = typeof volumeSlice.actions;
type Shared = 'changeSelectIds' | 'keepListedIds' | 'changeFoldTypes' | 'changeCorrectRate';

/** What every section of a filter is given: a slice's state, and that slice's `actions`. */
export interface FilterProps {
  filter: QuestionFilter;
  actions: { [Name in Shared]: (payload: Parameters<Actions[Name]>[0]) => UnknownAction };
}
