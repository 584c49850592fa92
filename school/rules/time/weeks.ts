/**
 * Numbers weeks from local midnight on 1 January, itself week 1.
 */
const day = 24 * 3600_000;
const week = 7 * day;

export const weekOfYear = (time: number) => {
  const date = new Date(time);
  return Math.ceil((time - new Date(date.getFullYear(), 0, 1).getTime() + day) / week);
};
