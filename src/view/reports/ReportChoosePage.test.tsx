/*
 * Clicks through the page buttons against the real store.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { store } from '@/store/store';
import { ReportChoosePage } from './ReportChoosePage';

test('every quick press turns a page, but never to one before the first', () => {
  render(
    <Provider store={store}>
      <ReportChoosePage />
    </Provider>,
  );
  // From page 1 the presses lead to 1, 2, 3, 4, 5 and 4; without the lower limit they would end on
  // 3.
  for (const step of ['上一页', '下一页', '下一页', '下一页', '下一页', '上一页'])
    fireEvent.click(screen.getByText(step));
  expect(screen.getByLabelText('页码').textContent).toBe('4');
});
