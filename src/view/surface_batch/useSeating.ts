/*
 * Turns a partial change of who sits where into a complete seating. The present places are read
 * from the latest record, the change is laid over them, and marking.seat builds what is handed to
 * choose.
 */
import { idsOf } from '@/domain/account/user';
import { marking, placesOf, type ScreenDomain, type ScreenMember } from '@/domain/lessons/screen';
import { useSteering } from '@/service/sharedScreen/useSteering';

interface Places {
  mainId?: string;
  secondIds: string[];
}

function placesIn({ screenStrokeDomains }: ScreenDomain): Places {
  const { mainStudent, secondStudents } = placesOf(screenStrokeDomains);
  return { mainId: mainStudent?.id, secondIds: idsOf(secondStudents) };
}

/**
 * An absent main student still leaves an empty first field: no main with a and b gives ",a,b",
 * which differs from "a,b".
 */
function placesInWords(record: ScreenDomain) {
  const { mainId, secondIds } = placesIn(record);
  return [mainId, ...secondIds].join();
}

/** Chooses who is on the main and the second screen of a class's marking. */
export function useSeating(students: ScreenMember[]) {
  const { latest, isAwaited, choose } = useSteering(placesInWords);
  function switchStudents(change: (now: Places) => Partial<Places>) {
    const now = placesIn(latest);
    // A key that change returns wins even when its value is undefined; only a key left out keeps
    // the present place.
    const { mainId, secondIds } = { ...now, ...change(now) };
    choose(marking.seat(latest, students, mainId, secondIds));
  }
  return { switchStudents, isAwaited };
}
