import { createHash } from 'node:crypto';

/** Numbers from 0 to below 1 that look like chance, and are the same for the same name at every start. */
export function chanceOf(name: string): () => number {
  let state = createHash('md5').update(name).digest().readUInt32BE(0);
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return state / 2 ** 32;
  };
}
