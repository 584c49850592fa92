import { useEffect } from 'react';
import { fetchStudentsSmartPen, useStudentsSmartPenByClassId } from '@/api/pens/pens';
import type { MemberPen } from '@/domain/pens/pen';
import { useLoginUserInfo } from '@/store/loginState';
import { penLogin } from './penLogin';
import { trueList } from './trueList';
import { setData } from './useAutoSetOtherData';

const writersOf = (members: readonly MemberPen[]) =>
  Object.fromEntries(
    members.flatMap(({ mac, userOrStudentId }) => (mac && userOrStudentId ? [[mac, userOrStudentId]] : [])),
  ) as Record<string, string>;

/** The students of a class with their pens, whose writing counts as theirs from now on. */
export function useSetStudentsSmartPenByClassId(classId?: string): MemberPen[] {
  const { list: members, dataUpdatedAt: readAt } = useStudentsSmartPenByClassId(classId);
  const userId = useLoginUserInfo()?.id;
  useEffect(() => {
    if (classId) setData(classId, writersOf(members), readAt);
  }, [members, readAt, classId, userId]);
  return members;
}

/** The same read anew, before pens are emptied; absent when the school doesn't answer. */
export async function readClassPens(classId: string): Promise<MemberPen[] | undefined> {
  const login = penLogin();
  const members = await trueList(() => fetchStudentsSmartPen(classId));
  if (!members || login !== penLogin()) return undefined;
  setData(classId, writersOf(members), Date.now());
  return members;
}
