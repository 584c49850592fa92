import { useInfiniteQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { isRepeat } from '@/store/queryClient';
import { postPageAPI } from './client';
import { listOf } from './listOf';
import { useReadOptions, type ReadOptions } from './readOptions';

const pageSize = 10;

export interface PageResult<Row> {
  pageParam: number;
  pageSize: number;
  list: Row[];
  hasNext: boolean;
  total: number;
}

export interface PageQueryOptions<Row> extends ReadOptions {
  /** The page's rows in the reply's data; absent: the data itself. */
  getList?: (data: never) => Row[];
}

async function readPage<Row>({ path, params, getList }: PageQueryOptions<Row>, pageNumber: number) {
  const { data, total } = await postPageAPI(path, { pageNumber, pageSize, ...params });
  const sent: unknown = getList && data ? getList(data as never) : data;
  const list = listOf<Row>(sent);
  // The entries that are left out count, too.
  const hasNext = Array.isArray(sent) && sent.length === pageSize;
  return { pageParam: pageNumber, pageSize, list, hasNext, total };
}

/** A record that came in above since the first page was read has pushed others to the next page, where they come again. */
function rowsOf<Row>(pages: PageResult<Row>[]): Row[] {
  const seen = new Set<unknown>();
  return pages
    .flatMap(({ list }) => list)
    .filter((row) => {
      const id = (row as { id?: unknown }).id ?? row;
      return !seen.has(id) && seen.add(id);
    });
}

export function usePageQuery<Row>(options: PageQueryOptions<Row>) {
  const readOptions = useReadOptions({ ...options, paged: true });
  const query = useInfiniteQuery({
    ...readOptions,
    // One that has looked at its signal asks for no more pages once it is called off.
    queryFn: ({ pageParam, signal: _ }) => readPage(options, pageParam),
    initialPageParam: 1,
    getNextPageParam: ({ hasNext, pageParam }: PageResult<Row>) => (hasNext ? pageParam + 1 : undefined),
  });
  const [hasRead, setHasRead] = useState(false);
  if (query.isFetched && !hasRead) setHasRead(true);
  const pages = query.data?.pages ?? [];
  return {
    ...query,
    list: rowsOf(pages),
    /** The next page waits for no read that nobody has asked for. */
    isFetching: query.isFetching && !(query.isSuccess && isRepeat(readOptions.queryKey)),
    total: pages.at(-1)?.total ?? 0,
    /** Without anything to show, as after a change of the parameters; not while the hook reads for the first time. */
    refreshing: hasRead && query.isLoading,
  };
}

export type PageQuery<Row> = ReturnType<typeof usePageQuery<Row>>;
