/*
 * Reads the classes, then the members of those classes, and keeps the chosen class and the chosen
 * member in the store, where other parts of the app may change them too. Effects do the choosing:
 * one for a missing class, one for the class of a newly chosen member, one for a change of pen
 * owner or member list. The chosen class is also stored on the device, and the teacher's own entry
 * is looked up by that stored id.
 */
import { useEffect, useEffectEvent } from 'react';
import { useTeacherAllClassV2 } from '@/api/classes/classes';
import { useClassStudentsWithTeacher } from '@/api/classes/classMembers';
import { ownSid } from '@/domain/lessons/stageControls';
import { writeStream } from '@/platform/logs/logs';
import { storage } from '@/platform/storage/storage';
import { useLogin } from '@/store/loginState';
import { logEnable } from '@/store/serverType';
import { changeChooseClass, changeChooseStudent } from '@/store/slices/airClassroom';
import { dispatch, useSelector } from '@/store/store';
import type { BoardWork } from './useBoardPages';

export function logChoice(text: string) {
  if (logEnable) void writeStream({ key: 'other_log', value: `${text}\n` });
}

/** The board's classes and their members. It chooses by itself: the first class, the teacher, and whoever writes here. */
export function useBoardMembers({ qbId, isQbOrQbr, periodId }: BoardWork, routeClassId?: string) {
  const { user, organ } = useLogin();
  const classKey = `air_classroom_classid_${user?.id}${organ?.id}`;
  const classesRead = useTeacherAllClassV2(routeClassId, qbId, isQbOrQbr, periodId ?? undefined);
  const classes = classesRead.list;
  const members = useClassStudentsWithTeacher(classes.map(({ classId }) => classId)).list;
  const chosenClass = useSelector(({ air_classroom }) => air_classroom.chooseClass);
  const chosen = useSelector(({ air_classroom }) => air_classroom.chooseStudent);
  const ownerId = useSelector(({ smart_pen }) => smart_pen.ownerId);

  // An id that is undefined or not in the list finds nothing, and the choice stays as it was.
  const chooseClass = useEffectEvent((id?: string) => {
    const found = classes.find(({ classId }) => classId === id);
    if (found) dispatch(changeChooseClass(found));
  });
  // Undefined while the chosen class is still in the list, so a reload of the list doesn't throw
  // the choice away.
  const defaultId = classes.some(({ classId }) => classId === chosenClass?.classId) ? undefined : classes[0]?.classId;
  useEffect(() => chooseClass(defaultId), [defaultId]);
  // A class given by the route is kept, whichever member is chosen.
  useEffect(() => void (routeClassId || chooseClass(chosen?.classId)), [routeClassId, chosen]);
  // Has to stand before the effect that calls `followWriter`: effects run in order, so the first
  // class is already stored when the teacher's entry is looked up.
  useEffect(() => {
    if (!chosenClass) return;
    storage.set(classKey, chosenClass.classId);
    logChoice(`chooseClass:${JSON.stringify(chosenClass.className)}`);
  }, [classKey, chosenClass]);

  const followWriter = useEffectEvent(() => {
    const storedId = storage.getString(classKey);
    // The teacher may be listed in several classes. With 'b' stored, the entry in 'b' is taken;
    // with nothing stored, the last one is.
    const own = members.findLast(
      ({ studentId, classId }) => studentId === user?.id && classId === (storedId ?? classId),
    );
    const writer = ownerId === ownSid ? own : members.find(({ studentId }) => studentId === ownerId);
    // A pen owner who isn't among the members changes nothing, and the teacher comes in when
    // nobody is chosen yet.
    const next = writer ?? chosen ?? own;
    if (next !== chosen) dispatch(changeChooseStudent(next));
  });
  // A flag rather than the class itself, so going from one class to another doesn't choose the
  // member anew.
  const hasClass = !!chosenClass;
  useEffect(() => {
    if (hasClass) followWriter();
  }, [ownerId, members, hasClass]);

  return { classes, classesRead, chosenClass, chosen };
}

export type BoardMembers = ReturnType<typeof useBoardMembers>;
