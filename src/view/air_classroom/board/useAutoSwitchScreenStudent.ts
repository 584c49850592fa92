import { useEffect, useRef } from 'react';
import type { ClassStudentWithTeacher } from '@/domain/classes/classMember';
import { casting, type ScreenDomain } from '@/domain/lessons/screen';
import { liveRecord, sendScreen, useScreenDataListener } from '@/view/with_screen/liveRecord';

/** Keeps the shared screen on the member chosen by hand. `isOnShow`: the chooser is, which is when it is set up. */
export function useAutoSwitchScreenStudent(isOnShow: boolean) {
  const base = useRef<ScreenDomain>({});
  const pendingId = useRef<string>(undefined);
  useEffect(() => void (base.current = liveRecord()), [isOnShow]);

  useScreenDataListener((live) => {
    if (!pendingId.current || !live.screenStrokeDomains?.length) return;
    sendScreen(casting.takeOthersOff(base.current, live, pendingId.current));
    pendingId.current = undefined;
  });

  function addChooseStudent(entry: ClassStudentWithTeacher) {
    pendingId.current = entry.studentId;
    sendScreen(casting.cast(base.current, entry));
  }
  return { addChooseStudent };
}
