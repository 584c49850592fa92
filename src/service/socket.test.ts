import { render } from '@testing-library/react';
import { STORAGE_USER_LOGIN_TOKEN_KEY } from '@/config/storageKeys';
import { openStorage, storage } from '@/platform/storage/storage';
import { setLoggedIn } from '@/store/loginChanges';
import { registerProviderComponent } from '@/store/Providers';
import { useConnectWebSocket } from './socket';

const sockets: { readyState: number }[] = [];
globalThis.WebSocket = class {
  readyState = 1;
  constructor() {
    sockets.push(this);
  }
  send() {}
  close() {
    this.readyState = 3;
  }
} as never;

test('after a longer time away the app opens a new socket, in the place of one that may be dead', async () => {
  await openStorage();
  storage.set(STORAGE_USER_LOGIN_TOKEN_KEY, 'token');
  setLoggedIn();
  jest.useFakeTimers();
  function Connected() {
    useConnectWebSocket();
    return null;
  }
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
