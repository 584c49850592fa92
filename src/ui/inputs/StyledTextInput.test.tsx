/*
 * Types into a controlled field as an input method does, and checks that the form hears only of
 * the finished text while the field shows each step.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { StyledTextInput } from './StyledTextInput';

const told: string[] = [];

/**
 * Holds the value as a real form would, since the clear button depends on `value` coming back.
 */
function Form() {
  const [name, setName] = useState('');
  const change = (text: string) => {
    told.push(text);
    setName(text);
  };
  return <StyledTextInput placeholder="姓名" clearable value={name} onChangeText={change} />;
}

test('tells of a change once the input method has finished composing', () => {
  render(<Form />);
  const field = screen.getByPlaceholderText<HTMLInputElement>('姓名');
  for (const letters of ['w', 'wa', 'wang']) {
    fireEvent.input(field, { target: { value: letters }, isComposing: true });
    expect(field.value).toBe(letters);
  }
  expect(told).toEqual([]);
  // Still composing: only the end of the composition may tell, and just once.
  fireEvent.input(field, { target: { value: '王' }, isComposing: true });
  fireEvent.compositionEnd(field);
  expect(told).toEqual(['王']);

  // Clearing runs through `onChangeText`, so the form's value becomes empty and the button goes
  // away with it.
  fireEvent.click(screen.getByRole('button', { name: '清空' }));
  expect(field.value).toBe('');
  expect(screen.queryByRole('button')).toBeNull();
});
