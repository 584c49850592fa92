import { useEffect, useState } from 'react';
import { idsOf } from '@/domain/account/user';
import { marking, placesOf, type ScreenDomain, type ScreenMember } from '@/domain/lessons/screen';
import { useLiveRecord } from '@/view/with_screen/liveRecord';
import { steer } from './useRoster';

interface Places {
  mainId?: string;
  secondIds: string[];
}

/** By then the school has shown a choice of members, or won't. */
const longestWait = 5000;

function placesIn({ screenStrokeDomains }: ScreenDomain): Places {
  const { mainStudent, secondStudents } = placesOf(screenStrokeDomains);
  return { mainId: mainStudent?.id, secondIds: idsOf(secondStudents) };
}
const inWords = ({ mainId, secondIds }: Places) => [mainId, ...secondIds].join();

/**
 * Chooses who is on the main and the second screen. Every message names the whole class: until the school's record shows
 * a choice, one that is made from the record would take it back.
 */
export function useSeating(students: ScreenMember[]) {
  const live = useLiveRecord();
  const [awaited, setAwaited] = useState<ScreenDomain>();
  if (awaited && inWords(placesIn(awaited)) === inWords(placesIn(live))) setAwaited(undefined);
  useEffect(() => {
    const timer = awaited && setTimeout(() => setAwaited(undefined), longestWait);
    return () => clearTimeout(timer);
  }, [awaited]);

  function switchStudents(change: (now: Places) => Partial<Places>) {
    const latest = awaited ?? live;
    const now = placesIn(latest);
    const { mainId, secondIds } = { ...now, ...change(now) };
    const message = marking.seat(latest, students, mainId, secondIds);
    setAwaited(message.screenDomain);
    steer(message, () => setAwaited(undefined));
  }
  return { switchStudents, isAwaited: !!awaited };
}
