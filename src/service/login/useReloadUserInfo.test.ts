/*
 * Checks that mounting useReloadUserInfo finishes the removal of files that a logout began. An app
 * closed midway is imitated by file calls that fail or hang; after these are restored, the mounted
 * hook stands for the next start.
 */
import { renderHook, waitFor } from '@testing-library/react';
import { files } from '@/platform/files/files';
import { getStrokesPath, writeStream } from '@/platform/logs/logs';
import { openStorage } from '@/platform/storage/storage';
import { logout } from '@/store/loginChanges';
import { useReloadUserInfo } from './useReloadUserInfo';

test('the next start ends what a logout had no time for', async () => {
  await openStorage();
  const page = `${files.folders.cache}/a/page.png`;
  const left = [page, getStrokesPath('network_log')];
  const saved = `${files.folders.downloads}/class.xlsx`;
  for (const path of [page, saved]) await files.write(path, 'former');
  await writeStream({ key: 'network_log', value: 'former' });

  // The app is closed in the midst of it.
  const deleting = jest.spyOn(files, 'delete').mockRejectedValue(new Error('closed'));
  // This promise never settles, so a logout waiting for it can't go on once the mocks are
  // restored.
  const listing = jest.spyOn(files, 'list').mockReturnValue(new Promise(() => undefined));
  logout();
  deleting.mockRestore();
  listing.mockRestore();
  expect(await Promise.all(left.map(files.exists))).toEqual([true, true]);

  renderHook(() => useReloadUserInfo());
  await waitFor(async () => expect(await Promise.all(left.map(files.exists))).toEqual([false, false]));
  // Downloads are outside what a logout clears.
  expect(await files.exists(saved)).toBe(true);
});
