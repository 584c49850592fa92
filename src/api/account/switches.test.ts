/*
 * Tests the switch between children with a replaced `request`, so that nothing reaches a network.
 * The first test checks the order in which requests go out, the second what the user is told once
 * another child, or none, is in use. Both set up the login state through the keep functions, as
 * the app does.
 */
import { useAddOwnQbtRedisToDbMutation, type AnswerSubmission } from '@/api/works/submitWork';
import { request } from '@/platform/net/http';
import { openStorage } from '@/platform/storage/storage';
import { Toast } from '@/popup/Toast';
import { keepOrgan, keepStudent, keepUser } from '@/store/loginChanges';
import { getLoginStatus } from '@/store/loginState';
import { setAuthorization } from '@/store/session';
import { leaveFormer, useSwitchAddStudentMutation } from './switches';
import { useUserCacheMutation } from './userCache';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

beforeAll(openStorage);

/**
 * A timer fires after the promise steps already waiting, so whatever can be sent by then has been
 * sent.
 */
const turn = () => new Promise((resolve) => setTimeout(resolve));

test('a switch to another child waits for what the user has sent for this one, and for nothing else', async () => {
  setAuthorization('token');
  keepUser({ id: 'parent', name: '陈静' });
  keepStudent('parent', { id: 'brother', name: '小明' });
  const sent: string[] = [];
  let arrive!: () => void;
  jest.mocked(request).mockImplementation(({ address }) => {
    sent.push(address.slice(address.lastIndexOf('/') + 1));
    // Each request stays open until it is answered by hand. `arrive` is overwritten each time and
    // so answers the latest request only.
    return new Promise((answer) => {
      arrive = () => answer({ status: 200, text: '{"status":0}', header: () => null });
    });
  });

  useUserCacheMutation.start({ userCacheKey: 'menu' });
  useAddOwnQbtRedisToDbMutation.start({ questionRegroupId: 'quiz' } as AnswerSubmission);
  useSwitchAddStudentMutation.start({ studentId: 'sister' });
  await turn();
  // The switch was started as well, but its request is held back while the submission is open.
  expect(sent).toEqual(['queryUserCache', 'addOwnQbtRedisToDb']);
  // Answers the submission. The read of the user cache stays open, which shows that the switch
  // doesn't wait for it.
  arrive();
  await turn();
  expect(sent).toContain('addUserUseStudent');
});

test.each([
  ['another child', { id: 'sister', name: '小红' }, [['已切换到小红']]],
  ['none, as the child was deleted', undefined, []],
])('a parent who goes on with %s is told of a child at most', (_, next, told) => {
  const success = jest.spyOn(Toast, 'success').mockImplementation();
  keepUser({ id: 'parent', name: '陈静' });
  keepOrgan('parent', { id: 'school', organId: 'school', organDomain: { id: 'school', name: '第二中学' } });
  keepStudent('parent', { id: 'brother', name: '小明' });
  // Taken before the child changes, since `leaveFormer` compares it with the state at the time of
  // its call. Without a child the school counts as in use: "school" differs from "brother", yet no
  // toast is due.
  const shown = getLoginStatus();
  keepStudent('parent', next);
  leaveFormer(shown);
  expect(success.mock.calls).toEqual(told);
  success.mockRestore();
});
