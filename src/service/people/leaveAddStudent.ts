import { dismissAddStudent, includeRouteNames } from '@/nav/navigation';
import type { Origin } from '@/nav/origin';
import { addStudentRouteName } from '@/nav/routes';

/** A child was added: back to where that began. */
export function leaveAddStudent(from: Origin) {
  if (from.isOnTop() && includeRouteNames([addStudentRouteName])) dismissAddStudent();
  else from.close();
}
