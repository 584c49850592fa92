import { sum } from '@/domain/numbers';

export const mean = (values: number[]) => sum(values) / values.length;

/** As reports give them, with all digits: 0 with nothing to count. */
export const averageOf = (values: number[]) => (values.length === 0 ? 0 : mean(values));
export const lowestOf = (values: number[]) => (values.length === 0 ? 0 : Math.min(...values));
export const highestOf = (values: number[]) => Math.max(0, ...values);
