/*
 * Checks how alerts queue up, get answered and go away, by drawing `PopupHost` and pressing its
 * buttons under fake timers. `ask` and `press` let a second pass, so that openings and closings
 * are over before anything is read. Each answer lands in `answers` as title and result, in the
 * order in which the promises settle.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { confirm } from './confirm';
import { hideOthers } from './host/hideOthers';
import { openPopups } from './host/openPopups';
import { PopupHost } from './host/PopupHost';
import { Toast } from './Toast';

const settle = () => act(() => jest.advanceTimersByTimeAsync(1000));
/**
 * Titles in these tests start with 问 and button labels don't, so this finds the titles alone.
 */
const shown = () => screen.queryAllByText(/^问/).map(({ textContent }) => textContent);

let answers: string[];
async function ask(...titles: string[]) {
  act(() => titles.forEach((title) => void confirm({ title }).then((yes) => answers.push(`${title} ${yes}`))));
  await settle();
}
async function press(...names: string[]) {
  names.forEach((name) => fireEvent.click(screen.getByRole('button', { name })));
  await settle();
}

beforeEach(() => {
  jest.useFakeTimers();
  answers = [];
  render(<PopupHost />);
});
// Has to run before the real timers return, as `settle` moves the fake ones. Open popups are kept
// outside the drawn tree and would otherwise reach the next test.
afterEach(async () => {
  act(() => hideOthers([]));
  await settle();
  jest.useRealTimers();
});

// Both repeats resolve to undefined at once, while the first two questions stay queued. 确定 and 取消
// are then clicked with no time between them: the second click must neither change the answer to
// 问一 nor reach 问二.
test('alerts wait their turn, each is answered once and by the user, and a repeat counts as dismissed', async () => {
  await ask('问一', '问二', '问一', '问二');
  expect([shown(), answers.splice(0)]).toEqual([['问一'], ['问一 undefined', '问二 undefined']]);
  await press('确定', '取消');
  expect(shown()).toEqual(['问二']);
  await press('取消');
  expect([shown(), answers]).toEqual([[], ['问一 true', '问二 false']]);
  await ask('问一');
  expect(shown()).toEqual(['问一']);
});

// Later popups are drawn on top, so the alert must come last in the list although it was asked for
// first.
test('a question lies above the message of what has ended with it', async () => {
  act(() => {
    void confirm({ title: '问一' });
    Toast.success('登录成功');
  });
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(openPopups.all().map(({ kind }) => kind)).toEqual(['toast', 'alert']);
});

// A row without a button expects Escape alone to close the question. The others must still show
// it, unanswered, until their button is pressed.
test.each([
  ['is dismissed gets no answer', {}, undefined, '问一 undefined'],
  ['must be answered stays', { waits: true }, '取消', '问一 false'],
  ['has one button stays', { force: true }, '确定', '问一 true'],
])('the back key: a question that %s', async (_, given, button, answer) => {
  act(() => void confirm({ title: '问一', ...given }).then((yes) => answers.push(`问一 ${yes}`)));
  await settle();
  fireEvent.keyDown(document.body, { key: 'Escape' });
  await settle();
  if (button) {
    expect([shown(), answers]).toEqual([['问一'], []]);
    await press(button);
  }
  expect([shown(), answers]).toEqual([[], [answer]]);
});

// The promises of 问一 and 问二 must not settle, not even with undefined: 问三 is the only entry in
// `answers`.
test('the end of a login drops all alerts unanswered, and the next one shows', async () => {
  await ask('问一', '问二');
  act(() => hideOthers([]));
  await ask('问三');
  expect(shown()).toEqual(['问三']);
  await press('确定');
  expect([shown(), answers]).toEqual([[], ['问三 true']]);
});

// React throws on an object as text, and its report of that is kept off the console.
test('an alert that can’t be drawn keeps no other waiting', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  await ask({ no: 'text' } as never, '问二');
  await settle();
  expect(shown()).toEqual(['问二']);
});
