import { useEffect, useRef } from 'react';
import { idsOf } from '@/domain/account/user';
import type { ClassStudentWithTeacher } from '@/domain/classes/classMember';
import { casting, type ScreenDomain } from '@/domain/lessons/screen';
import { changeScreen, useScreenChange } from '@/service/sharedScreen/changes';
import { liveRecord, useScreenDataListener } from '@/service/sharedScreen/liveRecord';

/** Keeps the shared screen on the member chosen by hand. `isOnShow`: the chooser is, which is when it is set up. */
export function useAutoSwitchScreenStudent(isOnShow: boolean) {
  const base = useRef<ScreenDomain>({});
  const pendingId = useRef<string>(undefined);
  useEffect(() => void (base.current = liveRecord()), [isOnShow]);

  useScreenDataListener((live) => {
    // The echo of an earlier choice may still be on its way.
    if (!pendingId.current || !idsOf(live.screenStrokeDomains).includes(pendingId.current)) return;
    const message = casting.takeOthersOff(base.current, live, pendingId.current);
    if (message) changeScreen(message);
    pendingId.current = undefined;
  });

  const change = useScreenChange();
  function addChooseStudent(entry: ClassStudentWithTeacher) {
    pendingId.current = entry.studentId;
    change(casting.cast(base.current, entry));
  }
  return { addChooseStudent };
}
