/*
 * Drives `CodeCells` through a parent that holds the code, as the component keeps no value of its
 * own.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { CodeCells } from './CodeCells';

const filled = jest.fn();
function Form() {
  const [code, setCode] = useState('');
  return <CodeCells value={code} onChange={setCode} onFilled={filled} />;
}

test('hands over a full code at its last digit, and a tapped cell cuts it there', () => {
  render(<Form />);
  const field = screen.getByLabelText<HTMLInputElement>('验证码');
  const type = (value: string) => fireEvent.input(field, { target: { value } });
  act(() => field.focus());
  // Five digits of six: leaving the field must not report them.
  type('12345');
  act(() => field.blur());
  expect(filled).not.toHaveBeenCalled();

  act(() => field.focus());
  // The space is dropped, which leaves exactly six digits.
  type('123 456');
  expect(filled).toHaveBeenCalledWith('123456');
  expect(document.activeElement).not.toBe(field);

  // The third cell has index 2, so two digits remain.
  fireEvent.click(screen.getByText('3'));
  expect(field.value).toBe('12');
  expect(document.activeElement).toBe(field);
});
