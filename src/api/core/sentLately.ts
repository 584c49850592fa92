import { replaceEqualDeep } from '@tanstack/react-query';
import { queryClient } from '@/store/queryClient';
import { onLogout } from '@/store/session';

/** So many milliseconds after a write, every answer of the school knows of it, also one from a search index. */
export const followsWithin = 4000;

/** Whether an answer that was asked for then may lack what was sent. A clock that was set back since says nothing. */
export const mayLack = (sentAt: number, askedAt = Date.now()) =>
  askedAt < sentAt + followsWithin && sentAt <= Date.now();

/** Puts into an answer what it may lack. */
export type WithSent<T> = (answer: T, askedAt: number) => T;

function putIntoKnownAnswers() {
  for (const query of queryClient.getQueryCache().getAll()) {
    const withSent = query.meta?.withSent as WithSent<unknown> | undefined;
    const { data, dataUpdatedAt: updatedAt, isInvalidated } = query.state;
    const changed = data && withSent ? replaceEqualDeep(data, withSent(data, updatedAt)) : data;
    // Each that is set is saved anew on the device.
    if (changed === data) continue;
    // It is no newer for it: what others have changed in the meantime isn't in it.
    query.setData(changed, { updatedAt, manual: true });
    if (isInvalidated) query.invalidate();
  }
}

/**
 * What the app has sent last of each thing. It holds against every answer that was asked for before, or so soon after that the
 * school may not have known of it: the `withSent` of a read sees to that.
 */
export function sentLately<T extends object>(nameOf: (sent: T) => string) {
  const last = new Map<string, T & { at: number }>();
  onLogout(() => last.clear());
  return {
    add(...sent: T[]) {
      for (const one of sent) last.set(nameOf(one), { ...one, at: Date.now() });
      putIntoKnownAnswers();
    },
    /** What an answer that was asked for then may lack. */
    missingAt: (askedAt: number) => [...last.values()].filter(({ at }) => mayLack(at, askedAt)),
  };
}
