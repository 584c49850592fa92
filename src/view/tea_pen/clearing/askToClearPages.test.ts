/*
 * Runs askToClearPages with a user who always agrees, and checks what the school is sent, what
 * this device clears and which toast has the last word. The pen service and the network are
 * mocked, so the steps between them run as they are.
 */
import { usecleanStrokeFileMutationV3 } from '@/api/pens/writtenPages';
import { delay } from '@/domain/time/time';
import { clearPointData } from '@/pen/penService';
import { request } from '@/platform/net/http';
import { Toast } from '@/popup/Toast';
import { askToClearPages } from './askToClearPages';

jest.mock('@/popup/confirm', () => ({ confirm: () => Promise.resolve(true) }));
jest.mock('@/pen/penService', () => ({ clearPointData: jest.fn() }));
jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

const clearing = (pageId: number) => ({
  writers: [{ id: 'child', name: '陈晨' }],
  pages: [{ pageId, paperTypeInt: 5, paperType: 'Paper_A4P' }],
  isHistory: true,
});

test('of several requests one that is refused has the last word', async () => {
  const success = jest.spyOn(Toast, 'success');
  const error = jest.spyOn(Toast, 'error');
  // A refusal also comes with HTTP status 200; it is the status in the body that tells: 1 refused,
  // 0 done.
  const reply = (text: string) => ({ status: 200, text, header: () => null });
  // The second request succeeds 50 ms after the first is refused, so a success toast of its own
  // would come last and hide the refusal.
  jest
    .mocked(request)
    .mockResolvedValueOnce(reply('{"status":1,"errMsg":"服务繁忙"}'))
    .mockImplementationOnce(() => delay(50).then(() => reply('{"status":0}')));
  await askToClearPages([clearing(1203), clearing(1204)]);
  // Only the page that the school has cleared is cleared on this device.
  expect(clearPointData).toHaveBeenCalledTimes(1);
  expect(error.mock.lastCall?.[0]).toBe('服务繁忙');
  expect(success).not.toHaveBeenCalled();
});

test('the user is told of a page that the school has cleared and this device has not', async () => {
  jest.mocked(clearPointData).mockRejectedValue(new Error('disk'));
  const error = jest.spyOn(Toast, 'error').mockReturnValue(undefined);
  const send = jest.spyOn(usecleanStrokeFileMutationV3, 'send').mockResolvedValue(null);
  await askToClearPages(clearing(1203));
  expect(send).toHaveBeenCalledWith(expect.objectContaining({ isHistory: true }));
  expect(clearPointData).toHaveBeenCalledWith({ userId: 'child', pageId: 1203, pageTypeInt: 5, pageType: 'Paper_A4P' });
  expect(error).toHaveBeenCalled();
});
