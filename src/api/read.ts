import { usePageQuery, type PageQuery, type PageQueryOptions } from './usePageQuery';
import { usePostQuery, type PostQuery, type PostQueryOptions } from './usePostQuery';

/** One read of the server as data: fixed fields, and those that depend on the hook's arguments. */
type Row<Options, Args extends unknown[]> = Options | ((...args: Args) => Options);

const optionsOf = <Options, Args extends unknown[]>(row: Row<Options, Args>, args: Args) =>
  typeof row === 'function' ? (row as (...args: Args) => Options)(...args) : row;

export const read =
  <T, Args extends unknown[] = []>(row: Row<PostQueryOptions<T>, Args>) =>
  (...args: Args): PostQuery<T> =>
    // A row is a hook's only step, so it is called at every render alike.
    // eslint-disable-next-line react-hooks/rules-of-hooks
    usePostQuery(optionsOf(row, args));

export const readPages =
  <T, Args extends unknown[] = []>(row: Row<PageQueryOptions<T>, Args>) =>
  (...args: Args): PageQuery<T> =>
    // eslint-disable-next-line react-hooks/rules-of-hooks
    usePageQuery(optionsOf(row, args));
