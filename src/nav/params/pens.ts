import type { OrganClass } from '@/domain/classes/organClass';

export interface PensParams {
  NewClassManagerDetail: {
    item: OrganClass;
    /** The school that the pens belong to. */
    groupOrganId?: string;
  };
  TeaPenStrokes: {
    name?: string;
    isQbOrQbr?: number;
    qbId?: string;
    periodId?: string | null;
    classId?: string;
    isPublish?: number;
  };
}
