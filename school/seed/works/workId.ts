import { idOf } from '../../records/database';

/** Of a seeded work or period. */
export const workId = (name: string) => idOf(`work ${name}`);
