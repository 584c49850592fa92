import { build } from '@/config/build';

/**
 * Names the browser's store and the channel of the windows that share it. Windows of an earlier version go on beside
 * those of this one: a new layout, or other news among them, takes a new name, and the old one goes to `formerStores`.
 */
export const storeName = `points2${build.dataSpace}`;
