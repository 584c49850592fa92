import type { Device } from '../fixtures';
import { chooseFromMenu, exam } from '../works/homework';

export const tick = (device: Device, number: number) => device.button(new RegExp(`^选择题目${number}\\.?$`));

export async function openRecombining(device: Device) {
  await device.tap('作业管理');
  await device.button('考卷').click();
  await chooseFromMenu(device, exam, '选题重组');
}

export async function openSource(device: Device, source: string) {
  await device.tap('查看全部');
  await device.tap('创建作业');
  await device.tap(source);
}
