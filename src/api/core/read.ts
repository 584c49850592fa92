import { usePageQuery, type PageQuery, type PageQueryOptions } from './usePageQuery';
import { usePostQuery, type PostQuery, type PostQueryOptions } from './usePostQuery';

/** One read of the server as data: fixed fields, and those that depend on the hook's arguments. */
type Row<Options, Args extends unknown[]> = Options | ((...args: Args) => Options);

const optionsOf = <Options, Args extends unknown[]>(row: Row<Options, Args>, args: Args) =>
  typeof row === 'function' ? (row as (...args: Args) => Options)(...args) : row;

/** A read whose reply is a list must say so, for the reply to be checked. */
type ReadOptions<T> = PostQueryOptions<T> & ([T] extends [unknown[]] ? { isList: boolean } : unknown);

export const read =
  <T, Args extends unknown[] = []>(row: Row<ReadOptions<T>, Args>) =>
  (...args: Args): PostQuery<T> =>
    usePostQuery(optionsOf(row, args));

/** The same for a screen that only needs the reply; undefined until there is one. */
export const readData = <T, Args extends unknown[] = []>(row: Row<ReadOptions<T>, Args>) => {
  const useRead = read<T, Args>(row);
  return (...args: Args) => useRead(...args).data ?? undefined;
};

/** One and the same for as long as there is nothing, so that effects on a list stay calm. */
const nothing: never[] = [];

const readOfList = <T, Args extends unknown[]>(row: Row<PostQueryOptions<T[]>, Args>) =>
  read<T[], Args>((...args) => ({ ...optionsOf(row, args), isList: true }));

/** The same for a list; empty until it has come. */
export const readList = <T, Args extends unknown[] = []>(row: Row<PostQueryOptions<T[]>, Args>) => {
  const useRead = readOfList(row);
  return (...args: Args): T[] => useRead(...args).data ?? nothing;
};

/** The same for a list that a screen shows: its rows as `list`, and how the read stands, for `ListState`. */
export const readRows = <T, Args extends unknown[] = []>(row: Row<PostQueryOptions<T[]>, Args>) => {
  const useRead = readOfList(row);
  return (...args: Args) => {
    const query = useRead(...args);
    return { ...query, list: query.data ?? nothing };
  };
};

export const readPages =
  <T, Args extends unknown[] = []>(row: Row<PageQueryOptions<T>, Args>) =>
  (...args: Args): PageQuery<T> =>
    usePageQuery(optionsOf(row, args));
