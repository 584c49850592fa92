/*
 * Presses the stepper's buttons by their accessible names and checks two things apart: what the
 * caller is told, and what the group shows.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Stepper } from './Stepper';

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const shown = () => screen.getByRole('group').textContent;

// From 7 in steps of 2: 9, then 11 cut to 10, 10 once more at the bound, and 8 on the way back.
test('every press counts and is told, also at a bound', () => {
  const told = jest.fn();
  render(<Stepper enabled initialValue={7} step={2} onValueChange={told} />);
  ['增加', '增加', '增加', '减少'].forEach(press);
  expect(told.mock.calls.flat()).toEqual([9, 10, 10, 8]);
});

// The 0 leaves the 3 standing, and the press does nothing because `enabled` is left out.
test('follows a new initial value unless it is 0, and rests while not enabled', () => {
  const { rerender } = render(<Stepper initialValue={1} />);
  rerender(<Stepper initialValue={3} />);
  rerender(<Stepper initialValue={0} />);
  press('增加');
  expect(shown()).toBe('3');
});

test('a given value stays when the caller refuses the step', () => {
  render(<Stepper enabled value={4} />);
  press('增加');
  expect(shown()).toBe('4');
});
