import { useEffect } from 'react';
import { PenStatus } from '@/domain/pens/pen';
import { system } from '@/platform/device/system';
import type { SmartPenEvent } from '@/platform/pen/contract';
import { onSmartPenEvent, SmartPenManager } from '@/platform/pen/smartPenManager';
import { storage } from '@/platform/storage/storage';
import { store } from '@/store/store';
import { link } from './link';

type EventNamed<Name> = Extract<SmartPenEvent, { eventName: Name }>;

const callbackOf = {
  sdkConnectStatus: 'sdkConnectPenStatusCallback',
  pens: 'penListCallback',
  connectedPen: 'connectedPenCallback',
  battery: 'penBatteryCallback',
  dataSyncMode: 'dataSyncModeCallback',
  syncStatus: 'syncStatusCallback',
  unSyncCount: 'unSyncCountCallback',
  unSynchronizedDataPercentage: 'unSynchronizedDataPercentageCallback',
  realTimeReceivePenPointData: 'realTimeReceivePenPointDataCallback',
  onlinePointData: 'onlinePointDataCallback',
  tkAndFc: 'tkAndFcCallback',
  firmwareVersion: 'firmwareVersionCallback',
  otaUpdate: 'otaUpdateCallback',
  ocrImage: 'ocrImageCallback',
  correctStuId: 'correctStuIdCallback',
  correctPointData: 'correctPointDataCallback',
  chooseClassId: 'chooseClassIdCallback',
  prompt: 'promptCallback',
} as const;

/** What the app does on each kind of event. */
export type SmartPenHandlers = {
  [Name in keyof typeof callbackOf as (typeof callbackOf)[Name]]?: (event: EventNamed<Name>) => void;
} & {
  /** `isAsked`: whoever asked for the connection follows it. */
  connectPenStatusCallback?: (status: PenStatus, isAsked: boolean) => void;
};

/** A pen that was let go needs a moment before the next one can connect. */
const restAfterDisconnect = 2000;

function tellStatus(status: PenStatus, handler: SmartPenHandlers['connectPenStatusCallback']) {
  const asked = link.onDisconnected ? undefined : link.callbacks?.connectPenStatusCallback;
  handler?.(status, !!asked);
  asked?.(status);
  // Asked only now: a callback may have let go of the pen.
  const { onDisconnected } = link;
  if (status !== PenStatus.Disconnected || !onDisconnected) return;
  setTimeout(() => {
    if (link.onDisconnected !== onDisconnected) return;
    link.onDisconnected = undefined;
    onDisconnected();
  }, restAfterDisconnect);
}

function takeEvent(event: SmartPenEvent, handlers: SmartPenHandlers) {
  if (event.eventName === 'connectPenStatus')
    return tellStatus(event.connectPenStatus, handlers.connectPenStatusCallback);
  const handler = handlers[callbackOf[event.eventName]] as ((given: SmartPenEvent) => void) | undefined;
  handler?.(event);
  if (event.eventName === 'unSynchronizedDataPercentage' && !link.onDisconnected)
    link.callbacks?.unSynchronizedDataPercentageCallback?.(event.unSynchronizedDataPercentage);
}

/** The phone's background service outlives the scripts: it is bound once in its life. */
function bindService() {
  const { appOnceKey } = store.getState().global;
  if (system.os !== 'android') return undefined;
  if (!storage.getBoolean(appOnceKey)) {
    storage.set(appOnceKey, true);
    SmartPenManager.bindService();
  }
  return () => {
    storage.delete(appOnceKey);
    SmartPenManager.unbindService();
  };
}

/** Listens to the pen module; `handlers` must stay the same record. */
export function useBindSmartPenService(handlers: SmartPenHandlers) {
  useEffect(() => {
    SmartPenManager.bindServiceListener();
    const stopListening = onSmartPenEvent((event) => takeEvent(event, handlers));
    const unbindService = bindService();
    return () => {
      SmartPenManager.removeServiceListener();
      stopListening();
      unbindService?.();
    };
  }, [handlers]);
}
