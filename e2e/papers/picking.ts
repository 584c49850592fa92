/*
 * Steps shared by the paper tests, each taking a device whose app is already open.
 */
import type { Device } from '../fixtures';
import { exam } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';

/**
 * Anchored at both ends, so that 1 matches neither 12 nor 21; a final dot is optional.
 */
export const tick = (device: Device, number: number) => device.button(new RegExp(`^选择题目${number}\\.?$`));

export async function openRecombining(device: Device) {
  await device.tap('作业管理');
  await device.button('考卷').click();
  await chooseFromMenu(device, exam, '选题重组');
}

export async function openSource(device: Device, source: string) {
  await device.openFunction('创建作业');
  await device.tap(source);
}
