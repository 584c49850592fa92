/*
 * Copies the listed fields one by one, so others, such as the invitation code, stay out of
 * replies.
 */
import type { OrganDomain } from '@/domain/account/user';
import type { Organ } from '../../records/people';

export function organDomain(organ: Organ): OrganDomain {
  const { id, name, areaId, contactMobile, strokeManage, isOcScore, answerReportScore } = organ;
  return { id, name, areaId, contactMobile, strokeManage, isOcScore, answerReportScore };
}
