/*
 * Checks which toast is on show as waits and messages begin, overlap and end. Each step goes
 * through `after`, which lets half a second pass on fake timers and then reads the text, with ''
 * for no open popup. The waits outlive a test's drawing, so `Toast.hide` clears them after each.
 */
import { act, render, screen } from '@testing-library/react';
import { openPopups } from './host/openPopups';
import { PopupHost } from './host/PopupHost';
import { Toast } from './Toast';

/** The text on show after a step and whatever fades with it. */
async function after(step: () => unknown) {
  await act(async () => {
    step();
    await jest.advanceTimersByTimeAsync(500);
  });
  return openPopups.all().length > 0 ? screen.getByRole('status').textContent : '';
}

beforeEach(() => {
  jest.useFakeTimers();
  render(<PopupHost />);
});
afterEach(async () => {
  await after(Toast.hide);
  jest.useRealTimers();
});

// `ends[1]` ends the wait on show, so the earlier text returns. `ends[0]` then ends one hidden
// behind 正在保存, which must change nothing.
test('the end of one wait leaves another on show, whichever began first', async () => {
  const ends: (() => void)[] = [];
  const wait = (msg: string) => () => ends.push(Toast.loading(msg));
  expect(await after(wait('正在生成'))).toBe('正在生成');
  expect(await after(wait('正在处理'))).toBe('正在处理');
  expect(await after(ends[1]!)).toBe('正在生成');
  expect(await after(wait('正在保存'))).toBe('正在保存');
  expect(await after(ends[0]!)).toBe('正在保存');
  expect(await after(ends[2]!)).toBe('');
});

test('a message stays when the wait before it ends, and nothing is told of for longer than was asked', async () => {
  let end = () => {};
  await after(() => (end = Toast.loading('正在处理')));
  expect(await after(() => Toast.success('保存成功'))).toBe('保存成功');
  expect(await after(end)).toBe('保存成功');

  // Its two seconds run out while the next wait covers it, so the end of that one has nothing to
  // go back to and hides the toast.
  await after(() => Toast.loading('正在加载', 2));
  await after(() => (end = Toast.loading('正在处理')));
  await after(() => jest.advanceTimersByTimeAsync(2000));
  expect(await after(end)).toBe('');
});

// Both messages get the default of two seconds. The error comes while the first is still up, must
// outlast the moment at which that one would have gone, and then leave at its own time.
test('a message has its time to itself, however soon it follows another', async () => {
  const pass = () => jest.advanceTimersByTimeAsync(500);
  await after(() => Toast.success('已保存'));
  await after(pass);
  await after(() => Toast.error('加载失败'));
  expect(await after(pass)).toBe('加载失败');
  expect(await after(pass)).toBe('');
});
