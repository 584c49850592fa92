/*
 * Checks which path reaches the messaging app, and that a logout or a failed copy hands nothing
 * over unnoticed. The platform's share module is a mock whose recorded calls show what would have
 * left the app.
 */
import { files } from '@/platform/files/files';
import { shareManager } from '@/platform/share/share';
import { Toast } from '@/popup/Toast';
import { raiseSession } from '@/store/session';
import { shareLocalFile, shareRemoteFile, shareSystemLocalFile } from './handOver';

jest.mock('@/platform/share/share', () => ({ shareManager: { shareLocalFile: jest.fn() } }));

// A file that was copied onto itself would be lost.
test.each([
  ['/documents/笔迹.pdf', 1],
  ['/cache/笔迹.pdf', 0],
  [`file:///cache/${encodeURIComponent('笔迹.pdf')}`, 0],
])('%s reaches the other app after %i copies', async (path, copies) => {
  // The share waits three seconds after the copy; fake timers let them pass at once.
  jest.useFakeTimers();
  // The spy outlives a row of the table, so its count must start again.
  const copy = jest.spyOn(files, 'copy').mockReset().mockResolvedValue();
  void shareLocalFile(path, { packageId: 'app' });
  await jest.runAllTimersAsync();
  expect(copy).toHaveBeenCalledTimes(copies);
  expect(shareManager.shareLocalFile).toHaveBeenLastCalledWith('/cache/笔迹.pdf', 'app', '');
});

test('a document that arrives after its login has ended is handed to nobody', async () => {
  // Drops the calls of the rows above, which would fail the check below.
  jest.mocked(shareManager.shareLocalFile).mockClear();
  await shareRemoteFile('错题', 'https://school/paper.pdf', { packageId: 'app' }, async () => {
    // The login ends while the download is still running.
    raiseSession();
    return '/cache/错题.pdf';
  });
  expect(shareManager.shareLocalFile).not.toHaveBeenCalled();
});

// A package of class copies is large, and the phone may be full.
test('the user hears of a file that could not be copied for other apps', async () => {
  jest.spyOn(files, 'copy').mockRejectedValue(new Error('ENOSPC'));
  const tell = jest.spyOn(Toast, 'error');
  await shareSystemLocalFile('/downloads/35班.zip');
  expect(tell).toHaveBeenCalledWith('处理异常');
});
