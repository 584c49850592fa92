import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useQueryScreenClassStudents } from '@/api/lessons/screens';
import { isMarkingOf, marking, type ScreenDomain } from '@/domain/lessons/screen';
import { isTeacher } from '@/platform/appType';
import { changeScreen, changeScreenIf, useScreenChange, type ChangeState } from '@/service/sharedScreen/changes';
import { liveRecord } from '@/service/sharedScreen/liveRecord';
import type { ReadState } from '@/ui/lists/ListState';

/** A marking begins with its screen and ends with it. `isSeated`: the live record has the class's main member. */
export function useRoster(classId: string, isSeated: boolean) {
  const query = useQueryScreenClassStudents(classId);
  const students = query.list;
  /** The marking that this screen has begun, and what has become of the message. */
  const begun = useRef<ScreenDomain>(undefined);
  const [start, setStart] = useState<ChangeState>();

  const change = useScreenChange();
  function initScreenStudent() {
    // Families only watch.
    if (!isTeacher()) return;
    const message = marking.start(classId, students);
    begun.current = message.screenDomain;
    change(message, { tell: setStart });
  }
  const startUnlessRunning = useEffectEvent(() => {
    // A marking may still run from before a restart of the app. To begin it without its members would end it for the class.
    if (students.length === 0) return;
    const live = liveRecord();
    if (!begun.current || live.classId !== classId || live.screenStrokeDomains.length === 0) initScreenStudent();
  });
  useEffect(() => startUnlessRunning(), [classId, students]);

  const stopScreenStudent = useEffectEvent(() => {
    const own = begun.current;
    if (!own) return;
    const live = liveRecord();
    const isOwn = (record: ScreenDomain) => isMarkingOf(record, own);
    const end = marking.end(isOwn(live) ? live : own, students);
    if (isOwn(live) || start === 'awaited') changeScreen(end, { isWanted: isOwn });
    // The answer may have been lost, and not the start.
    else if (start === 'lost') changeScreenIf(isOwn, end);
  });
  useEffect(() => () => stopScreenStudent(), []);

  const isAwaited = start === 'awaited' && !isSeated;
  const starting: ReadState = {
    isLoading: isAwaited,
    isFetching: isAwaited,
    // It was lost, or the teacher has ended it on another device or gone on to another class there.
    isError: !!start && start !== 'awaited' && !isSeated,
    refetch: async () => initScreenStudent(),
  };
  return { students, reads: [query, starting] };
}
