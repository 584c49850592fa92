import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import { testServer } from '@/api/core/testServer';
import { useDeleteOwnAllQbtRedisMutation } from '@/api/papers/basket';
import { useAddOwnQbtRedisToDbMutation } from '@/api/papers/madePapers';
import { useAddOwnQbtRedisToDbMutationV2 } from '@/api/papers/wrongPapers';
import { queryClient } from '@/store/queryClient';
import { store } from '@/store/store';
import { usePickingBasket } from './usePickingBasket';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));
jest.mock('@/popup/Toast');

const scope = { qbtRedisKeyType: 1, subjectId: '2' };
const paper = { ...scope, outFuseSet: '111110' };
const openBasket = () =>
  renderHook(() => usePickingBasket(scope), {
    wrapper: ({ children }) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>,
  });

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
  const { result, unmount } = openBasket();
  const ticked = (...ids: string[]) => waitFor(() => expect([...result.current.ids]).toEqual(ids));

  await ticked('a');
  act(() => result.current.toggle({ questionBankTopicId: 'b' }));
  await ticked('a', 'b');
  act(() => result.current.toggle({ questionBankTopicId: 'a' }));
  await ticked('b');
  unmount();
  expect(previews).toEqual(['a', 'ab', 'b', '']);
});

test.each([
  ["a teacher's paper", () => useAddOwnQbtRedisToDbMutation.send(paper)],
  ["a child's paper", () => useAddOwnQbtRedisToDbMutationV2.send({ ...paper, qbtRedisDomains: [], topicIds: [] })],
  ['clearing', () => useDeleteOwnAllQbtRedisMutation.send(scope)],
])('nothing stays ticked when %s has emptied the basket, though the reply was lost', async (_, empty) => {
  let basket = [{ id: 'a' }];
  function loseReply() {
    basket = [];
    throw new Error('请检查网络后重试');
  }
  testServer({ queryOwnQbtRedis: () => basket, addOwnQbtRedisToDb: loseReply, deleteOwnAllQbtRedis: loseReply });
  const { result } = openBasket();
  await waitFor(() => expect(result.current.ids.size).toBe(1));
  await act(() => expect(empty()).rejects.toBeDefined());
  await waitFor(() => expect(result.current.ids.size).toBe(0));
});

test.each([
  ['a teacher', () => useAddOwnQbtRedisToDbMutation.send(paper)],
  ['a child', () => useAddOwnQbtRedisToDbMutationV2.send({ ...paper, topicIds: ['topic'] })],
])('what %s has picked goes into one paper, as it stands, also at a school that keeps it', async (_, make) => {
  let basket = [{ id: 'a' }];
  const posted = testServer({
    queryOwnQbtRedis: () => basket,
    addOwnQbtRedisToDb: () => ({ qbrId: 'paper' }),
    deleteOwnAllQbtRedis: () => void (basket = []),
  });
  const { result } = openBasket();
  await waitFor(() => expect(result.current.ids.size).toBe(1));
  await act(make);
  await waitFor(() => expect(result.current.ids.size).toBe(0));
  expect(posted('deleteOwnAllQbtRedis')).toEqual([scope]);
  expect(posted('addOwnQbtToRedis')).toEqual([]);
});
