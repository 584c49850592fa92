/*
 * Checks that useReview stays unready and posts no update when the manager's own set fails to
 * load.
 */
import { render, waitFor } from '@testing-library/react';
import { testServer } from '@/api/core/testServer';
import type { OpenCourse } from '@/domain/research/openCourse';
import { Toast } from '@/popup/Toast';
import { registerProviderComponent } from '@/store/Providers';
import { useReview } from './useReview';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));
jest.mock('@/popup/Toast');

test("a district's manager whose own set could not be read writes nothing as the school's", async () => {
  const posted = testServer({ queryOwnKbSetBTV2: () => Promise.reject(new Error('服务繁忙')) });
  let isReady: boolean | undefined;
  // The component draws nothing and only copies isReady out of the hook, so the variable holds the
  // value of the latest render.
  render(registerProviderComponent(() => void ({ isReady } = useReview({ id: 'record' } as OpenCourse))));
  // The error is awaited first, so that the failure has already arrived when the absence of writes
  // is checked. Checked at once, the test could pass merely because nothing had happened yet.
  await waitFor(() => expect(Toast.error).toHaveBeenCalledWith('服务繁忙', undefined));
  expect(isReady).toBe(false);
  expect(posted('updateOpenCourseV3')).toEqual([]);
});
