import { createAction, isAnyOf, type Reducer, type UnknownAction } from '@reduxjs/toolkit';

export const userChanged = createAction('userChanged');
export const childChanged = createAction('childChanged');

const resetAt =
  (isReset: (action: UnknownAction) => boolean) =>
  <State>(reducer: Reducer<State>): Reducer<State> =>
  (state, action) =>
    reducer(isReset(action) ? undefined : state, action);

/** A slice that goes back to its first state when the user changes. */
export const ofUser = resetAt(userChanged.match);
/** One that also does so when a parent goes on with another child. */
export const ofChild = resetAt(isAnyOf(userChanged, childChanged));
