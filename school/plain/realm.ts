/** Teachers and parents are accounts of two separate realms, also when they share a mobile number. */
export type Realm = 'teacher' | 'parent';
