/*
 * Renders the hook with the HTTP module mocked to answer 200 with a body of HTML, not JSON, and
 * checks that status alone makes a host ready and remembered.
 */
import { renderHook, waitFor } from '@testing-library/react';
import { RANDOM_API_KEY } from '@/config/storageKeys';
import { openStorage, storage } from '@/platform/storage/storage';
import { useCheckUsefulApi } from './useCheckUsefulApi';

jest.mock('@/platform/net/http', () => ({ request: async () => ({ status: 200, text: '<p>ok</p>' }) }));

test('a host that answers 200 is alive, whatever its body', async () => {
  await openStorage();
  const hosts = ['//alive'];
  const { result } = renderHook(() => useCheckUsefulApi(hosts));
  await waitFor(() => expect(result.current).toBe(true));
  expect(storage.getString(RANDOM_API_KEY)).toBe('//alive');
});
