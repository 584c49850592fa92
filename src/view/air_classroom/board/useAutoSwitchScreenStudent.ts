import { useEffect, useState } from 'react';
import { idsOf } from '@/domain/account/user';
import type { ClassStudentWithTeacher } from '@/domain/classes/classMember';
import { casting } from '@/domain/lessons/screen';
import { changeScreen, leaveScreen } from '@/service/sharedScreen/changes';
import { latestRecord, useIsAwaited, useLatestRecord } from '@/service/sharedScreen/liveRecord';
import { useScreenDataListener } from '@/service/sharedScreen/useScreenDataListener';

/** Keeps the shared screen on the member chosen by hand. */
export function useAutoSwitchScreenStudent() {
  useScreenDataListener();
  const latest = useLatestRecord();
  const isAwaited = useIsAwaited();
  const [chosenId, setChosenId] = useState<string>();
  useEffect(() => {
    if (!chosenId) return;
    const ids = idsOf(latest.screenStrokeDomains);
    const others = ids.filter((id) => id !== chosenId);
    if (ids.includes(chosenId) && others.length > 0) changeScreen(casting.takeOff(latest, others));
    // Until then the school may tell of others whom this device hasn't heard of. A choice that lapsed takes nobody off.
    if (!isAwaited) setChosenId(undefined);
  }, [latest, isAwaited, chosenId]);

  useEffect(() => leaveScreen, []);

  function addChooseStudent(entry: ClassStudentWithTeacher) {
    setChosenId(entry.studentId);
    changeScreen(casting.cast(latestRecord(), entry));
  }
  return { addChooseStudent };
}
