import type { School } from '../../school';
import { readAgain } from '../readAgain';
import { publisherIdsOf } from './audience';

/** A hand-in has come or gone: the cards of the student's family and of his teachers count it. */
export const tellOfHandIn = (school: School, workId: string, studentId: string) =>
  readAgain(school, [studentId, ...publisherIdsOf(school.db, workId, studentId)], 'handIn');
