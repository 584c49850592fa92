import { usecleanStrokeFileMutationV3 } from '@/api/pens/writtenPages';
import { clearPointData } from '@/pen/penService';
import { Toast } from '@/popup/Toast';
import { askToClearPages } from './askToClearPages';

jest.mock('@/popup/confirm', () => ({ confirm: () => Promise.resolve(true) }));
jest.mock('@/pen/penService', () => ({ clearPointData: jest.fn(() => Promise.reject(new Error('disk'))) }));

test('the user is told of a page that the school has cleared and this device has not', async () => {
  const error = jest.spyOn(Toast, 'error').mockReturnValue(undefined);
  const request = jest.spyOn(usecleanStrokeFileMutationV3, 'send').mockResolvedValue(null);
  const page = { pageId: 1203, paperTypeInt: 5, paperType: 'Paper_A4P' };
  await askToClearPages({ writers: [{ id: 'child', name: '陈晨' }], pages: [page], isHistory: true });
  expect(request).toHaveBeenCalledWith(expect.objectContaining({ isHistory: true }));
  expect(clearPointData).toHaveBeenCalledWith({ userId: 'child', pageId: 1203, pageTypeInt: 5, pageType: 'Paper_A4P' });
  expect(error).toHaveBeenCalled();
});
