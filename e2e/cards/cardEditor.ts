/*
 * Finds answer options and fills in batches of questions for the tests of the card editor.
 */
import type { Device } from '../fixtures';

/**
 * Only visible checkboxes count, so a hidden copy of the question can't make the locator
 * ambiguous.
 */
export const option = ({ page }: Device, question: number, mark: string) =>
  page
    .getByRole('group', { name: `第${question}题`, exact: true })
    .getByRole('checkbox', { name: mark })
    .filter({ visible: true });

/** Opens "批量加题" and fills in single-choice questions from 1 on. */
export async function fillBatch({ page, button }: Device, end: number) {
  await button('批量加题').click();
  await button('单选题').click();
  await page.getByLabel('开始题号').fill('1');
  await page.getByLabel('结束题号').fill(String(end));
}
