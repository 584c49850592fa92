import { openWheel } from '@/popup/openWheel';

export const chooseSexComponentName = 'ChooseSex';

/** By the value that the server knows. */
export const sexs = ['女', '男'];

export const sexName = (sex?: number) => sexs[sex === 1 ? 1 : 0]!;

export const chooseSex = (current: number | undefined, save: (sex: number) => void) =>
  openWheel(chooseSexComponentName, sexs, current === 1 ? 1 : 0, save);
