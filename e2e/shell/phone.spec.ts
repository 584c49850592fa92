/*
 * These tests check what depends on the phone itself: turning it, its camera permission and the
 * keys drawn over its window. They read canvas pixels and button positions in the browser, since a
 * visible element can still be blank or covered. The last block makes one test from each entry of
 * a table of window sizes and insets.
 */
import { expect, test } from '../fixtures';
import { homework } from '../shared/seeded';

test('a homework opens as a PDF, page by page, and stays sharp when the phone is turned', async ({ device, page }) => {
  await device.openAsTeacher();
  await device.tap(homework);
  const first = page.getByRole('img', { name: '第1页' });
  // Something dark on the white of the page: its text was drawn.
  const hasInk = () =>
    first.evaluate((canvas: HTMLCanvasElement) => {
      // getImageData throws for a width or height of zero, so a canvas without a size yet is read
      // as one pixel and the poll can go on.
      const { data } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width || 1, canvas.height || 1);
      // The data holds four bytes per pixel, so i % 4 === 0 picks red and i + 3 is its alpha.
      // Alpha must be 255 because an untouched canvas is transparent black, whose red of 0 would
      // pass for ink.
      return data.some((value, i) => i % 4 === 0 && value < 100 && data[i + 3] === 255);
    });
  await expect.poll(hasInk).toBe(true);

  await page.setViewportSize({ width: 844, height: 390 });
  // For each dot of the turned phone one of its own.
  await expect.poll(() => first.evaluate((canvas: HTMLCanvasElement) => canvas.width)).toBe(844);
  // Setting a canvas's width wipes it, so the text must have been drawn again at the new size.
  await expect.poll(hasInk).toBe(true);
});

test('the scanner says what it needs the camera for, and reads a code once it may', async ({ device, page }) => {
  await device.openAsTeacher('王芳', { permissions: { 'android.permission.CAMERA': 'denied' } });
  await device.button('扫一扫').click();
  await expect(device.text('相机、相册、存储相关权限说明')).toBeVisible();
  await page.evaluate(() => phone.answerPermission('granted'));
  await expect(device.text('扫描二维码')).toBeVisible();
  await expect(device.text('相机、相册、存储相关权限说明')).toBeHidden();
  await page.evaluate(() => phone.scan('https://elsewhere.example/'));
  await expect(device.text('请扫描正确的二维码')).toBeVisible();
});

/** Androids with three keys draw them over the app's window: at its lower end, or at a side when held sideways. */
const keys = 48;
const upright = { size: { width: 390, height: 844 }, insets: { right: 0, bottom: keys } };
const sideways = { size: { width: 844, height: 390 }, insets: { right: keys, bottom: 0 } };
const phones = [
  { held: 'upright', ...upright, way: ['我的', '设置'], last: '注销帐号' },
  { held: 'sideways', ...sideways, way: [], last: '我的' },
  { held: 'sideways under a sheet', ...sideways, way: ['我的', '设置', /^笔迹粗细/], last: '保存' },
];
for (const { held, size, insets, way, last } of phones)
  test(`a phone held ${held} covers no button by its own keys`, async ({ device, page }) => {
    // This session shadows the page's global phone used in the tests above. It speaks the DevTools
    // protocol, which ties the test to Chromium.
    const phone = await page.context().newCDPSession(page);
    await phone.send('Emulation.setSafeAreaInsetsOverride', { insets });
    await page.setViewportSize(size);
    await device.openAsTeacher();
    // A sheet may repeat a name of the screen below it, so the last match is pressed. An empty way
    // stays on the first screen.
    for (const name of way) await device.button(name).last().click();
    const { x, y, width, height } = (await device.button(last).boundingBox())!;
    // Held sideways, the button must end at 844 - 48 = 796 or before; held upright, the lower edge
    // must end at 844 - 48 = 796.
    expect(x + width).toBeLessThanOrEqual(size.width - insets.right);
    expect(y + height).toBeLessThanOrEqual(size.height - insets.bottom);
  });
