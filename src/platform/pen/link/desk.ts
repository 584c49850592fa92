import { settings } from '@/config/build';
import type { FromDesk, ToDesk } from '@/domain/pens/deskMessage';
import { Signal } from '@/platform/pen/signal';

/** The simulated pens of the local build. A real school's build has no desk, and finds no pens this way. */
let socket: WebSocket | undefined;

export const deskSays = new Signal<FromDesk>();
export const deskLost = new Signal<void>();

export function sayToDesk(message: ToDesk) {
  if (!settings.desk) return;
  const text = JSON.stringify(message);
  const open = socket ?? openSocket();
  if (open.readyState === WebSocket.OPEN) open.send(text);
  else open.addEventListener('open', () => open.send(text));
}

function openSocket(): WebSocket {
  const opened = new WebSocket(settings.desk);
  opened.onmessage = ({ data }) => deskSays.emit(JSON.parse(String(data)) as FromDesk);
  opened.onclose = () => {
    if (socket !== opened) return;
    socket = undefined;
    deskLost.emit();
  };
  return (socket = opened);
}

export function leaveDesk() {
  const open = socket;
  socket = undefined;
  open?.close();
}
