/*
 * Checks text fields by themselves, without the app around them: how a length limit goes together
 * with typing by sounds, and whether a form leaves its fields within a screen reader's reach.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react-native/pure';
import { useState } from 'react';
import { Platform } from 'react-native';
import { AutoBlurContainer } from '@/ui/inputs/AutoBlurContainer';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';

/**
 * The label shows what the form was told, `value` what the field displays; the two may differ
 * while a name is being typed.
 */
const Name = () => {
  const [name, setName] = useState('');
  return <StyledTextInput accessibilityLabel={`told: ${name}`} value={name} onChangeText={setName} maxLength={6} />;
};
const field = () => screen.getByLabelText(/told/);
/** The phone itself holds a field to its limit, whatever is typed. */
const type = (text: string) => fireEvent.changeText(field(), text.slice(0, field().props.maxLength));

// The `pure` entry of the library does not clean up by itself.
afterEach(cleanup);

test('a name is typed by its sounds, which are longer than a name may be', async () => {
  await render(<Name />);
  // Only iPhones write the sounds into the field.
  if (Platform.OS === 'ios') {
    // Twelve letters against a limit of six: cutting them would spoil the name before it is
    // composed.
    await type('wangxiaoming');
    expect(field().props.value).toBe('wangxiaoming');
  }
  await type('王小明');
  expect(field().props).toMatchObject({ accessibilityLabel: 'told: 王小明', value: '王小明' });

  // Seven characters: the form is told the first six at once, and after the blur the field shows
  // the same six.
  await type('欧阳王小明明明');
  expect(field().props.accessibilityLabel).toBe('told: 欧阳王小明明');
  await fireEvent(field(), 'blur');
  expect(field().props.value).toBe('欧阳王小明明');
});

test('a screen reader reaches the fields of a form', async () => {
  await render(
    <AutoBlurContainer>
      <Name />
    </AutoBlurContainer>,
  );
  const holders = [];
  // One accessible ancestor would make a screen reader take the whole form as a single element.
  for (let holder = field().parent; holder; holder = holder.parent) holders.push(holder.props.accessible);
  expect(holders).not.toContain(true);
});
