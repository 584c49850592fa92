import { expect, type Device } from '../fixtures';

/** Back through all open screens, each by its arrow. */
export async function goHome({ page, button }: Device) {
  const arrows = page.getByRole('button', { name: '返回', exact: true, includeHidden: true });
  for (let left = await arrows.count(); left > 0; left--) {
    await button('返回').click();
    await expect(arrows).toHaveCount(left - 1);
  }
}
