/*
 * Checks two ways in which a download can end without a file to open: it is rejected, or the
 * session is raised while it runs. Both cases go through `openRecordFile` with a mocked download
 * and compare the error toasts; neither may reach `openFile`.
 */
import type { OcSf } from '@/domain/research/openCourse';
import { files } from '@/platform/files/files';
import { Toast } from '@/popup/Toast';
import { FileHelpers } from '@/service/files/localFiles';
import { raiseSession } from '@/store/session';
import { openRecordFile } from './openRecordFile';

jest.mock('@/popup/Toast');

test.each([
  ['fails is told as that', () => Promise.reject(new Error('No network')), [['下载失败,请重试']]],
  ['outlasts its login opens nothing', async () => void raiseSession(), []],
])('a download that %s', async (_, download, told) => {
  // Both cases share the mocked `Toast`; without this the error of the first would be counted in
  // the second, which expects none.
  jest.clearAllMocks();
  jest.mocked(Toast.loading).mockReturnValue(() => undefined);
  jest.spyOn(files, 'exists').mockResolvedValue(false);
  jest.spyOn(files, 'download').mockImplementation(download);
  const open = jest.spyOn(FileHelpers, 'openFile');
  await openRecordFile({ id: 'file', relaUrl: 'https://school/plan.pdf' } as OcSf);
  expect(jest.mocked(Toast.error).mock.calls).toEqual(told);
  expect(open).not.toHaveBeenCalled();
});
