import { useSwitchAddStudentMutation } from '@/api/account/switches';
import { useAddOwnQbtRedisToDbMutation, useAddOwnQbtToRedisMutation } from '@/api/works/submitWork';
import type { AnswerEntry } from '@/domain/student/submission';
import { request } from '@/platform/net/http';
import { openStorage } from '@/platform/storage/storage';
import { Toast } from '@/popup/Toast';
import { keepStudent, keepUser } from '@/store/loginChanges';
import { OutdatedAnswer, setAuthorization } from '@/store/session';
import { handIn } from './handIn';

jest.mock('@/platform/net/http');

const becomeSister = () => keepStudent('parent', { id: 'sister', name: '小红' });

test.each([
  ['a change of child', becomeSister],
  ['one under way', () => useSwitchAddStudentMutation.start({ studentId: 'sister' })],
])("%s between the steps hands nothing in as the other's", async (_, change) => {
  await openStorage();
  setAuthorization('token');
  keepUser({ id: 'parent', name: '陈静' });
  keepStudent('parent', { id: 'brother', name: '小明' });
  jest.mocked(request).mockReturnValue(new Promise(() => undefined));
  jest.spyOn(useAddOwnQbtToRedisMutation, 'send').mockImplementation(async () => change());
  const secondStep = jest.spyOn(useAddOwnQbtRedisToDbMutation, 'send').mockResolvedValue(undefined);
  const told = jest.spyOn(Toast, 'error').mockImplementation(() => undefined);

  const sent = handIn({ questionRegroupId: 'quiz', qbtRedisDomains: [{ selectAnswer: 'B' } as AnswerEntry] }, []);
  await expect(sent).rejects.toThrow(OutdatedAnswer);
  expect(secondStep).not.toHaveBeenCalled();
  expect(told).toHaveBeenCalledWith('已切换学生，作业未提交');
});
