import { build } from '@/config/build';

/**
 * Names the browser's store and the channel of the windows that share it. Windows of an earlier version may stay open
 * beside those of a later one, so a new layout, or other news among them, takes a new number.
 */
export const storeName = `points2${build.dataSpace}`;
