/*
 * Brings a signed-in teacher of 第一中学 to one tab of 我的教研, with pens arranged before the app starts.
 */
import type { Device, School } from '../fixtures';

export async function openResearch(device: Device, school: School, teacher: string, tab: string) {
  await school.givePens();
  await device.openAsTeacher(teacher, { organ: '第一中学' });
  await device.tap('我的教研');
  await device.text('创建公开课').waitFor();
  await device.tap(tab);
}
