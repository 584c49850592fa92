/*
 * Switches between three tabs and reads from the page texts which pages have been built and
 * whether they kept their state.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Text } from 'react-native';
import { TabView } from './TabView';

/**
 * Its count lives in the page itself, so it would fall back to 0 if the tab view unmounted the
 * page.
 */
function Page({ index }: { index: number }) {
  const [count, setCount] = useState(0);
  return <Text onPress={() => setCount(count + 1)}>{`第${index}页 ${count}`}</Text>;
}

test('builds a page when its tab is first shown and keeps its state', () => {
  const told: number[] = [];
  render(
    <TabView
      data={['全部', '未交', '已交']}
      initialPage={1}
      onIndexChanged={(index) => told.push(index)}
      renderScene={(index) => <Page index={index} />}
    />,
  );
  // Only the initial page exists so far; the click raises its count to 1.
  expect(screen.queryByText(/第0页/)).toBeNull();
  fireEvent.click(screen.getByText('第1页 0'));

  fireEvent.click(screen.getByRole('button', { name: '全部' }));
  expect(screen.getByText('第0页 0')).toBeTruthy();
  fireEvent.click(screen.getByRole('button', { name: '未交' }));
  expect(screen.getByText('第1页 1')).toBeTruthy();
  expect(screen.queryByText(/第2页/)).toBeNull();
  // The initial page is told as well, before any tab is pressed.
  expect(told).toEqual([1, 0, 1]);
});
