/*
 * Opens popups through `defineSheet` and `defineAlert` in a real PopupHost and checks how they
 * close, replace each other and load. Time is faked, so each test moves the clock itself to pass a
 * fade, a guard against double taps or a time limit. Many of the expectations depend on just how
 * far it has moved.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { defineAlert, defineSheet, type PopupProps } from './define';
import { leaveTime } from './host/openPopups';
import { PopupHost } from './host/PopupHost';
import { lazyPopup } from './lazyPopup';
import { SheetFrame } from './sheets/SheetFrame';
import { Toast } from './Toast';

/**
 * The async form also lets promises run between timers, which loading and saving need.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(500));
const Sheet = ({ title, next, hideThen }: { title: string; next?: () => void } & PopupProps) => (
  <Text onPress={() => hideThen(() => next?.())}>{title}</Text>
);

// The clock is faked before the host is rendered, so that no real timer is started by it.
beforeEach(() => {
  jest.useFakeTimers();
  render(<PopupHost />);
});
afterEach(() => jest.useRealTimers());

test('what follows a sheet waits until it has gone, and the one below stays', async () => {
  const next = jest.fn();
  act(() => defineSheet('lower', Sheet)({ title: '下' }));
  act(() => defineSheet('upper', Sheet)({ title: '上', next }));
  fireEvent.click(screen.getByText('上'));
  expect(next).not.toHaveBeenCalled();
  await settle();
  expect(next).toHaveBeenCalledTimes(1);
  expect(screen.getAllByText(/上|下/)).toEqual([screen.getByText('下')]);
});

test('the second tap of a double tap doesn’t close the sheet that the first has opened', async () => {
  const open = defineSheet('framed', ({ hide }: PopupProps) => (
    <SheetFrame hide={hide}>
      <Text>内容</Text>
    </SheetFrame>
  ));
  const tapBeside = () => fireEvent.click(screen.getByLabelText('点空白处关闭'));
  act(() => open());
  // The tap at 300 ms is ignored. After `settle` the sheet has been open for 800 ms, and the same
  // tap closes it.
  await act(() => jest.advanceTimersByTimeAsync(300));
  tapBeside();
  await settle();
  expect(screen.getByText('内容')).toBeTruthy();
  tapBeside();
  await settle();
  expect(screen.queryByText('内容')).toBeNull();
});

describe('a sheet that is saving', () => {
  const tap = (name: string) => () => void fireEvent.click(screen.getByLabelText(name));
  const ways = {
    'a tap beside it': tap('点空白处关闭'),
    'its cross': tap('关闭'),
    'the back key': () => void fireEvent.keyDown(document.body, { key: 'Escape' }),
  };
  let fail: () => void;
  async function save() {
    // Stays pending until a test calls `fail`, and is never fulfilled, so `hide` is not reached by
    // way of a successful save.
    const saving = new Promise((_, reject) => (fail = () => reject(new Error('No network'))));
    const open = defineSheet('saving', ({ hide }: PopupProps) => (
      <SheetFrame hide={hide} confirm={{ onPress: () => saving.then(hide) }}>
        <Text>内容</Text>
      </SheetFrame>
    ));
    act(() => open());
    // Long enough for the sheet to accept taps; otherwise the guard against double taps could be
    // what keeps it open, not the saving.
    await act(() => jest.advanceTimersByTimeAsync(1000));
    fireEvent.click(screen.getByText('确定'));
    await settle();
  }

  test.each(Object.entries(ways))('stays at %s, for a failure to find what was typed', async (_, leave) => {
    await save();
    leave();
    await settle();
    expect(screen.getByText('内容')).toBeTruthy();
    await act(async () => fail());
    // After the failure the same way out must work again, which shows that only the pending save
    // had blocked it.
    await act(() => jest.advanceTimersByTimeAsync(1000));
    leave();
    await settle();
    expect(screen.queryByText('内容')).toBeNull();
  });

  test('can be left once no answer is to be expected, and says until then what it waits for', async () => {
    act(() => void Toast.loading('正在处理'));
    await save();
    // The save has now been pending for 100.5 seconds and the toast on show for 101.5. No answer
    // ever comes here, so time alone frees the sheet.
    await act(() => jest.advanceTimersByTimeAsync(100_000));
    expect(screen.getByText('正在处理')).toBeTruthy();
    ways['the back key']();
    await act(() => jest.advanceTimersByTimeAsync(46_000));
    expect(screen.queryByText(/内容|正在处理/)).toBeNull();
  });
});

test('a late hide leaves the sheet alone that was opened since', async () => {
  const hides: (() => void)[] = [];
  // The ref collects the `hide` of each opening as it is rendered; the first entry belongs to the
  // opening that the second replaces.
  const open = defineSheet('again', ({ hide }: PopupProps) => <Text ref={() => void hides.push(hide)}>内容</Text>);
  act(() => open());
  act(() => open());
  act(hides[0]!);
  await settle();
  expect(screen.getByText('内容')).toBeTruthy();
});

test('of two quick openings while the last one fades the later shows, and can be closed', async () => {
  const open = defineAlert('quick', Sheet);
  const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
  act(() => open({ title: '一' }));
  await settle();
  fireEvent.click(screen.getByText('一'));
  // The second opening comes 10 ms before `leaveTime` has passed since the tap, the third 10 ms
  // after it, so they fall on either side of the end of the fade.
  await pass(leaveTime - 10);
  act(() => open({ title: '二' }));
  await pass(20);
  act(() => open({ title: '三' }));
  await settle();
  fireEvent.click(screen.getByText('三'));
  await settle();
  expect(screen.queryByText(/二|三/)).toBeNull();
});

test('a sheet that could not be loaded says so, and is loaded at the next tap', async () => {
  // Only the first call fails; later ones fall back to the function that delivers the sheet.
  const load = jest.fn(async () => ({ default: Sheet })).mockRejectedValueOnce(new Error('No network'));
  const open = defineSheet('lazy', lazyPopup(load));
  expect(load).not.toHaveBeenCalled();
  act(() => open({ title: '迟来' }));
  await settle();
  await settle();
  expect(screen.getByText('请检查网络后重试')).toBeTruthy();
  // The loading sign must go with the failure, or it would stay over the screen with nothing to
  // wait for.
  expect(screen.queryByLabelText('正在加载')).toBeNull();
  act(() => open({ title: '迟来' }));
  await settle();
  expect(screen.getByText('迟来')).toBeTruthy();
});
