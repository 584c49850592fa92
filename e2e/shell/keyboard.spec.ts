/*
 * Walks through screens with Tab, Enter, Space and the arrow keys, without a tap once a screen is
 * open. `tabTo` carries the journeys from control to control, so a control that cannot be reached
 * by Tab fails them. Where the number of stops matters, the tests press Tab themselves and check
 * the focus after each press.
 */
import type { Locator } from '@playwright/test';
import { buttonIn, expect, test, type Device } from '../fixtures';
import { unpublished } from '../shared/seeded';

/** From stop to stop, until this one has the focus. */
async function tabTo({ page }: Device, target: Locator) {
  await target.waitFor();
  // The focus is checked before each Tab, so a target that already has it costs no key press. The
  // limit ends the search on a page where the target is never reached, and the assertion after the
  // loop then reports it.
  for (let stop = 0; stop < 80; stop++) {
    if (await target.evaluate((element) => element === document.activeElement)) return;
    await page.keyboard.press('Tab');
  }
  await expect(target).toBeFocused();
}

test('a deadline is moved by the keyboard alone', async ({ device, page }) => {
  const { button, group } = device;
  await device.openAsTeacher();
  for (const next of [buttonIn(group(unpublished), '发布班级'), button('35班'), button('展开')]) {
    await tabTo(device, next);
    await page.keyboard.press('Enter');
  }
  const deadline = buttonIn(group('截止时间'), /年/);
  await tabTo(device, deadline);
  const [usual = ''] = await deadline.allInnerTexts();
  await page.keyboard.press('Enter');

  const wheels = page.getByRole('slider');
  await tabTo(device, wheels.first());
  await page.keyboard.press('ArrowDown');
  // One stop each, which turns nothing.
  for (let wheel = 1; wheel < 5; wheel++) {
    await page.keyboard.press('Tab');
    await expect(wheels.nth(wheel)).toBeFocused();
  }
  await tabTo(device, button('保存'));
  await page.keyboard.press('Enter');
  // One press of the arrow on the first wheel adds a year and leaves the rest alone: 2030年5月 would
  // become 2031年5月.
  await expect(deadline).toHaveText(usual.replace(/^\d+/, (year) => String(Number(year) + 1)));
});

test('the space bar ticks the agreement of a login', async ({ device, page }) => {
  await device.open('teacher');
  await tabTo(device, device.button('立即登录'));
  await page.keyboard.press('Enter');
  const agreement = page.getByRole('checkbox', { name: '我已阅读并同意' });
  await tabTo(device, agreement);
  await page.keyboard.press('Space');
  await expect(agreement).toBeChecked();
  await device.rest();
  await page.keyboard.press('Space');
  await expect(agreement).not.toBeChecked();
});

test('each announcement is one stop, and on show while it has the focus', async ({ device, page }) => {
  await device.openAsTeacher();
  await tabTo(device, device.button('我的'));
  // Exactly one Tab per announcement: a second stop inside one of them would fail the next round,
  // and a fourth announcement the check after the loop.
  for (const place of [1, 2, 3]) {
    await page.keyboard.press('Tab');
    const announcement = page.getByRole('button', { name: new RegExp(`^学校公告${place}，`) });
    await expect(announcement).toBeFocused();
    await expect(announcement).toBeInViewport({ ratio: 1 });
  }
  await page.keyboard.press('Tab');
  await expect(device.button('班级管理')).toBeFocused();
});
