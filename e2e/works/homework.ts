import type { Device } from '../fixtures';

export async function chooseFromMenu(device: Device, card: string, entry: string) {
  await device.pressOn(card, '更多操作');
  await device.button(entry).last().click();
}
