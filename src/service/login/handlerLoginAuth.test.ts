/*
 * Feeds the handler reminders as the operator's login page would send them, with the result as
 * JSON text in `res` or `error`. Closing the page, starting the login and the error toast are
 * spied on and do nothing, while the store is the real one, so availability is read from its
 * state.
 */
import { Toast } from '@/popup/Toast';
import { store } from '@/store/store';
import { handlerLoginAuth } from './handlerLoginAuth';
import { useOperatorLoginMutation } from './login';
import { MobileAuthHelper } from './MobileAuthHelper';

const quit = jest.spyOn(MobileAuthHelper, 'quitLoginPage').mockImplementation();
const login = jest.spyOn(useOperatorLoginMutation, 'start').mockImplementation();
const error = jest.spyOn(Toast, 'error').mockImplementation();
// Clears the calls but keeps the empty implementations; without it a row that expects no closing
// would count those of earlier rows.
afterEach(() => jest.clearAllMocks());

test.each([
  ['the token signs in', true, { code: 600000, token: 't' }, { closed: true, token: 't' }],
  ['the page has opened', true, { code: '600001' }, { closed: false }],
  ['the page could not open', false, { code: 600001 }, { closed: true }],
  ['the user goes back', true, { code: '700000' }, { closed: false }],
  ['the user wants another way', true, { code: '700001' }, { closed: true }],
  ['the button with the terms agreed to', true, { code: '700002', isChecked: true }, { closed: false }],
  ['the operator fails', false, { code: 600011 }, { closed: true }],
])('%s', (_, success, result, { closed, token }: { closed: boolean; token?: string }) => {
  handlerLoginAuth({ success, type: 2, res: JSON.stringify(result) });
  expect(quit).toHaveBeenCalledTimes(closed ? 1 : 0);
  expect(login.mock.calls).toEqual(token ? [[token]] : []);
});

test('without agreement to the terms there is only a word about it', () => {
  handlerLoginAuth({ success: true, type: 1, error: '{"code":"700002","isChecked":false}' });
  expect(error).toHaveBeenCalledWith('请勾选用户协议与隐私政策');
});

// These expectations hold where `system.os` is android: there 600024 means available, and 600000
// does not.
test.each([
  [true, '600024', true],
  [true, '600000', false],
  [false, '600024', false],
])('the phone offers it: success %p, code %p', (success, code, expected) => {
  handlerLoginAuth({ success, type: 1, res: JSON.stringify({ code }) });
  expect(store.getState().login.canMobileAuth).toBe(expected);
  // Text that can't be parsed ends the handler before it dispatches, so the earlier answer stays.
  handlerLoginAuth({ success, type: 1, res: 'no JSON' });
  expect(store.getState().login.canMobileAuth).toBe(expected);
});
