/*
 * Drives useResetMobile through the real store and a simulated app state, and counts how often it
 * asks for a number. The steps depend on their order: each starts from the user, pen flag and app
 * state that the earlier ones left.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import { Provider } from 'react-redux';
import { delay } from '@/domain/time/time';
import { phone } from '@/platform/device/phone.web';
import { openStorage } from '@/platform/storage/storage';
import { confirm } from '@/popup/confirm';
import { keepUser, logout, setLoggedIn } from '@/store/loginChanges';
import { queryClient } from '@/store/queryClient';
import { changeHasShowAddPenAlert } from '@/store/slices/smartPen';
import { store } from '@/store/store';
import { useResetMobile } from './useResetMobile';

// Answers every prompt with a refusal, so the hook never navigates and the number of calls is all
// there is to check.
jest.mock('@/popup/confirm', () => ({ confirm: jest.fn(() => Promise.resolve(false)) }));

test('an account without a number is asked for one after the prompt about pens, and whenever the app comes back', async () => {
  await openStorage();
  renderHook(useResetMobile, {
    wrapper: ({ children }) => (
      <Provider store={store}>
        <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
      </Provider>
    ),
  });
  // Runs one step and returns the prompts it caused: earlier calls are cleared first, and the
  // count is read after the effects have run.
  const prompts = async (step: () => void) => {
    jest.mocked(confirm).mockClear();
    await act(async () => {
      step();
      // The query cache tells of changes a little later.
      await delay(20);
    });
    return jest.mocked(confirm).mock.calls.length;
  };
  const signIn = (mobile: string) => () => {
    keepUser({ id: 'user', name: '王芳', mobile });
    setLoggedIn();
  };
  const settlePens = () => void store.dispatch(changeHasShowAddPenAlert(true));
  // The leading 9 marks a placeholder number, but the pen prompt isn't settled yet.
  expect(await prompts(signIn('90000000001'))).toBe(0);
  expect(await prompts(settlePens)).toBe(1);
  expect(await prompts(() => phone.appState.set({ name: 'background' }))).toBe(0);
  expect(await prompts(() => phone.appState.set({ name: 'active' }))).toBe(1);
  await prompts(logout);
  // Signing out resets the flag, so the next user starts with the pen prompt unsettled again.
  expect(store.getState().smart_pen.hasShowAddPenAlert).toBe(false);
  await prompts(signIn('13800000001'));
  // The same step that prompted before stays silent, since this number doesn't start with 9.
  expect(await prompts(settlePens)).toBe(0);
});
