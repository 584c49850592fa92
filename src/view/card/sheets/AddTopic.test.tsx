/*
 * Fills in the bulk adding sheet inside a PopupHost and checks the section that reaches the
 * callback.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { PopupHost } from '@/popup/host/PopupHost';
import { addTopic } from './AddTopic';

test('gives just the asked questions, also from number 100 on', async () => {
  const callBack = jest.fn();
  render(<PopupHost />);
  act(() => addTopic({ callBack }));
  // The order matters: the start is left while there is no end yet, so it stays 101. The sheet
  // corrects both numbers on blur.
  for (const [label, value] of Object.entries({ 开始题号: '101', 结束题号: '103' })) {
    fireEvent.change(screen.getByLabelText(label), { target: { value } });
    fireEvent.blur(screen.getByLabelText(label));
  }
  fireEvent.click(screen.getByText('确定'));
  const questionBankTopicDomains = ['101', '102', '103'].map((questionNumber) =>
    expect.objectContaining({ questionNumber }),
  );
  // Waits, because the callback runs only through hideThen.
  await waitFor(() => expect(callBack).toHaveBeenCalledWith(expect.objectContaining({ questionBankTopicDomains })));
});
