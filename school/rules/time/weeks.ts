const day = 24 * 3600_000;

const week = 7 * day;

export const weekOfYear = (time: number) => {
  const date = new Date(time);
  return Math.ceil((time - new Date(date.getFullYear(), 0, 1).getTime() + day) / week);
};

/** Of the week of `time`, or of the one so many before it. */
export function mondayOf(time: number, weeksBefore = 0) {
  const date = new Date(time);
  return new Date(
    date.getFullYear(),
    date.getMonth(),
    date.getDate() - ((date.getDay() + 6) % 7) - 7 * weeksBefore,
  ).getTime();
}

/** School years begin in August. */
export const schoolYear = (time: number) => {
  const date = new Date(time);
  return date.getMonth() >= 7 ? date.getFullYear() : date.getFullYear() - 1;
};
