/*
 * Checks the row of a question and the sheet of picked questions by what a user reads and taps.
 * The callbacks are mocks, so a tap on a tick leaves the store as it was, and the tests change the
 * list themselves with `pick`. `PopupHost` is rendered before each sheet test because the sheet
 * appears in it.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { PopupHost } from '@/popup/host/PopupHost';
import { changeTopic } from '@/store/slices/previewTopic';
import { dispatch } from '@/store/store';
import { previewTopics } from './PreviewTopic';
import { TopicItem } from './TopicItem';

const topics = ['甲', '乙'].map((id) => ({ id, topicId: id, showQbtContent: `<p>题目${id}</p>` }));
/**
 * `act` lets the open sheet render the new list before the test goes on.
 */
const pick = (list: typeof topics) => act(() => void dispatch(changeTopic(list)));
const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }));
const sheetCloses = () => waitFor(() => expect(screen.queryByText('预览错题')).toBeNull());

test('a row that is disabled can be read but not ticked', () => {
  const onPress = jest.fn();
  const previewAction = jest.fn();
  render(
    <TopicItem
      {...topics[0]}
      onPress={onPress}
      previewAction={previewAction}
      questionNumber="（1）（2）"
      maxWidth={375}
      disabled
    />,
  );
  fireEvent.click(screen.getByRole('button', { name: '选择题目(1)（2）' }));
  fireEvent.click(screen.getByText('题目甲'));
  expect(onPress).not.toHaveBeenCalled();
  expect(previewAction).toHaveBeenCalledTimes(1);
});

describe('the sheet of picked questions', () => {
  beforeEach(() => {
    render(<PopupHost />);
    pick(topics);
  });

  test('follows the picks, and closes with the last', async () => {
    const deleteTopic = jest.fn();
    act(() => previewTopics({ deleteTopic }));
    // Rows count from 1, so the tick labelled 2 belongs to `topics[1]`.
    fireEvent.click(await screen.findByRole('button', { name: '选择题目2' }));
    expect(deleteTopic).toHaveBeenCalledWith(topics[1]);
    // Neither `clearTopics` nor `submitAction` was given, so both buttons are absent.
    expect(screen.queryByText(/清空选题|出卷/)).toBeNull();
    pick([]);
    await sheetCloses();
  });

  test('asks before it clears, and closes to make the paper', async () => {
    const clearTopics = jest.fn();
    const submitAction = jest.fn();
    act(() => previewTopics({ deleteTopic: jest.fn(), clearTopics, submitAction }));
    await press('清空选题');
    // So far the tap has only brought up the question; `clear` waits for the answer.
    expect(clearTopics).not.toHaveBeenCalled();
    await press('确定');
    await waitFor(() => expect(clearTopics).toHaveBeenCalledTimes(1));
    await press('出卷');
    // The action goes through `hideThen`, so the test waits for the sheet to close before it
    // counts calls.
    await sheetCloses();
    expect(submitAction).toHaveBeenCalledTimes(1);
  });
});
