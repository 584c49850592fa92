/*
 * These tests cover what lies over a screen: dialogs, menus, the cropping of a picture, the keypad
 * and toasts. They check which layer has the focus, what closes a layer and what stays below it,
 * and whether it fits a low window. The cropping tests share cropPortrait, which stops with the
 * picture open and nothing sent, so that each can end it in another way: finishing, going back or
 * losing the login.
 */
import { readFileSync } from 'node:fs';
import { bitmapOf } from '../../school/drawings/bitmap';
import { expect, test, type Device } from '../fixtures';
import { handWith } from '../shared/hand';
import { homework, penOf } from '../shared/seeded';

test('the keyboard reaches only the popup on top, and gets back to where it was', async ({ device, page }) => {
  await device.open('teacher', { storage: { verty_privacy_show_key_7: '' } });
  const dialogs = page.getByRole('dialog');
  /** Which of the popups each of many Tabs leads into; -1: the app below them. */
  async function reached() {
    const places = new Set<number>();
    // Twelve presses give the focus the chance to go round and to leak out. A leak then shows as a
    // second number in the set.
    for (let tab = 0; tab < 12; tab++) {
      await page.keyboard.press('Tab');
      // With two dialogs and the focus in the second, findIndex gives 1; for an element outside
      // both it gives -1. Focus on the body means that Tab has left the page's elements, which
      // counts as no place at all.
      const place = await dialogs.evaluateAll((all) =>
        document.activeElement === document.body ? null : all.findIndex((one) => one.contains(document.activeElement)),
      );
      if (place !== null) places.add(place);
    }
    return [...places];
  }
  await expect(device.text('立即登录')).toBeVisible();
  await expect(device.text('服务协议和隐私政策')).toBeVisible();
  expect(await reached()).toEqual([0]);

  const link = device.text('《用户隐私政策》');
  await link.click();
  await expect(dialogs.nth(1)).toBeFocused();
  // The first dialog is still open below, so a 0 in the result would mean that Tab reaches through
  // to it.
  expect(await reached()).toEqual([1]);
  // The last Tab may still be on its way out of the document's frame.
  await device.rest();
  // Both dialogs may have a button of this name; the last one belongs to the popup on top.
  await device.button('关闭').last().click();
  await expect(link).toBeFocused();

  await device.button('同意').click();
  await expect(dialogs).toHaveCount(0);
  expect(await reached()).toEqual([-1]);
});

test('the prompt for a number stays away from its form, and from the call to sign in again', async ({
  device,
  school,
}) => {
  const prompt = device.text('当前登录账号未绑定手机号，是否前往进行绑定？');
  const user = { id: 'user', name: '王芳', mobile: '90000000001' };
  // The login reads it, and the first return.
  await school.next({ path: '/osmdb/userRest/queryLoginUserByUserId', times: 2, reply: { status: 0, data: user } });
  await device.open('teacher');
  await device.signIn();
  await device.tap('绑定');
  await device.field('请输入手机号码').fill('13700000004');
  await device.button('获取验证码').click();
  await device.typeCode();
  // Coming back while the form is half filled could bring up the prompt again over it.
  await device.leaveAndReturn();
  await device.button('确定').click();
  await expect(device.text('手机号修改成功，请使用新手机号重新登录')).toBeVisible();
  // The same return once more, now with the message to sign in again on the screen.
  await device.leaveAndReturn();
  await device.tap('重新登录');
  await expect(device.text('已注册用户')).toBeVisible();
  await expect(prompt).toBeHidden();
});

test('a menu does not stay above the screen that the pen opens', async ({ device, school }) => {
  const pen = handWith(school, penOf.王芳);
  await device.openAsTeacher();
  // Without this wait the stroke could be written before the app listens to the pen, and the menu
  // would stay for the wrong reason.
  await pen.connected();
  await device.button('更多操作').first().click();
  await device.sees('自助铺码');
  await pen.write(1101);
  await expect(device.text('查看全部')).toBeHidden();
  await expect(device.text('自助铺码')).toBeHidden();
});

