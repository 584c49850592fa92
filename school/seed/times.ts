function onDay(daysAgo: number, hour?: number): number {
  const date = new Date();
  date.setDate(date.getDate() - daysAgo);
  if (hour !== undefined) date.setHours(hour, 0, 0, 0);
  return date.getTime();
}

/** Of what has happened: at that hour, but at least that many whole days ago, and so never in the future. */
export const past = (daysAgo: number, hour: number) => Math.min(onDay(daysAgo, hour), onDay(daysAgo));

/** Of starts and deadlines, which may lie ahead. */
export const planned = (daysAgo: number, hour: number) => onDay(daysAgo, hour);
