/*
 * Checks which message a `PagedList` shows for each state of its read, and that the buttons shown
 * after a failure repeat the right request. The reads are plain objects with mocked functions, so
 * nothing is loaded.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { PagedList, type ListQuery } from './PagedList';

const rows = (count: number) => Array.from({ length: count }, (_, id) => ({ id: String(id) }));
/**
 * By default a read that has been answered without rows; each test overrides only what matters to
 * it.
 */
const query = (state: Partial<ListQuery<{ id: string }>>) => ({
  list: [],
  isLoading: false,
  isFetching: false,
  isError: false,
  refetch: jest.fn(async () => {}),
  fetchNextPage: jest.fn(async () => {}),
  ...state,
});
/**
 * Returns the query so that a test can look at the calls of its mocks.
 */
const show = (state: Partial<ListQuery<{ id: string }>>) => {
  const shown = query(state);
  render(
    <PagedList query={shown} emptyTitle="暂无作业数据" renderItem={({ item }) => <Text>{`行${item.id}`}</Text>} />,
  );
  return shown;
};

// `undefined` means none of the three texts looked for below: ten rows don't exceed the page size
// and get no footer text, and a failed read has words of its own.
test.each([
  ['a next page', { list: rows(10), hasNextPage: true }, '正在加载...'],
  ['more than ten rows', { list: rows(11) }, '没有更多数据了'],
  ['ten rows', { list: rows(10) }, undefined],
  ['no rows', {}, '暂无作业数据'],
  ['its first read under way', { isLoading: true, isFetching: true }, undefined],
  ['no rows that are read again', { isFetching: true }, '暂无作业数据'],
  ['a failed read', { isError: true }, undefined],
])('says under %s what there is', (_, state, text) => {
  show(state);
  const texts = ['正在加载...', '没有更多数据了', '暂无作业数据'].filter((each) => screen.queryByText(each));
  expect(texts).toEqual(text ? [text] : []);
});

test.each([
  ['the network', undefined, '加载失败，请检查网络后重试'],
  ['its refusal', { errMsg: '还没有到交作业的时间' }, '还没有到交作业的时间'],
])('a failed read names %s as the reason and can be repeated', async (_, error, reason) => {
  const { refetch } = show({ isError: true, error });
  expect(screen.getByText(reason)).toBeTruthy();
  await act(async () => fireEvent.click(screen.getByRole('button', { name: '重新加载' })));
  expect(refetch).toHaveBeenCalled();
});

// `isError` is set too, but with rows present the failure goes to the footer. Exactly one call
// also shows that the list doesn't repeat a failed page by itself.
test('a failed next page keeps the rows and can be repeated', async () => {
  const { fetchNextPage } = show({ list: rows(10), hasNextPage: true, isError: true, isFetchNextPageError: true });
  expect(screen.getByText('行0')).toBeTruthy();
  await act(async () => fireEvent.click(screen.getByRole('button', { name: '加载失败，点击重试' })));
  expect(fetchNextPage).toHaveBeenCalledTimes(1);
});
