/*
 * Checks when the sections follow the server and when they keep what the user did. The fake server
 * answers from the variable `name`, which changes between the steps, so their order matters: load,
 * edit, refetch, a failing card, a new card.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import { testServer } from '@/api/core/testServer';
import { queryClient } from '@/store/queryClient';
import { useCardSections } from './useCardSections';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));
jest.mock('@/popup/Toast');

test('neither a later reply nor a card that fails to load wipes the edits; another card does', async () => {
  let name: string | undefined = '一、甲';
  testServer({
    queryQuestionRegroupToJobCheck() {
      if (!name) throw new Error('unreachable');
      return { detailList: [{ name }] };
    },
  });
  // The hook compares the card object by identity, so each `rerender` with a new object counts as
  // another card.
  const { result, rerender } = renderHook((card) => useCardSections(card), {
    initialProps: { id: 'first' },
    wrapper: ({ children }) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>,
  });
  const shown = () => (result.current.isAwaited ? 'awaited' : result.current.sections.map((each) => each.name));
  expect(shown()).toBe('awaited');
  await waitFor(() => expect(shown()).toEqual(['一、甲']));

  act(() => result.current.edit((sections) => [...sections, { name: '二、乙', questionBankTopicDomains: [] }]));
  name = '一、丙';
  await act(() => result.current.query.refetch());
  // Waits until the new reply has arrived; without this the next line could pass before there was
  // anything to ignore.
  await waitFor(() => expect(result.current.query.data?.detailList).toEqual([{ name }]));
  expect(shown()).toEqual(['一、甲', '二、乙']);

  // Without a name the server throws, so the second card has to fall back on the sections of the
  // first.
  name = undefined;
  rerender({ id: 'second' });
  expect(shown()).toBe('awaited');
  await waitFor(() => expect(shown()).toEqual(['一、甲', '二、乙']));

  name = '一、丁';
  rerender({ id: 'third' });
  await waitFor(() => expect(shown()).toEqual(['一、丁']));
});
