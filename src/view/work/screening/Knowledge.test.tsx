/*
 * Checks that a failed read of the school's grades or subjects can be repeated from the section
 * itself. The login state has a school but no lists of its own, which makes `Knowledge` fall back
 * on the school's.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { testServer } from '@/api/core/testServer';
import { registerProviderComponent } from '@/store/Providers';
import { Knowledge } from './Knowledge';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

test.each([
  ['queryOrganGrades', '九年级'],
  ['queryOrganSubjects', '数学'],
])('a teacher without lists of their own can repeat a failed %s', async (lookup, name) => {
  // Only the first call rejects; the retry gets the resolved default set below.
  const answer = jest.fn().mockRejectedValueOnce(new Error('系统繁忙'));
  const organDomain = { id: 'school', name: '第一中学' };
  testServer({ [lookup]: answer.mockResolvedValue([{ id: '1', name }]) }, { organDomain });
  render(registerProviderComponent(Knowledge));
  fireEvent.click(await screen.findByText('加载失败，点击重试'));
  await screen.findByText(name);
});