/** On the user's own data, with a picture for the portrait chosen. */
async function cropPortrait(device: Device) {
  await device.openAsTeacher();
  await device.press('我的');
  await device.tap('王芳');
  await device.tap('头像');
  // The wait for the file chooser has to start before the tap, or the event could pass unheard.
  const [chooser] = await Promise.all([device.page.waitForEvent('filechooser'), device.tap('从手机相册选择')]);
  await chooser.setFiles('docs/teacher.png');
  const picture = device.page.getByRole('img', { name: '要裁剪的图片' });
  await expect(picture).toBeVisible();
  return picture;
}

test('of a picture that is cropped the framed part is sent', async ({ device, school, page }) => {
  const { width, height } = (await (await cropPortrait(device)).boundingBox())!;
  const corner = (await page.getByLabel('右下角').boundingBox())!;
  // The middle of the handle, so that the drag surely takes hold of it.
  const [x, y] = [corner.x + corner.width / 2, corner.y + corner.height / 2];
  // The frame starts around the whole picture. On one of 300 by 200 the corner moves 150 left and
  // 50 up, which leaves 150 by 150: half the width and three quarters of the height.
  await device.drag([x, y], [x - width / 2, y - height / 4]);
  await device.press('完成');
  const { headPortraitUrl } = await school.body('/updateOwnUser');
  const sent = bitmapOf(Buffer.from(await (await fetch(String(headPortraitUrl))).arrayBuffer()))!;
  const whole = bitmapOf(readFileSync('docs/teacher.png'))!;
  // Ratios are compared, as the picture on the screen may be scaled. One digit of precision allows
  // a difference below 0.05, enough for rounding to whole pixels.
  expect(sent.width / whole.width).toBeCloseTo(0.5, 1);
  expect(sent.height / whole.height).toBeCloseTo(0.75, 1);
});

test("the browser's back button leaves the cropping of a picture, and not the screen below", async ({
  device,
  page,
}) => {
  const picture = await cropPortrait(device);
  await page.goBack();
  await expect(picture).toBeHidden();
  // Going back must take away one layer: the user's own data, from which the cropping was opened,
  // are still there.
  await device.sees('个人资料');
});

test('a picture that is being cropped goes with the login', async ({ device, school }) => {
  const picture = await cropPortrait(device);
  await device.loseLogin('王芳');
  await expect(picture).toBeHidden();
  await device.sees('立即登录');
  // Nothing may be uploaded on the way out, as the cropping was never finished.
  expect(await school.asked('/uploadPics')).toEqual([]);
});

test('a low window shows the whole of a long menu, and all keys', async ({ device, page }) => {
  await page.setViewportSize({ width: 640, height: 360 });
  await device.openAsTeacher();
  await device.tap('查看更多');
  await device.tap('作业');
  await device.pressOn(homework, '更多操作');
  // Ratio 1 asks for the whole button; by default a single visible pixel would do.
  for (const entry of ['分享打印', '选题重组']) await expect(device.button(entry)).toBeInViewport({ ratio: 1 });
  await page.goBack();
  await expect(device.button('选题重组')).toBeHidden();

  await device.goHome();
  await device.tap('笔迹管理');
  await device.tap('备课本');
  await device.press('展开工具', '输入页码');
  await expect(device.button('0')).toBeInViewport({ ratio: 1 });
});

test('a long reason fits the toast that tells it, also on a phone held sideways', async ({ device, school, page }) => {
  await page.setViewportSize({ width: 844, height: 390 });
  const errMsg = '该班级的学生名单正在由教务处统一调整，调整期间不能新建、修改或删除学生。'.repeat(6);
  // Nine refusals are queued, so that a query which the app repeats still meets the same reason.
  await school.next({ path: '/xqdb/class/queryManagedClasses', times: 9, reply: { status: 1, errMsg } });
  await device.openAsTeacher();
  await device.tap('班级管理');
  const toast = page.getByRole('status').getByText(errMsg);
  await expect(toast).toBeVisible();
  const isInside = () =>
    toast.evaluate((text) => {
      const [own, box] = [text, text.parentElement!].map((element) => element.getBoundingClientRect());
      // The text must lie inside its box and the box inside the window. Visibility alone would not
      // notice lines that are clipped or run off the edge.
      return own!.top >= box!.top && own!.bottom <= box!.bottom && box!.top >= 0 && box!.bottom <= innerHeight;
    });
  expect(await isInside()).toBe(true);
});
