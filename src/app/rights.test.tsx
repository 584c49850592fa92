/*
 * Draws the real navigation with the network and the tabs replaced, then opens each listed route
 * as two users and checks which screen shows and whether anything was requested.
 */
import { act, render } from '@testing-library/react';
import { delay } from '@/domain/time/time';
import { navigate, navigationRef } from '@/nav/navigation';
import type { RootRouteName } from '@/nav/routes';
import { openStorage } from '@/platform/storage/storage';
import { keepUser, setLoggedIn } from '@/store/loginChanges';
import { registerProviderComponent } from '@/store/Providers';
import { NavigationRoot } from './NavigationRoot';

/**
 * Never settles, so a screen that opens stays at its first request and no reply has to be made up.
 */
const mockRequest = jest.fn(() => new Promise(() => undefined));
jest.mock('@/platform/net/http', () => ({
  ...jest.requireActual('@/platform/net/http'),
  request: () => mockRequest(),
}));
jest.mock('./TabScreen', () => ({ TabScreen: () => null }));

const params = { organInfo: { id: 'school', name: '第一中学' }, expirationTime: Date.now() };

/** Opens the route as somebody with that `isAdmin`. */
async function open(name: RootRouteName, isAdmin: number) {
  keepUser({ id: 'user', name: '王芳', isAdmin });
  // Forgets earlier calls, so hasAsked speaks of this opening alone.
  mockRequest.mockClear();
  await act(async () => {
    navigate(name, params);
    await delay(100);
  });
  return { shown: navigationRef.getCurrentRoute()?.name, hasAsked: mockRequest.mock.calls.length > 0 };
}

beforeAll(openStorage);

test.each<RootRouteName>(['TeacherManage', 'ClassAffairsManage', 'InvitationList', 'InvitationCode'])(
  '%s opens for administrators only',
  async (name) => {
    setLoggedIn();
    render(registerProviderComponent(NavigationRoot));
    // An isAdmin of 1 stays on Tab and 0 gets in; the refused case comes first, while Tab is still
    // the current route.
    expect(await open(name, 1)).toEqual({ shown: 'Tab', hasAsked: false });
    expect(await open(name, 0)).toEqual({ shown: name, hasAsked: true });
  },
);
