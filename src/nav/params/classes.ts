/*
 * Types what callers hand over to the class screens; no field may be left out.
 */
import type { OrganDomain } from '@/domain/account/user';
import type { OrganClass } from '@/domain/classes/organClass';

export interface ClassesParams {
  ClassManagerDetail: { item: OrganClass };
  CreateStudentSuccess: { showName: string; username: string; password: string };
  InvitationCode: { organInfo: OrganDomain; expirationTime: number };
}
