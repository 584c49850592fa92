/*
 * Checks that a hand-in stops when another child is chosen, or is being chosen, while it is under
 * way. The requests are replaced by stubs that note their order, and one of them sets off the
 * change, so that it falls between two steps. What counts is which requests still went out, how
 * `handIn` rejects and what the user was told.
 */
import { useSwitchAddStudentMutation } from '@/api/account/switches';
import { uploadService } from '@/api/core/uploadService';
import { useAddOwnQbtRedisToDbMutation, useAddOwnQbtToRedisMutation } from '@/api/works/submitWork';
import { emptyDraft } from '@/domain/student/handInDraft';
import type { AnswerEntry } from '@/domain/student/submission';
import { anywhere } from '@/nav/origin';
import { fact } from '@/platform/fact';
import { request } from '@/platform/net/http';
import { openStorage } from '@/platform/storage/storage';
import { Toast } from '@/popup/Toast';
import { beginSession, keepStudent, keepUser } from '@/store/loginChanges';
import { OutdatedAnswer } from '@/store/session';
import { handIn } from './handIn';

jest.mock('@/platform/net/http');

const becomeSister = () => keepStudent('parent', { id: 'sister', name: '小红' });
/**
 * The request behind it never answers, so the switch stays begun and the brother is still the
 * current child.
 */
const beginSwitch = () => useSwitchAddStudentMutation.start({ studentId: 'sister' });
/**
 * Two pages, so that there is a second one to stop after the first.
 */
const photos = ['1', '2'].map((path) => ({ path, mime: 'image/jpeg', name: path, size: 1 }));

// The second entry names the request after which the third is called.
test.each([
  ['a change of child after the answers', 'answers', becomeSister],
  ['one that has begun by then', 'answers', beginSwitch],
  ['one that has begun after the first page', 'page', beginSwitch],
])("%s hands nothing in as the other's", async (_, step, change) => {
  await openStorage();
  beginSession('token');
  keepUser({ id: 'parent', name: '陈静' });
  keepStudent('parent', { id: 'brother', name: '小明' });
  // Left unsettled, or the switch would end and the cases of one merely begun would test something
  // else.
  jest.mocked(request).mockReturnValue(new Promise(() => undefined));
  const sent: string[] = [];
  // Notes the request before the change, so the one that sets it off is counted as sent.
  const send = async (what: string) => {
    sent.push(what);
    if (what === step) change();
  };
  jest.spyOn(uploadService, 'uploadImages').mockImplementation(() => send('page').then(() => ['address']));
  jest.spyOn(useAddOwnQbtToRedisMutation, 'send').mockImplementation(() => send('answers'));
  jest.spyOn(useAddOwnQbtRedisToDbMutation, 'send').mockImplementation(() => send('all'));
  const told = jest.spyOn(Toast, 'error').mockImplementation(() => undefined);

  // One entry is needed: with none, `handIn` skips the step named 'answers'.
  const answers = { questionRegroupId: 'quiz', qbtRedisDomains: [{ selectAnswer: 'B' } as AnswerEntry] };
  await expect(handIn(fact({ ...emptyDraft, photos }), answers, anywhere)).rejects.toThrow(OutdatedAnswer);
  // A change at the first page stops the second. One at the answers comes after both pages, and
  // 'all' is missing in each case.
  expect(sent).toEqual(step === 'page' ? ['page'] : ['page', 'page', 'answers']);
  expect(told).toHaveBeenCalledWith('已切换学生，作业未提交');
});
