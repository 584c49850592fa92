/*
 * Turns a sex number into its name and offers both names on a wheel.
 */
import { defineSheet } from '@/popup/define';
import { WheelSheet } from '@/popup/sheets/WheelSheet';

export const chooseSexComponentName = 'ChooseSex';
const openSexWheel = defineSheet(chooseSexComponentName, WheelSheet);

/** By the value that the server knows. */
export const sexs = ['女', '男'];

/**
 * Whatever isn't 1, undefined included, gives the first name.
 */
export const sexName = (sex?: number) => sexs[sex === 1 ? 1 : 0]!;

export const chooseSex = (current: number | undefined, save: (sex: number) => void) =>
  openSexWheel({ data: sexs, index: current === 1 ? 1 : 0, save });
