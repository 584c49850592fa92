/*
 * Types into a comment on a marked page and compares the field with the text kept in the store.
 * The field may run ahead of the store while typing, but must agree with it once it loses focus.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react-native/pure';
import { Platform } from 'react-native';
import { Provider } from 'react-redux';
import { boxOf, drawn } from '@/domain/marking/testBoxes';
import { Tool } from '@/domain/marking/tools';
import { changeAllList } from '@/store/slices/correct';
import { dispatch, store, useSelector } from '@/store/store';
import { PanGestureImage } from '@/view/correct/canvas/PanGestureImage';

/**
 * Reads the item from the store at each change, so that what the field reports comes back to it as
 * it does in the app.
 */
function Comment() {
  const [item] = useSelector(({ correct }) => correct.allList);
  return item && <PanGestureImage item={item} scale={2} />;
}
const field = () => screen.getByPlaceholderText('请输入');
const type = (text: string) => fireEvent.changeText(field(), text);
const kept = () => store.getState().correct.allList[0]!.text;

afterEach(cleanup);

test('a comment is typed by its sounds, which are longer than its box', async () => {
  // A box with room for a single line, which makes the limit easy to reach.
  const oneLine = { ...boxOf(), bottomy: 170 };
  dispatch(changeAllList([drawn(Tool.text, [[100, 60]], { boxes: [oneLine] })!]));
  await render(
    <Provider store={store}>
      <Comment />
    </Provider>,
  );
  // Only iPhones write the sounds into the field.
  if (Platform.OS === 'ios') {
    await type('zhu yi shu xie ge shi');
    // The sounds are too long for the box, yet they must stay in the field, or the word could
    // never be finished.
    expect(field().props.value).toBe('zhu yi shu xie ge shi');
  }
  await type('注意书写格式');
  expect([field().props.value, kept()]).toEqual(['注意书写格式', '注意书写格式']);

  await type('注意书写格式，再看一遍');
  // The longer text doesn't fit, so the store keeps the last one that did, and leaving the field
  // brings that back.
  expect(kept()).toBe('注意书写格式');
  await fireEvent(field(), 'blur');
  expect(field().props.value).toBe('注意书写格式');
});
