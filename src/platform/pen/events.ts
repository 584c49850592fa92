import { DeviceEventEmitter } from 'react-native';
import type { SmartPenEvent } from './contract';

/** The channel of the phone's own pen module; ours speaks on it too. */
export const channel = 'SmartPenManagerEvent';

let isOpen = false;
export const openEvents = (open: boolean) => void (isOpen = open);

/** Events come after the call that causes them. */
export function tell(event: SmartPenEvent) {
  void Promise.resolve().then(() => {
    if (isOpen) DeviceEventEmitter.emit(channel, event);
  });
}

const frame = 16;

/** Hands on the first value at once, and then at most one a frame: the latest. */
export function onceAFrame<T>(hand: (value: T) => void): (value: T) => void {
  let latest: { value: T } | undefined;
  let isWaiting = false;
  const give = (value: T) => {
    hand(value);
    isWaiting = true;
    setTimeout(() => {
      isWaiting = false;
      const next = latest;
      latest = undefined;
      if (next) give(next.value);
    }, frame);
  };
  return (value) => {
    if (isWaiting) latest = { value };
    else give(value);
  };
}
