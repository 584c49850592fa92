import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { Named } from '@/domain/account/user';

/** What the lists of teaching aids and exam papers are narrowed by. */
export type BankFilterState = Partial<Record<'grade' | 'subject' | 'edition', Named>>;

export const bankFilterSlice = createSlice({
  name: 'bankFilter',
  initialState: {} as BankFilterState,
  reducers: { changeBankFilter: (_, { payload }: PayloadAction<BankFilterState>) => payload },
});

export const { changeBankFilter } = bankFilterSlice.actions;
