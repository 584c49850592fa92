import { render } from '@testing-library/react';
import { STORAGE_USER_LOGIN_TOKEN_KEY } from '@/config/storageKeys';
import { openStorage, storage } from '@/platform/storage/storage';
import { setLoggedIn } from '@/store/loginChanges';
import { registerProviderComponent } from '@/store/Providers';
import { useConnectWebSocket } from './socket';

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

/** Those that the app has made in this test. */
export const sockets: Socket[] = [];
globalThis.WebSocket = Socket as never;

function Connected() {
  useConnectWebSocket();
  return null;
}

/** Somebody is signed in, and the app has made its first socket. The clock is the test's. */
export async function connect() {
  sockets.length = 0;
  await openStorage();
  storage.set(STORAGE_USER_LOGIN_TOKEN_KEY, 'token');
  setLoggedIn();
  jest.useFakeTimers();
  render(registerProviderComponent(Connected));
}
