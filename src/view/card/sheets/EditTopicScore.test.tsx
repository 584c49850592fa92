/*
 * Checks that single steppers ignore presses just after the sheet opens, and that the shown and
 * the returned score agree.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { PopupHost } from '@/popup/host/PopupHost';
import { editTopicScore } from './EditTopicScore';

test('a stepper shows what will be returned, also after a press that came too soon', async () => {
  // Has to come before the sheet is drawn, which reads Date.now at once; the faked clock moves
  // only when told to.
  jest.useFakeTimers();
  const submit = jest.fn();
  const question = { qbTypeId: 102, questionNumber: '1', answerContent: 'A', optionCount: 4, score: 3 };
  render(<PopupHost />);
  act(() => editTopicScore({ questionBankTopicDomains: [question], submit }));
  const shownAfterPlus = () => {
    fireEvent.click(screen.getByLabelText('增加第1题分值'));
    return screen.getByLabelText('第1题分值').textContent;
  };

  // Still 3, because opening the sheet starts the rest time.
  expect(shownAfterPlus()).toBe('3');
  // One more than 1000, as the sheet compares with a strict greater-than.
  act(() => jest.advanceTimersByTime(1001));
  expect(shownAfterPlus()).toBe('4');
  fireEvent.click(screen.getByText('确定'));
  await waitFor(() => expect(submit).toHaveBeenCalledWith([{ ...question, score: 4 }]));
});
