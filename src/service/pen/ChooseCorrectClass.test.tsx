/*
 * Checks the line above the class list that tells when the waiting writing was made. Each case
 * raises the pen event itself, so the way from the event through the popup host to the dialog is
 * covered too.
 */
import { act, render, screen, waitFor } from '@testing-library/react';
import { PopupHost } from '@/popup/host/PopupHost';
import { chooseCorrectClass } from './ChooseCorrectClass';
import { penEvents } from './penEvents';

jest.mock('@/platform/logs/logs');

/**
 * Months count from 0, so 11 is December; 115 minutes before noon is 10:05.
 */
const noon = new Date(2026, 11, 27, 12).getTime();
const minute = 60_000;
const title = '请选择当前批改班级';

test.each([
  ['today', 115 * minute, '今天10:05写的批改'],
  ['yesterday', (24 * 60 + 115) * minute, '12月26日10:05写的批改'],
  ['just now', 10 * minute, undefined],
  ['at a time that the pen module doesn’t tell', undefined, undefined],
])('the question for the class names a pile written %s', async (_, ago, name) => {
  jest.spyOn(Date, 'now').mockReturnValue(noon);
  render(<PopupHost />);
  const time = ago === undefined ? undefined : noon - ago;
  act(() => penEvents.chooseClassIdCallback?.({ eventName: 'chooseClassId', classIds: [], time }));
  await screen.findByText(title);
  expect(screen.queryByText(/写的批改/)?.textContent).toBe(name);
  // Hidden before the next case, which looks for the same title.
  act(() => chooseCorrectClass.hide());
  await waitFor(() => expect(screen.queryByText(title)).toBeNull());
});
