/*
 * Drives a failed capture through `createPdf` twice: with an empty ref no toast may appear, with a
 * filled one the error toast must.
 */
import type { View } from 'react-native';
import { captureView } from '@/platform/media/viewShot';
import { Toast } from '@/popup/Toast';
import { createPdf } from './createPdf';

jest.mock('@/platform/media/viewShot', () => ({ captureView: jest.fn() }));

test('a page that can’t be captured is told of, to whoever still waits for it', async () => {
  const told = jest.spyOn(Toast, 'error').mockImplementation();
  jest.mocked(captureView).mockRejectedValue(new Error('Out of memory'));
  // The empty ref goes first, as the spy keeps its calls from one check to the next.
  await createPdf({ current: null });
  expect(told).not.toHaveBeenCalled();
  await createPdf({ current: {} as View });
  expect(told).toHaveBeenCalledWith('生成pdf失败');
});
