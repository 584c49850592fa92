const weekdays = ['星期日', '星期一', '星期二', '星期三', '星期四', '星期五', '星期六'];

const two = (value: number) => String(value).padStart(2, '0');

const written = /^(\d{4})[-/](\d\d)[-/](\d\d)(?: (.+))?$/;

/** A plain "yyyy-MM-dd" would count as a time of UTC, and not every phone reads slashes, or a blank before the time. */
export const localDate = (text: string) =>
  new Date(text.replace(written, (_, year, month, day, time = '00:00') => `${year}-${month}-${day}T${time}`));

/** A moment as a record names it: in milliseconds, or by a text. */
const dateOf = (time: number | string | Date) =>
  typeof time === 'string' && !/^\d+$/.test(time) ? localDate(time) : new Date(Number(time));

/** The same in milliseconds; 0 for none. */
export const timeOf = (time?: number | string) => (time ? dateOf(time).getTime() : 0);

/** Fills yyyy, MM, dd, HH, mm, ss and week of `pattern` in the device's local time. */
export function formatDate(time: number | string | Date, pattern: string): string {
  const date = dateOf(time);
  return pattern
    .replaceAll('yyyy', String(date.getFullYear()))
    .replaceAll('MM', two(date.getMonth() + 1))
    .replaceAll('dd', two(date.getDate()))
    .replaceAll('HH', two(date.getHours()))
    .replaceAll('mm', two(date.getMinutes()))
    .replaceAll('ss', two(date.getSeconds()))
    .replaceAll('week', weekdays[date.getDay()]!);
}

/** A duration as 1'2'3'': an hour or a minute is only split off when something remains of it. */
export function handlerShowTime(seconds?: number): string {
  let rest = seconds ?? 0;
  let text = '';
  for (const unit of [3600, 60]) {
    if (rest <= unit) continue;
    text += `${Math.floor(rest / unit)}'`;
    rest %= unit;
  }
  return `${text}${Math.floor(rest)}''`;
}

/** A duration as "mm:ss". */
export const clock = (seconds: number) => `${two(Math.floor(seconds / 60))}:${two(Math.floor(seconds % 60))}`;

/**
 * Milliseconds left of a wait that began at `since`. A clock that was set back behind that ends it: the wait would last
 * until the clock has caught up, an hour or a day.
 */
export function timeLeft(since: number, wait: number): number {
  const left = since + wait - Date.now();
  return left > wait ? 0 : Math.max(0, left);
}

/** The milliseconds between two tries of what somebody waits for. */
export const shortPause = 2000;
/** The same where nobody waits, after so many failures in a row: 1, 2, 4 … 30 s. */
export const pauseAfter = (failures: number, longest = 30_000) => Math.min(500 * 2 ** failures, longest);

export const delay = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));
