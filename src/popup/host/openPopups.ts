import type { ComponentType } from 'react';
import { rootOf } from '@/platform/roots';

export interface OpenPopup {
  /** New at every show, so that a popup shown again starts afresh. */
  id: number;
  name: string;
  kind: 'toast' | 'alert' | 'sheet' | 'global';
  alpha: number;
  /** A tap beside the content closes it. */
  closable?: boolean;
  x?: number;
  y?: number;
  Component: ComponentType;
  leaving: boolean;
}

/** How long a popup fades away; what follows it waits for that. */
export const leaveTime = 120;

/** Has to be answered before anything below it. */
export const isBlocking = ({ kind, leaving }: OpenPopup) => (kind === 'alert' || kind === 'sheet') && !leaving;

let popups: readonly OpenPopup[] = [];
let lastId = 0;
let lastSheet = 0;
const readers = new Set<() => void>();

function change(next: readonly OpenPopup[]) {
  popups = next;
  readers.forEach((reader) => reader());
}

export const openPopups = {
  all: () => popups,
  latestId: () => lastId,
  /** The sheet or dialog on top. */
  top: () => popups.findLast(isBlocking),
  isOpen: (popupId: number) => popups.some(({ id, leaving }) => id === popupId && !leaving),
  /** Whether the user has opened a sheet after that popup, or a dialog that still waits for them. */
  hasOpenedSince: (popupId: number) =>
    lastSheet > popupId || popups.some(({ kind, id, leaving }) => kind === 'alert' && id > popupId && !leaving),
  subscribe(reader: () => void) {
    readers.add(reader);
    return () => void readers.delete(reader);
  },
  show(popup: Omit<OpenPopup, 'id' | 'Component' | 'leaving'>) {
    const Component = rootOf(popup.name);
    if (!Component) return;
    const others = popups.filter(({ name }) => name !== popup.name);
    change([...others, { ...popup, id: ++lastId, Component, leaving: false }]);
    if (popup.kind === 'sheet') lastSheet = lastId;
  },
  /** `callback` runs once the popup has gone, and also when none of that name was open. */
  hide(name: string, callback?: () => void) {
    const leaving = popups.find((popup) => popup.name === name);
    if (!leaving) {
      if (callback) setTimeout(callback, 0);
      return;
    }
    change(popups.map((popup) => (popup === leaving ? { ...popup, leaving: true } : popup)));
    setTimeout(() => {
      change(popups.filter(({ id }) => id !== leaving.id));
      callback?.();
    }, leaveTime);
  },
};
