import { act, render, screen } from '@testing-library/react';
import { sentTeachers } from '@/api/classes/teachers';
import { testServer } from '@/api/core/testServer';
import { draftOf } from '@/domain/classes/staff';
import { PopupHost } from '@/popup/host/PopupHost';
import { registerProviderComponent } from '@/store/Providers';
import { updateTeacher } from './UpdateTeacher';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

test.each([
  ['the last edit has left him, though the list could not be read since', -1000, '王芳'],
  ['the list has him, once that was read again', 30_000, '王芬'],
])('a teacher is edited as %s', async (_, readAfter, name) => {
  testServer({});
  jest.useFakeTimers();
  const teacher = { id: 't', userId: 'u', status: 0, userDomain: { id: 'u', name: '王芬' } };
  const savedAt = Date.now();
  sentTeachers.add({ id: 't', draft: { ...draftOf(teacher), name: '王芳' } });
  await jest.advanceTimersByTimeAsync(60_000);
  render(registerProviderComponent(PopupHost));
  await act(async () => {
    updateTeacher({ teacher, readAt: savedAt + readAfter });
    await jest.advanceTimersByTimeAsync(1000);
  });
  expect(screen.getByDisplayValue(name)).toBeTruthy();
  jest.useRealTimers();
});
