import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import { testServer } from '@/api/core/testServer';
import { queryClient } from '@/store/queryClient';
import { store } from '@/store/store';
import { usePickingBasket } from './usePickingBasket';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));
jest.mock('@/popup/Toast');

test("ticks and the preview follow the school's list; only closing the screen empties the preview", async () => {
  const basket = [{ id: 'a' }];
  testServer({
    queryOwnQbtRedis: () => basket,
    addOwnQbtToRedis: () => basket.push({ id: 'b' }),
    deleteOwnQbtRedis: () => basket.shift(),
  });
  const previews: string[] = [];
  store.subscribe(() =>
    previews.push(
      store
        .getState()
        .previewTopic.topicList.map(({ id }) => id)
        .join(''),
    ),
  );
  const { result, unmount } = renderHook(() => usePickingBasket({ qbtRedisKeyType: 1, subjectId: '2' }), {
    wrapper: ({ children }) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>,
  });
  const ticked = (...ids: string[]) => waitFor(() => expect([...result.current.ids]).toEqual(ids));

  await ticked('a');
  act(() => result.current.toggle({ questionBankTopicId: 'b' }));
  await ticked('a', 'b');
  act(() => result.current.toggle({ questionBankTopicId: 'a' }));
  await ticked('b');
  unmount();
  expect(previews).toEqual(['a', 'ab', 'b', '']);
});
