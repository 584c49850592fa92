import type { StudentRecord, UserOrgan } from './user';

/**
 * The school that a login goes on with unasked: the only one, the only one beside the default schools that accounts
 * belong to besides their own, or the one chosen last time.
 */
export function chooseOrganId(organs: UserOrgan[], defaultIds: string[], rememberedId?: string): string | undefined {
  let left = organs;
  for (const defaultId of defaultIds) {
    if (left.length > 1) left = left.filter(({ organId }) => organId !== defaultId);
  }
  if (left.length === 1) return left[0]!.organId;
  return organs.find(({ organDomain }) => rememberedId && organDomain?.id === rememberedId)?.organDomain.id;
}

/** The child that a login goes on with unasked: the only one, the one chosen last time, or the parent's default. */
export function chooseStudentId(students: StudentRecord[], rememberedId?: string): string | undefined {
  if (students.length === 1) return students[0]!.id;
  const chosen = students.find(({ id }) => id === rememberedId) ?? students.findLast(({ first }) => first);
  return chosen?.id;
}
