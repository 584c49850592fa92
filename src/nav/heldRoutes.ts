import { fact, useFact } from '@/platform/fact';

/** One for each sending that is under way. */
const holds = fact<readonly { key: string }[]>([]);

/** The route's form is on its way. What is changed in it now wouldn't be sent, so it takes no changes until that has ended. */
export function holdRoute(key: string, sending: Promise<unknown>) {
  const hold = { key };
  holds.set([...holds.get(), hold]);
  const release = () => holds.set(holds.get().filter((other) => other !== hold));
  void sending.then(release, release);
}

export const useIsHeld = (routeKey: string) => useFact(holds).some(({ key }) => key === routeKey);
