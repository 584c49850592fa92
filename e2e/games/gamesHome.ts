/*
 * Opens the games as a parent and finds their tabs, cards and cells by role and name.
 */
import type { Device } from '../fixtures';

export async function openGames(device: Device, child = '小明') {
  await device.openAsParent('陈静', { child });
  await device.button('我的').click();
  await device.tap('数趣坊');
}

/**
 * Hidden tabs of the same name are left out, as pages may lie over one another.
 */
export const tab = ({ page }: Device, name: string) => page.getByRole('tab', { name }).filter({ visible: true });

export const cardAction = ({ page }: Device, game: string, action: string) =>
  page.getByRole('group', { name: game }).getByRole('button', { name: action }).click();

export const cells = ({ page }: Device) => page.getByRole('group', { name: '方格' }).getByRole('button');
