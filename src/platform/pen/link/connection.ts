/*
 * Keeps the state of the link to one pen: none, asked for or connected. Calls become messages to
 * the desk, and what the desk says comes back through deskSays and is told as events. Answers
 * about a link count only if they name the pen that is asked for or connected, so a late one from
 * an earlier try changes nothing.
 */
import type { FromDesk } from '@/domain/pens/deskMessage';
import { PenStatus, type SmartPen } from '@/domain/pens/pen';
import { tell } from '@/platform/pen/events';
import { Signal } from '@/platform/pen/signal';
import { deskLost, deskSays, leaveDesk, sayToDesk } from './desk';

/** A pen that doesn't answer is off or out of reach. */
const longestSilence = 5000;

/**
 * Stays set when a pen connects or the link is lost, so that keepScanning knows what to ask for
 * again.
 */
let isScanning = false;
/** The pen that is asked to connect, and the one that did. */
let asked: { mac: string; timer: ReturnType<typeof setTimeout> } | undefined;
let connected: SmartPen | undefined;

/** Told after the events of the new link; `waiting`: points in the pen's memory, `last`: number of its last point. */
export const penConnected = new Signal<{ mac: string; waiting: number; last: number }>();
export const connectedMac = () => connected?.mac;
const status = (connectPenStatus: PenStatus) => tell({ eventName: 'connectPenStatus', connectPenStatus });

export function scan(on: boolean) {
  isScanning = on;
  sayToDesk({ do: 'scan', on });
}

/** After a lost link: whatever was going on is asked for again. */
export function keepScanning() {
  // Sends nothing while a pen is asked for or connected.
  if (isScanning && !connected && !asked) scan(true);
}

function forgetAsked() {
  clearTimeout(asked?.timer);
  asked = undefined;
}

/**
 * Ends a try that was refused or timed out. The desk is told too, as after a time-out it may still
 * be trying.
 */
function fail(how: PenStatus) {
  forgetAsked();
  sayToDesk({ do: 'disconnect' });
  tell({ eventName: 'connectedPen', connectedPen: null });
  status(how);
  tell({ eventName: 'sdkConnectStatus', sdkConnectStatus: { status: 1 } });
}

/**
 * Does nothing without a connected pen, so a link that disconnect has ended is not told as lost
 * again when the desk reports it gone.
 */
function lose() {
  if (!connected) return;
  connected = undefined;
  tell({ eventName: 'connectedPen', connectedPen: null });
  status(PenStatus.Disconnected);
}

export function connect(mac: string) {
  // First of all, or the timer of an earlier try could end this one.
  forgetAsked();
  if (connected) disconnect();
  status(PenStatus.Connecting);
  // Set before the desk is asked, since its answer is compared with this pen.
  asked = { mac, timer: setTimeout(() => fail(PenStatus.TimedOut), longestSilence) };
  sayToDesk({ do: 'connect', mac });
}

export function disconnect() {
  if (!asked && !connected) return;
  forgetAsked();
  sayToDesk({ do: 'disconnect' });
  lose();
}

function accept({ pen, battery, firmware, waiting, last }: Extract<FromDesk, { is: 'connected' }>) {
  // Also stops the timer, which would otherwise fail the new link after five seconds.
  forgetAsked();
  connected = pen;
  tell({ eventName: 'connectedPen', connectedPen: pen });
  status(PenStatus.Connected);
  tell({ eventName: 'sdkConnectStatus', sdkConnectStatus: { status: 2, i: 0, i1: 0 } });
  tell({ eventName: 'battery', battery });
  tell({ eventName: 'firmwareVersion', ...firmware });
  penConnected.emit({ mac: pen.mac, waiting, last });
}

deskSays.on((message) => {
  switch (message.is) {
    case 'found':
      // Pens found after the scan was ended are dropped.
      return isScanning && tell({ eventName: 'pens', pens: message.pens });
    case 'connected':
      // With no pen asked for, as after a time-out, the comparison fails and the answer is passed
      // over.
      return message.pen.mac === asked?.mac && accept(message);
    case 'refused':
      return message.mac === asked?.mac && fail(PenStatus.Failed);
    case 'gone':
      return message.mac === connected?.mac && lose();
    case 'battery':
      return tell({ eventName: 'battery', battery: message.battery });
    case 'firmware':
      return tell({ eventName: 'firmwareVersion', ...message.firmware });
    case 'updating':
      return tell({ eventName: 'otaUpdate', ...message.progress });
  }
});

// Gives up only a connected pen; one that is still asked for is left to its timer.
deskLost.on(lose);

export function closeLink() {
  // Comes before leaving, because it still has a message for the desk.
  disconnect();
  isScanning = false;
  leaveDesk();
}
