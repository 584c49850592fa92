/*
 * Runs the picking hook against a scripted server whose handlers read and change a `basket` array
 * local to the test, then checks which ids the hook shows as ticked. Changes go out either through
 * the hook's own `toggle` or through a mutation sent from outside it, and reach the ticks by way
 * of the query cache that both share. Tests wait for the first list before they act, since the
 * later checks mean something only once a tick was there.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import { testServer } from '@/api/core/testServer';
import { useDeleteOwnAllQbtRedisMutation } from '@/api/papers/basket';
import { useAddOwnQbtRedisToDbMutation } from '@/api/papers/madePapers';
import { useAddOwnQbtRedisToDbMutationV2 } from '@/api/papers/wrongPapers';
import { Toast } from '@/popup/Toast';
import { queryClient } from '@/store/queryClient';
import { store } from '@/store/store';
import { usePickingBasket } from './usePickingBasket';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));
jest.mock('@/popup/Toast');

const scope = { qbtRedisKeyType: 1, subjectId: '2' };
const paper = { ...scope, outFuseSet: '111110' };
/**
 * The wrapper uses the app's own `queryClient`, not a fresh one: mutations sent outside the hook
 * must touch the same cache that the hook reads.
 */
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
  // The listener runs after each dispatch, so this collects every state in turn. An empty preview
  // between two lists would add an extra '' and fail the exact comparison at the end.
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
  // 'a' is ticked by now, so the same call removes it; `shift` drops the first entry, which is
  // 'a'.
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
  // The basket is emptied before the throw: the work was done and only the answer is missing. The
  // ticks can reach 0 only if a failed mutation also leads to a new read.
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

const papers = [
  ['a teacher', () => useAddOwnQbtRedisToDbMutation.send(paper)],
  ['a child', () => useAddOwnQbtRedisToDbMutationV2.send({ ...paper, topicIds: ['topic'] })],
] as const;

test.each(papers)('what %s has picked goes into one paper, also at a school that keeps it', async (_, make) => {
  let basket = [{ id: 'a' }];
  const posted = testServer({
    queryOwnQbtRedis: () => basket,
    addOwnQbtRedisToDb() {
      // Ticked meanwhile.
      basket = [...basket, { id: 'b' }];
      // A `qbrId` in the reply is what counts as a paper made; the empty reply in the last test
      // makes the same call reject.
      return { qbrId: 'paper' };
    },
    // Takes off the first entry alone, so ['a', 'b'] becomes ['b']. Clearing everything instead
    // would lose 'b', which was ticked while the paper was being made.
    deleteOwnQbtRedis: () => void (basket = basket.slice(1)),
    deleteOwnAllQbtRedis: () => void (basket = []),
  });
  const { result } = openBasket();
  await waitFor(() => expect(result.current.ids.size).toBe(1));
  await act(make);
  await waitFor(() => expect([...result.current.ids]).toEqual(['b']));
  expect(posted('deleteOwnQbtRedis')).toEqual([{ ...scope, qbtRedisDomains: [{ questionBankTopicId: 'a' }] }]);
  // 'b' has to stay because it was never removed, not because it was added again afterwards.
  expect(posted('addOwnQbtToRedis')).toEqual([]);
});

test.each(papers)('what %s has picked stays when the school has made no paper of it', async (_, make) => {
  const posted = testServer({ queryOwnQbtRedis: () => [{ id: 'a' }], addOwnQbtRedisToDb: () => ({}) });
  const { result } = openBasket();
  await waitFor(() => expect(result.current.ids.size).toBe(1));
  await act(() => expect(make()).rejects.toBeDefined());
  expect(Toast.error).toHaveBeenLastCalledWith('出卷失败', undefined);
  // Neither way of removing may be used: without a paper the picked questions are still needed.
  expect([...posted('deleteOwnQbtRedis'), ...posted('deleteOwnAllQbtRedis')]).toEqual([]);
});
