import { useEffect, useEffectEvent, useState } from 'react';
import { useQueryScreenClassStudents } from '@/api/lessons/screens';
import { isMarkingOf, isOfClass, marking } from '@/domain/lessons/screen';
import { isTeacher } from '@/platform/appType';
import { changeScreen, leaveMarking } from '@/service/sharedScreen/changes';
import { latestRecord, useLatestRecord } from '@/service/sharedScreen/liveRecord';
import { useIsSocketOpen } from '@/service/socket';
import type { ReadState } from '@/ui/lists/ListState';

/** A marking begins with its screen and ends with it. `isSeated`: the live record has the class's main member. */
export function useRoster(classId: string, isSeated: boolean) {
  const query = useQueryScreenClassStudents(classId);
  const students = query.list;
  const latest = useLatestRecord();
  const isOpen = useIsSocketOpen();
  /** Of the marking that this screen has begun: `seen` once the school has shown it. */
  const [state, setState] = useState<'begun' | 'seen'>();
  if (state === 'begun' && isSeated) setState('seen');
  const hasBegun = !!state;

  function initScreenStudent() {
    // Families only watch.
    if (!isTeacher()) return;
    setState('begun');
    changeScreen(marking.start(classId, students));
  }
  const startUnlessRunning = useEffectEvent(() => {
    // A marking may still run from before a restart of the app. To begin it without its members would end it for the class.
    if (students.length === 0) return;
    if (!hasBegun || !isOfClass(latest, classId) || !latest.screenStrokeDomains?.length) initScreenStudent();
  });
  useEffect(() => startUnlessRunning(), [classId, students]);

  const stopScreenStudent = useEffectEvent(() => {
    const last = latestRecord();
    if (hasBegun && isMarkingOf(last, classId)) leaveMarking(marking.end(last, students));
  });
  useEffect(() => () => stopScreenStudent(), []);

  const isComing = isOpen && hasBegun && isMarkingOf(latest, classId);
  const starting: ReadState = {
    isLoading: isComing && !isSeated,
    isFetching: isComing && !isSeated,
    // The socket is lost, or the teacher has ended it on another device or gone on to another class there.
    isError: hasBegun && !isComing && !isSeated,
    error: state === 'seen' ? { errMsg: '当前面批已结束！' } : undefined,
    refetch: async () => initScreenStudent(),
  };
  return { students, reads: [query, starting] };
}
