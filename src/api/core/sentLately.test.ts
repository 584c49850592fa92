/*
 * Checks that adding a sent name changes the cached answer that lacks it at once, through the
 * `withSent` in the query's meta.
 */
import { queryClient } from '@/store/queryClient';
import { sentLately, type WithSent } from './sentLately';

test('what was sent is put into the known answers that lack it, and no others are touched', async () => {
  const names = sentLately<{ id: string; name: string }>(({ id }) => id);
  type Row = { id: string; name: string };
  const withSent: WithSent<Row[]> = (rows, askedAt) =>
    rows.map((row) => ({ ...row, ...names.missingAt(askedAt).find(({ id }) => id === row.id) }));
  for (const id of ['a', 'b'])
    await queryClient.fetchQuery({ queryKey: [id], queryFn: () => [{ id, name: 'old' }], meta: { withSent } });
  const before = queryClient.getQueryState(['b']);
  names.add({ id: 'a', name: 'new' });
  expect(queryClient.getQueryData(['a'])).toMatchObject([{ id: 'a', name: 'new' }]);
  // The very same state object, not just an equal one, shows that nothing was set on this query.
  expect(queryClient.getQueryState(['b'])).toBe(before);
});
