export const deleteKey = 'del';

/** A short entry after a key of the keypad: at most `count` characters, the last one removed by the delete key. */
export function typeKey(text: string, key: string, count: number): string {
  if (key === deleteKey) return text.slice(0, -1);
  return text.length < count ? text + key : text;
}
