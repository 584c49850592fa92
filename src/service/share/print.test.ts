/*
 * Checks that printing stays silent when it succeeds and shows an error when it fails.
 */
import { printPdf } from '@/platform/share/print';
import { Toast } from '@/popup/Toast';
import { printDocument } from './print';

jest.mock('@/platform/share/print', () => ({ printPdf: jest.fn() }));

test('a document that can’t be printed is told of', async () => {
  const told = jest.spyOn(Toast, 'error').mockImplementation();
  // The first call succeeds and the second fails, so one address covers both cases.
  jest.mocked(printPdf).mockResolvedValueOnce().mockRejectedValueOnce(new Error('Status 404'));
  await printDocument('https://school/paper.pdf');
  expect(told).not.toHaveBeenCalled();
  await printDocument('https://school/paper.pdf');
  expect(told).toHaveBeenCalledWith('处理异常');
});
