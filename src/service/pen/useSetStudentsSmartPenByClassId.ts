import { useEffect } from 'react';
import { useStudentsSmartPenByClassId } from '@/api/pens/pens';
import type { MemberPen } from '@/domain/pens/pen';
import { useLoginUserInfo } from '@/store/loginState';
import { setData } from './useAutoSetOtherData';

/** The students of a class with their pens, whose writing counts as theirs from now on. */
export function useSetStudentsSmartPenByClassId(classId?: string): MemberPen[] {
  const rows = useStudentsSmartPenByClassId(classId).list;
  const userId = useLoginUserInfo()?.id;
  useEffect(() => {
    const writers = rows.flatMap(({ mac, userOrStudentId }): [string, string][] =>
      mac && userOrStudentId ? [[mac, userOrStudentId]] : [],
    );
    if (classId) setData(classId, Object.fromEntries(writers));
  }, [rows, classId, userId]);
  return rows;
}
