import { expect, type Device } from '../fixtures';

const arrowsOf = ({ page }: Device) => page.getByRole('button', { name: '返回', exact: true, includeHidden: true });

/** Leaves the screen on top by its arrow; ends when it has gone. */
export async function stepBack(device: Device) {
  const before = await arrowsOf(device).count();
  await device.button('返回').click();
  await expect.poll(() => arrowsOf(device).count()).toBeLessThan(before);
}

export async function goHome(device: Device) {
  while ((await arrowsOf(device).count()) > 0) await stepBack(device);
}
