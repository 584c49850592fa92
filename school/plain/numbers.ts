import { rounded, sum } from '@/domain/numbers';

export const mean = (values: number[]) => sum(values) / values.length;

export const toHundredths = (value: number) => rounded(value, 2);

/** As reports give them: 0 with nothing to count. */
export const averageOf = (values: number[]) => (values.length === 0 ? 0 : toHundredths(mean(values)));
export const lowestOf = (values: number[]) => (values.length === 0 ? 0 : Math.min(...values));
export const highestOf = (values: number[]) => Math.max(0, ...values);
