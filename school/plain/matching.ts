const isSent = (value: unknown) => value !== undefined && value !== null && value !== '';

/** A filter that is not sent is no limit; numbers and their texts are the same. */
export const matches = (asked: string | number | null | undefined, value: string | number | undefined) =>
  !isSent(asked) || String(asked) === String(value);

/** An empty list is no limit. */
export const isAmong = (asked: string[] | null | undefined, value: string | undefined) =>
  !asked?.length || asked.includes(value ?? '');
