import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useQueryScreenClassStudents } from '@/api/lessons/screens';
import { marking, type ScreenMessage } from '@/domain/lessons/screen';
import { isTeacher } from '@/platform/appType';
import { forgetLostScreenData, sendLastingScreenData, sendScreenData, useIsSocketOpen } from '@/service/socket';
import type { ReadState } from '@/ui/lists/ListState';
import { liveRecord } from '@/view/with_screen/liveRecord';

/** Families only watch. */
export const steer = (message: ScreenMessage, onLost?: () => void) => {
  if (isTeacher()) sendScreenData(message, onLost);
};

/** The marking begins with the screen and ends with it. `isSeated`: the live record has the class's main member. */
export function useRoster(classId: string, isSeated: boolean) {
  const query = useQueryScreenClassStudents(classId);
  const students = query.list;
  const isSent = useRef(false);
  const [echo, setEcho] = useState<'awaited' | 'lost' | 'come'>();
  if (isSeated && echo !== 'come') setEcho('come');
  /** The teacher has ended it on another device, or gone on to another class there. */
  const isTakenAway = echo === 'come' && !isSeated && isTeacher();

  function initScreenStudent() {
    isSent.current = true;
    // Of the class's last marking: sent now, it would end this one.
    forgetLostScreenData();
    setEcho('awaited');
    steer(marking.start(classId, students), () => setEcho('lost'));
  }
  const startUnlessRunning = useEffectEvent(() => {
    // Begun without them, a marking that goes on after a restart of the app would end for the class.
    if (students.length === 0) return;
    const live = liveRecord();
    if (!isSent.current || live.classId !== classId || live.screenStrokeDomains.length === 0) initScreenStudent();
  });
  useEffect(() => startUnlessRunning(), [classId, students]);

  const isOpen = useIsSocketOpen();
  const makeUpForLoss = useEffectEvent(() => echo === 'lost' && initScreenStudent());
  useEffect(() => {
    if (isOpen) makeUpForLoss();
  }, [isOpen]);

  const stopScreenStudent = useEffectEvent(() => {
    // Begun on another device by now, it isn't ended by one that never came to begin.
    if (isTeacher() && echo !== 'lost') sendLastingScreenData(marking.end(liveRecord(), students));
  });
  useEffect(() => () => stopScreenStudent(), []);

  const starting: ReadState = {
    isLoading: echo === 'awaited',
    isFetching: echo === 'awaited',
    isError: echo === 'lost' || isTakenAway,
    refetch: async () => initScreenStudent(),
  };
  return { students, reads: [query, starting] };
}
