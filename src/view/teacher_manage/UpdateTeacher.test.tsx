/*
 * Checks which source the edit sheet starts from after a teacher was just saved: the draft that
 * was sent, or what the server's reads say. The clock is faked, because the choice depends on the
 * time between the save, the list's read and the opening.
 */
import { act, render, screen } from '@testing-library/react';
import { sentTeachers } from '@/api/classes/teachers';
import { testServer } from '@/api/core/testServer';
import { draftOf } from '@/domain/classes/staff';
import { PopupHost } from '@/popup/host/PopupHost';
import { registerProviderComponent } from '@/store/Providers';
import { updateTeacher } from './UpdateTeacher';

// Only request is replaced; the rest of the module stays real.
jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

const teacher = { id: 't', userId: 'u', status: 0, userDomain: { id: 'u', name: '王芬' } };

async function edit(readAt: number) {
  render(registerProviderComponent(PopupHost));
  await act(async () => {
    updateTeacher({ teacher, readAt });
    await jest.advanceTimersByTimeAsync(1000);
  });
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// A minute has passed in both cases, so readAt alone decides: a list read 1 second before the save
// gives way to the sent name, one read 30 seconds after it is believed.
test.each([
  ['the last edit has left him, though the list could not be read since', -1000, '王芳'],
  ['the list has him, once that was read again', 30_000, '王芬'],
])('a teacher is edited as %s', async (_, readAfter, name) => {
  testServer({});
  const savedAt = Date.now();
  sentTeachers.add({ id: 't', draft: { ...draftOf(teacher), name: '王芳' } });
  await jest.advanceTimersByTimeAsync(60_000);
  await edit(savedAt + readAfter);
  expect(screen.getByDisplayValue(name)).toBeTruthy();
});

// Here readAt stays at 500 ms after the save and the opening time varies, since the roles are
// judged by the present and not by the list.
test.each([
  ['the last edit has left him, as long as the school may not know of it', 1000, ['教师', '管理员']],
  ['the school has him now, whatever the list was like', 60_000, ['教师']],
])('a teacher is edited in the roles in which %s', async (_, later, held) => {
  testServer({
    queryOrganOwnOrganRoles: () => ['教师', '管理员'].map((name) => ({ id: name, name })),
    queryUserOwnUseOrganRoles: () => [{ organRoleId: '教师' }],
  });
  const savedAt = Date.now();
  sentTeachers.add({ id: 't', draft: { ...draftOf(teacher), roleIds: ['教师', '管理员'] } });
  await jest.advanceTimersByTimeAsync(later);
  await edit(savedAt + 500);
  const checked = screen.getAllByRole('checkbox', { checked: true });
  expect(checked.map(({ textContent }) => textContent)).toEqual(held);
});
