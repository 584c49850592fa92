import type { PayloadAction } from '@reduxjs/toolkit';

/** Makes the reducers of a slice that only put their payload into one field. */
export const setterOf =
  <State>() =>
  <Field extends keyof State>(field: Field) =>
  (state: State, { payload }: PayloadAction<State[Field]>) => {
    state[field] = payload;
  };
