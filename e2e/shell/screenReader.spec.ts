/*
 * Reaches buttons and dialogs by role and accessible name, and checks where the focus lies.
 * Leaving a sheet or going back has to return the focus to the button that opened it, and the
 * consent notice has to carry its title as the name of its dialog.
 */
import { expect, test } from '../fixtures';
import { unpublished } from '../shared/seeded';

test('a screen reader hears what opens, and is where it was after that', async ({ device, page }) => {
  await device.openAsTeacher();
  // The name has to start with the kind, one digit and the total of three. Attached is enough
  // here, as the button needn't be in sight.
  await expect(page.getByRole('button', { name: /^学校公告\d，共3张/ }).first()).toBeAttached();

  await device.pressOn(unpublished, '发布班级');
  await expect(page.getByRole('dialog', { name: '发布班级' })).toBeVisible();
  await expect(page.getByRole('button', { name: '点空白处关闭' })).toBeVisible();
  await device.press('关闭');
  await expect(device.group(unpublished).getByRole('button', { name: '发布班级' })).toBeFocused();

  await device.press('我的');
  await expect(device.text('意见反馈')).toBeVisible();
  await device.back();
  await expect(device.button('我的')).toBeFocused();

  await device.tap('配答题卡');
  await device.press('我的题卡');
  await expect(device.text('我的题卡')).toBeVisible();
  await device.back();
  await expect(device.button('我的题卡')).toBeFocused();
});

test('a screen reader hears what the first question is about', async ({ device, page }) => {
  await device.open('teacher', { storage: { verty_privacy_show_key_7: '' } });
  await expect(page.getByRole('dialog', { name: '服务协议和隐私政策' })).toBeVisible();
});
