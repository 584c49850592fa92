import { Desk } from '../pens/desk';
import { readAgain } from '../rules/readAgain';
import { School } from '../school';
import { seed } from '../seed/seed';

export interface OpenSchool {
  school: School;
  desk: Desk;
  /** Brings the first day back. */
  reset(): void;
}

/** The school on its first day, and the pens on its desk. */
export function openSchool(isAnother?: boolean): OpenSchool {
  const school = new School(seed, isAnother);
  const desk = new Desk(school);
  school.laying.changed = (ownerId) => readAgain(school, [ownerId], 'layingTask');
  const reset = () => {
    school.reset();
    desk.reset();
  };
  return { school, desk, reset };
}
