import type { Locator } from '@playwright/test';
import { expect, type Device } from '../fixtures';

export const quiz = '《背影》随堂检测';

/** A question's row in the report or the form. */
export const rowOf = ({ page }: Device, number: number) =>
  page.getByRole('group', { name: `题目${number}.`, exact: true }).filter({ visible: true });

export const buttonIn = (holder: Locator, name: string | RegExp) => holder.getByRole('button', { name, exact: true });

const picture = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

export async function addPhoto({ page, button, tap }: Device) {
  await page.evaluate((base64) => phone.pick([{ name: 'a.png', type: 'image/png', base64 }]), picture);
  await button('添加照片').click();
  await tap('从手机相册选择');
  await expect(button('删除照片1')).toBeVisible();
}

/** In the wrong-question book. */
export async function chooseMathematics({ button }: Device) {
  await button('请选择').click();
  for (const name of ['九年级', '数学', '上学期', '确定']) await button(name).click();
}
