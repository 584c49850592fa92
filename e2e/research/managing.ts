/*
 * Takes a device to the management screens and presses a record's spot check. Entering waits for
 * the count of unseen records, so callers can go on as soon as it returns.
 */
import type { Device } from '../fixtures';

export async function openManagement(device: Device, teacher: string, organ = '第一中学') {
  await device.openAsTeacher(teacher, { organ });
  await enterManagement(device);
}

export async function enterManagement({ openFunction, text }: Device) {
  await openFunction('教研管理');
  await text(/^未查看 \d+$/).waitFor();
}

/** Presses "抽查评价" under a record's card. */
export const spotCheck = ({ page }: Device, name: string) =>
  page
    .getByRole('listitem')
    .filter({ has: page.getByRole('group', { name, exact: true }) })
    .getByRole('button', { name: '抽查评价' })
    .click();
