/*
 * Checks that a child joins the class only if the dialog is still there when the answer about the
 * number arrives. The test holds that answer back, unmounts the dialog in one of the cases, then
 * releases it and counts the join requests.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { testServer } from '@/api/core/testServer';
import { registerProviderComponent } from '@/store/Providers';
import StudentListAlert from './StudentListAlert';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));
// A plain button that reports 07 replaces the number field, so no keypad has to be opened.
jest.mock('./StudentNumber', () => ({
  StudentNumber: ({ onChange }: { onChange: (digits: string) => void }) => (
    <button onClick={() => onChange('07')}>学号</button>
  ),
}));

test.each([
  ['joins the class once its number is checked', false],
  ['joins no class when the dialog is closed meanwhile', true],
])('a child %s', async (_, isLeft) => {
  let answer!: () => void;
  const checked = new Promise<void>((resolve) => (answer = resolve));
  const posted = testServer({ studentNumExistsInClass: () => checked });
  const students = [{ id: 'child', name: '王小明' }];
  const dialog = () => <StudentListAlert students={students} classId="35" hide={jest.fn()} hideThen={jest.fn()} />;
  const { unmount } = render(registerProviderComponent(dialog));
  fireEvent.click(screen.getByText('学号'));
  fireEvent.click(screen.getByText('确定'));
  // The check must be under way before the unmount, or the second case would pass without testing
  // anything.
  await waitFor(() => expect(posted('studentNumExistsInClass')).toHaveLength(1));
  if (isLeft) unmount();
  // The join is posted some steps after the answer, as the dialog is closed first; the pause gives
  // it time to appear, or to prove absent.
  await act(async () => {
    answer();
    await new Promise((done) => setTimeout(done, 300));
  });
  expect(posted('xqUserAddStudentToClass')).toHaveLength(isLeft ? 0 : 1);
});
