import { useSyncExternalStore } from 'react';

/** A value that changes while the app runs, and whoever follows it. */
export interface Fact<T> {
  get(): T;
  set(value: T): void;
  /** `reader` runs after every change; the result ends that. */
  subscribe(reader: () => void): () => void;
}

export function fact<T>(value: T): Fact<T> {
  const readers = new Set<() => void>();
  return {
    get: () => value,
    set(next) {
      value = next;
      readers.forEach((reader) => reader());
    },
    subscribe(reader) {
      readers.add(reader);
      return () => void readers.delete(reader);
    },
  };
}

/** Draws the calling component again after every change. */
export const useFact = <T>({ get, subscribe }: Pick<Fact<T>, 'get' | 'subscribe'>): T =>
  useSyncExternalStore(subscribe, get);
