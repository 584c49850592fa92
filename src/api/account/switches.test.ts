import { useAddOwnQbtRedisToDbMutation, type AnswerSubmission } from '@/api/works/submitWork';
import { request } from '@/platform/net/http';
import { openStorage } from '@/platform/storage/storage';
import { keepStudent, keepUser } from '@/store/loginChanges';
import { setAuthorization } from '@/store/session';
import { useSwitchAddStudentMutation } from './switches';
import { useUserCacheMutation } from './userCache';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

const turn = () => new Promise((resolve) => setTimeout(resolve));

test('a switch to another child waits for what the user has sent for this one, and for nothing else', async () => {
  await openStorage();
  setAuthorization('token');
  keepUser({ id: 'parent', name: '陈静' });
  keepStudent('parent', { id: 'brother', name: '小明' });
  const sent: string[] = [];
  let arrive!: () => void;
  jest.mocked(request).mockImplementation(({ address }) => {
    sent.push(address.slice(address.lastIndexOf('/') + 1));
    return new Promise((answer) => {
      arrive = () => answer({ status: 200, text: '{"status":0}', header: () => null });
    });
  });

  useUserCacheMutation.start({ userCacheKey: 'menu' });
  useAddOwnQbtRedisToDbMutation.start({ questionRegroupId: 'quiz' } as AnswerSubmission);
  useSwitchAddStudentMutation.start({ studentId: 'sister' });
  await turn();
  expect(sent).toEqual(['queryUserCache', 'addOwnQbtRedisToDb']);
  arrive();
  await turn();
  expect(sent).toContain('addUserUseStudent');
});
