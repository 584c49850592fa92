import { createAction, type Reducer } from '@reduxjs/toolkit';

export const userChanged = createAction('userChanged');
export const childChanged = createAction('childChanged');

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

/** A slice that also goes back to its first state when a parent goes on with another child. */
export const ofChild =
  <State>(reducer: Reducer<State>): Reducer<State> =>
  (state, action) =>
    reducer(childChanged.match(action) ? undefined : state, action);
