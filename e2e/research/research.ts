import type { Locator } from '@playwright/test';
import type { Device, School } from '../fixtures';

export async function openResearch(device: Device, school: School, teacher: string, tab: string) {
  await school.givePens();
  await device.openAsTeacher(teacher, { organ: '第一中学' });
  await device.tap('我的教研');
  await device.text('创建公开课').waitFor();
  await device.tap(tab);
}

/** A card, a row of a form or an item of an appraisal; of several the one on top. */
export const groupOf = ({ page }: Device, name: string | RegExp) =>
  page.getByRole('group', { name, exact: true }).filter({ visible: true }).last();

export const press = (holder: Locator, name: string) => holder.getByRole('button', { name, exact: true }).click();

/** The button of the sheet on top. */
export const pressOnTop = (device: Device, name: string) => device.button(name).last().click();
