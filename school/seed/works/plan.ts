import type { PublishSettings, Work } from '../../records/works';
import type { Section } from '../exercises/exercise';

/** A student by class and number, as he writes it on paper: 3507. */
type Pupil = number;

/** Of a choice the letters; of any other question the score. */
export type Given = string | number;

/** A work and what has become of it. Days are counted back from today. */
export interface WorkPlan {
  name: string;
  /** Who made it, or publishes it where it is a period. */
  teacher: string;
  subject: string;
  grade: string;
  /** The name of a textbook's section. */
  chapter?: string;
  sections: Section[];
  made: number;
  /** What differs from exported homework. */
  work?: Partial<Work>;
  isLaid?: boolean;
  classes?: number[];
  /** By default the day on which it was made, and the day after. */
  opens?: number;
  due?: number;
  settings?: Partial<PublishSettings>;
  /** The share of the students who handed it in. */
  handedIn?: number;
  /** Whoever is named in `pupils` has handed it in; these have not. */
  missing?: Pupil[];
  /** When the teacher marked it, and from which student number on. */
  marked?: [daysAgo: number, fromNumber?: number];
  /** The first answers of some students; "unread" where not even the machine has judged them. */
  pupils?: Record<Pupil, Given[] | 'unread'>;
  /** Flagged answers: the question's number, the kind, and whose. */
  models?: [number, 'perfect' | 'misexplain', Pupil][];
}
