import { dismissAddStudent, goBack, includeRouteNames } from '@/nav/navigation';
import { addStudentRouteName } from '@/nav/routes';

/** A child was added: back to where that began. */
export function leaveAddStudent() {
  if (includeRouteNames([addStudentRouteName])) dismissAddStudent();
  else goBack();
}
