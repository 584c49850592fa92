import { useAddOwnQbtRedisToDbMutation, useAddOwnQbtToRedisMutation } from '@/api/works/submitWork';
import type { AnswerEntry } from '@/domain/student/submission';
import { openStorage } from '@/platform/storage/storage';
import { Toast } from '@/popup/Toast';
import { keepStudent, keepUser } from '@/store/loginState';
import { handIn } from './handIn';

test("a change of child between the steps hands nothing in as the other's", async () => {
  await openStorage();
  keepUser({ id: 'parent', name: '陈静' });
  keepStudent('parent', { id: 'brother', name: '小明' });
  jest
    .spyOn(useAddOwnQbtToRedisMutation, 'send')
    .mockImplementation(async () => keepStudent('parent', { id: 'sister', name: '小红' }));
  const secondStep = jest.spyOn(useAddOwnQbtRedisToDbMutation, 'send').mockResolvedValue(undefined);
  const told = jest.spyOn(Toast, 'error').mockImplementation(() => undefined);

  await handIn({ questionRegroupId: 'quiz', qbtRedisDomains: [{ selectAnswer: 'B' } as AnswerEntry] }, []);
  expect(secondStep).not.toHaveBeenCalled();
  expect(told).toHaveBeenCalledWith('已切换学生，作业未提交');
});
