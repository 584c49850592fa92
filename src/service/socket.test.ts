import { render } from '@testing-library/react';
import { STORAGE_USER_LOGIN_TOKEN_KEY } from '@/config/storageKeys';
import { openStorage, storage } from '@/platform/storage/storage';
import { setLoggedIn } from '@/store/loginChanges';
import { registerProviderComponent } from '@/store/Providers';
import { screenEcho, sendLastingScreenData, useConnectWebSocket } from './socket';

class Socket {
  readyState = 1;
  sent: string[] = [];
  onopen?: () => void;
  onmessage?: (frame: { data: string }) => void;
  constructor() {
    sockets.push(this);
  }
  send(frame: string) {
    this.sent.push(frame);
  }
  close() {
    this.readyState = 3;
  }
}
const sockets: Socket[] = [];
globalThis.WebSocket = Socket as never;

function Connected() {
  useConnectWebSocket();
  return null;
}

beforeEach(async () => {
  sockets.length = 0;
  await openStorage();
  storage.set(STORAGE_USER_LOGIN_TOKEN_KEY, 'token');
  setLoggedIn();
  jest.useFakeTimers();
});

test('after a longer time away the app opens a new socket, in the place of one that may be dead', () => {
  const { unmount } = render(registerProviderComponent(Connected));
  const awayFor = (time: number) => {
    jest.setSystemTime(Date.now() + time);
    jest.advanceTimersByTime(2000);
    return sockets.map(({ readyState }) => readyState);
  };
  expect(awayFor(60_000)).toEqual([1]);
  expect(awayFor(101_000)).toEqual([3, 1]);
  expect(awayFor(0)).toEqual([3, 1]);
  unmount();
});

test('a change that a dead socket swallowed goes out once more with a new one, and one that was heard does not', () => {
  const { unmount } = render(registerProviderComponent(Connected));
  const change = { method: 'serveraddOwnScreenStudent' };
  const goOn = () => jest.advanceTimersByTime(14_000);
  const changes = () => sockets.map(({ sent }) => sent.filter((frame) => frame.includes(change.method)).length);
  sockets[0]!.onopen?.();
  goOn();
  sendLastingScreenData(change);
  sockets[0]!.onmessage?.({ data: JSON.stringify({ method: screenEcho }) });
  goOn();
  expect(changes()).toEqual([1]);

  sendLastingScreenData(change);
  goOn();
  sockets[1]!.onopen?.();
  expect(changes()).toEqual([2, 1]);
  // Refused by the school, it needs no third socket.
  goOn();
  expect(changes()).toEqual([2, 1]);
  unmount();
});

test('a socket that doesn’t come to open is given up', () => {
  const { unmount } = render(registerProviderComponent(Connected));
  sockets[0]!.readyState = 0;
  jest.advanceTimersByTime(24_000);
  expect(sockets).toHaveLength(2);
  unmount();
});
