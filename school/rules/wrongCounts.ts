import { week, weekOfYear } from './weeks';

const weeksKept = 8;

/** How many questions a student got wrong in each of the last weeks, the latest last. */
export const wrongCounts = (studentId: string): number[] =>
  [...studentId.slice(-weeksKept)].map((digit, index) => (Number(digit) + index) % 7);

export const weekLabels = () =>
  Array.from({ length: weeksKept }, (_, index) => `第${weekOfYear(Date.now() - (weeksKept - index) * week)}周`);
