import { createAction, type ActionCreatorWithoutPayload, type Reducer } from '@reduxjs/toolkit';

export const userChanged = createAction('userChanged');
export const childChanged = createAction('childChanged');
export const schoolChanged = createAction('schoolChanged');

/** Whole slices, or some of their fields. */
export type Kept<State> = { [Name in keyof State]?: 'all' | (keyof State[Name])[] };

/** Puts the whole state back to its first when the user changes, but for what is `kept`. */
export function forgettingUsers<State extends object>(reducer: Reducer<State>, kept: Kept<State>): Reducer<State> {
  return (state, action) => {
    if (!state || !userChanged.match(action)) return reducer(state, action);
    const next = { ...reducer(undefined, action) };
    for (const name of Object.keys(kept) as (keyof State)[]) {
      if (kept[name] === 'all') next[name] = state[name];
      else
        for (const field of kept[name] as (keyof State[keyof State])[])
          next[name] = { ...next[name], [field]: state[name][field] };
    }
    return next;
  };
}

/** Has a slice go back to its first state also at another change. */
const endingWith =
  (change: ActionCreatorWithoutPayload) =>
  <State>(reducer: Reducer<State>): Reducer<State> =>
  (state, action) =>
    reducer(change.match(action) ? undefined : state, action);

/** For what is about the child with whom a parent goes on, or the school in which a teacher does. */
export const ofChild = endingWith(childChanged);
export const ofSchool = endingWith(schoolChanged);
