import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useQueryScreenClassStudents } from '@/api/lessons/screens';
import { marking } from '@/domain/lessons/screen';
import { isTeacher } from '@/platform/appType';
import { changeScreen, useScreenChange } from '@/service/sharedScreen/changes';
import { liveRecord } from '@/service/sharedScreen/liveRecord';
import type { ReadState } from '@/ui/lists/ListState';

/** A marking begins with its screen and ends with it. `isSeated`: the live record has the class's main member. */
export function useRoster(classId: string, isSeated: boolean) {
  const query = useQueryScreenClassStudents(classId);
  const students = query.list;
  const isSent = useRef(false);
  /** Of the message that begins the marking. */
  const [echo, setEcho] = useState<'awaited' | 'lost' | 'come'>();
  if (isSeated && echo !== 'come') setEcho('come');
  /** The teacher has ended it on another device, or gone on to another class there. */
  const isTakenAway = echo === 'come' && !isSeated && isTeacher();

  const change = useScreenChange();
  function initScreenStudent() {
    isSent.current = true;
    // Families only watch.
    if (isTeacher()) change(marking.start(classId, students), { tell: setEcho });
  }
  const startUnlessRunning = useEffectEvent(() => {
    // A marking may still run from before a restart of the app. To begin it without its members would end it for the class.
    if (students.length === 0) return;
    const live = liveRecord();
    if (!isSent.current || live.classId !== classId || live.screenStrokeDomains.length === 0) initScreenStudent();
  });
  useEffect(() => startUnlessRunning(), [classId, students]);

  const stopScreenStudent = useEffectEvent(() => {
    // If this marking never came to begin, the one that runs now was begun on another device and goes on there.
    if (isTeacher() && echo !== 'lost') changeScreen(marking.end(liveRecord(), students));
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
