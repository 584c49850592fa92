/*
 * Lengthens two class names and a student's name in the school's replies, then visits three
 * screens on a narrow phone and checks that none of the names is cut off. The two class names
 * differ in one character near their end, so a shortened one could be taken for the other.
 */
import { expect, test } from '../fixtures';
import { homework } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';

const longNames = { '35班': '九年级(1)创新实验班', '34班': '九年级(2)创新实验班', 王雨涵: '欧阳上官雨涵' };

test('names that differ only at their end stand whole on a narrow phone', async ({ device, page }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.route(/\/(xqdb|qbms)\//, async (route) => {
    const response = await route.fetch();
    let body = await response.text();
    for (const [name, long] of Object.entries(longNames)) body = body.replaceAll(name, long);
    await route.fulfill({ response, body });
  });
  async function standsWhole(...texts: (string | RegExp)[]) {
    for (const text of texts) {
      const shown = device.text(text).last();
      await expect(shown).toBeVisible();
      // Text that is cut off still counts in the scroll size, so a larger scroll than client size
      // shows a cut, in width as well as in height.
      const isWhole = ({ scrollHeight, clientHeight, scrollWidth, clientWidth }: Element) =>
        scrollHeight <= clientHeight && scrollWidth <= clientWidth;
      expect(await shown.evaluate(isWhole), String(text)).toBe(true);
    }
  }
  await device.openAsTeacher();
  await device.tap('班级管理');
  await device.tap(longNames['35班']);
  await standsWhole(`01 ${longNames.王雨涵}`);
  await device.goHome();

  await device.tap('作业管理');
  await device.press('作业');
  await device.pressOn(homework, '发布班级');
  await standsWhole(longNames['35班'], longNames['34班']);
  await device.press('关闭');

  await chooseFromMenu(device, homework, '批改点评');
  await device.tap('按页');
  await standsWhole(`${longNames['35班']} 01${longNames.王雨涵}`);
});
