/*
 * Drives both sliders through their arrow keys and checks the values told to the caller and those
 * shown on the thumbs.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { CorrectRate } from './CorrectRate';
import { Stratification } from './Stratification';

function hold(name: string, key: string) {
  const thumb = screen.getByRole('slider', { name });
  // Each press moves a thumb by one percent, so 70 presses outlast the distances used here and end
  // at a stop.
  for (let count = 0; count < 70; count++) fireEvent.keyDown(thumb, { key });
}
const shown = () => screen.getAllByRole('slider').map((thumb) => Number(thumb.getAttribute('aria-valuenow')));

test('a range keeps its ends apart and on the track, and takes new values', () => {
  const told = jest.fn();
  const { rerender } = render(<CorrectRate onChangeValue={told} />);
  expect(shown()).toEqual([40, 60]);
  hold('最高正确率', 'ArrowLeft');
  hold('最低正确率', 'ArrowLeft');
  expect(told).toHaveBeenLastCalledWith(0, expect.closeTo(0.43));
  rerender(<CorrectRate initBeginCorrectRate={0.29} initEndCorrectRate={1} />);
  expect(shown()).toEqual([29, 100]);
});

test('no layer gets thinner than three percent, and an equal list from the caller undoes nothing', () => {
  const told = jest.fn();
  const { rerender } = render(<Stratification layereds={[0, 30, 60, 100]} onChangeValue={told} />);
  hold('第一层上限', 'ArrowRight');
  hold('第二层上限', 'ArrowRight');
  // The first thumb stops at 57, three below 60; the second then goes on to 97, three below 100.
  expect(told).toHaveBeenLastCalledWith([0, 57, 97, 100]);
  // This array is new but joins to the same text, so the moved bounds stay.
  rerender(<Stratification layereds={[0, 30, 60, 100]} />);
  expect(shown()).toEqual([57, 97]);
});
