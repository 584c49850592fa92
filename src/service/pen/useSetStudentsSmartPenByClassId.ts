import { useEffect } from 'react';
import { useBindPens, useStudentsSmartPenByClassId } from '@/api/pens/pens';
import type { MemberPen } from '@/domain/pens/pen';
import { useLoginUserInfo } from '@/store/loginState';
import { setData } from './useAutoSetOtherData';

/** The students of a class with their pens, whose writing counts as theirs from now on. */
export function useSetStudentsSmartPenByClassId(classId?: string): MemberPen[] {
  const rows = useStudentsSmartPenByClassId(classId).list;
  const ownMac = useBindPens()[0]?.mac;
  const userId = useLoginUserInfo()?.id;
  useEffect(() => {
    const writers = rows.flatMap(({ mac, userOrStudentId }) =>
      mac && userOrStudentId ? [[mac, userOrStudentId]] : [],
    );
    const own = ownMac && userId ? [[ownMac, userId]] : [];
    setData(Object.fromEntries([...own, ...writers]) as Record<string, string>);
  }, [rows, ownMac, userId]);
  return rows;
}
