import type { Named } from './user';

export interface OrganClass extends Named {
  headTeacherId?: string;
}
