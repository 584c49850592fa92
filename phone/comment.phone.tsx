/*
 * Writes a comment on a pupil's page, saves it, comes back to the page and compares the style of
 * the saved text with that of the input field it was typed in.
 */
import { PixelRatio, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { homework } from '../e2e/shared/seeded';
import { device } from './shared/device';

type Element = ReturnType<typeof device.all>[number];

const styleOf = (element?: Element) => StyleSheet.flatten(element?.props.style as TextStyle & ViewStyle);
/**
 * Waits until something matches and takes the last of it; with no match `at(-1)` is undefined and
 * the wait goes on.
 */
const lastOf = (matches: (element: Element) => boolean) =>
  device.until(() => device.all(matches).at(-1), 'what is looked for');

test('a comment is set alike while it is typed and once it is saved, in letters that no phone rounds up', async () => {
  await device.openAsTeacher();
  await device.tapOn(homework, '更多操作');
  await device.tap('批改点评', '按页', /^35班 \d\d/, /^25林/);
  await device.sees('35班 25林');
  await device.tap('文字');
  await lastOf(({ props }) => props.testID === 'question-box');
  const [first] = device.all(({ props }) => props.testID === 'question-box');
  // The box's style holds its place on the page, so half its width and height added to its corner
  // give the middle to touch.
  const box = styleOf(first) as Record<string, number>;
  await device.touch('marked-page', box.left! + box.width! / 2, box.top! + box.height! / 2);
  await device.fill('请输入', '过程完整\n要写单位');
  const typed = styleOf(await lastOf(({ props }) => props.placeholder === '请输入'));
  await device.tap('保存批改');
  await device.sees('保存成功');
  await device.tap('上一页');
  const text = await lastOf(({ children }) => children.some((child) => String(child).startsWith('过程完整')));
  const { fontSize, lineHeight, width, color } = typed;
  expect(styleOf(text)).toMatchObject({ fontSize, lineHeight, width, color });
  // The letters must fill a whole number of the screen's pixels. At a ratio of 2.75 a line height
  // of 15 makes 41.25 pixels, so the font has to be 41 of them.
  expect(fontSize! * PixelRatio.get()).toBe(Math.floor(lineHeight! * PixelRatio.get()));
});
