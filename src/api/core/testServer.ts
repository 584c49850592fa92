import type { LoginUser } from '@/domain/account/user';
import { request } from '@/platform/net/http';
import { openStorage } from '@/platform/storage/storage';
import { keepOrgan, keepUser, setLoggedIn } from '@/store/loginChanges';
import { queryClient } from '@/store/queryClient';

type Body = Record<string, unknown>;

beforeAll(openStorage);

/**
 * For tests that mock `request`: signs a teacher in at a server that answers by the last segment of the path. An answer
 * that throws is a refusal. Gives the bodies that were posted to such a path.
 */
export function testServer(answers: Record<string, (body: Body) => unknown>, user: Partial<LoginUser> = {}) {
  const posted: Record<string, Body[]> = {};
  jest.mocked(request).mockImplementation(async ({ address, body }) => {
    const name = address.slice(address.lastIndexOf('/') + 1);
    const given = JSON.parse(body as string) as Body;
    (posted[name] ??= []).push(given);
    const reply = await Promise.resolve(given)
      .then(answers[name] ?? (() => null))
      .then(
        (data) => ({ status: 0, data }),
        ({ message }: Error) => ({ status: 1, errMsg: message }),
      );
    return { status: 200, text: JSON.stringify(reply), header: () => null };
  });
  queryClient.clear();
  keepUser({ id: 'teacher', name: '王芳', ...user });
  keepOrgan('teacher', { id: 'school', organId: 'school', organDomain: { id: 'school', name: '第一中学' } });
  setLoggedIn();
  return (name: string) => posted[name] ?? [];
}
