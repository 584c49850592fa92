import { expect, test, type Device } from '../fixtures';
import { openMarking } from '../marking/marking';
import { sharedSheet } from '../reports/reports';
import { inked } from '../shared/ink';
import { homework } from '../shared/seeded';
import { storedOnDevice } from './storedOnDevice';

/** Each is looked for in the name and the content of whatever is stored. */
const traces = {
  name: /王芳/,
  students: /陈.?晨/,
  work: new RegExp(homework),
  handwriting: /^strokes /,
  spreadsheet: /^entries .*\.xlsx/,
};

async function tracesOn({ page }: Device) {
  const stored = Object.entries(await storedOnDevice(page)).map((entry) => entry.join(' '));
  // The covered screens too.
  const all = [...stored, await page.evaluate(() => document.body.textContent)];
  return Object.keys(traces).filter((kind) => all.some((text) => traces[kind as keyof typeof traces].test(text)));
}

test('the next user of a device finds nothing of the former one on it', async ({ device, school }) => {
  await school.givePens();
  await device.openAsTeacher();
  const token = await device.page.evaluate(() => String(phone.storage.get('storage_user_login_token_key')));
  await openMarking(device, '按页');
  await expect.poll(() => inked(device)).toEqual([true]);
  await device.button('返回').click();
  await device.pressOn(homework, '答题报告');
  await expect(device.text(/^07陈/)).toBeVisible();
  await sharedSheet(device);
  await expect.poll(() => tracesOn(device)).toEqual(Object.keys(traces));

  await device.signOut();
  await device.tap('立即登录');
  await expect(device.field('请输入手机号/账号')).toBeEmpty();
  await device.button('关闭').click();
  await device.rest();
  await device.signIn('13800000003');
  await expect(device.text('周敏')).toBeVisible();

  await expect.poll(() => tracesOn(device)).toEqual([]);
  const stored = await storedOnDevice(device.page);
  expect(JSON.stringify(stored)).not.toContain(token);
  expect(Object.keys(stored).filter((place) => /^entries \/(cache|external)/.test(place))).toEqual([]);
});
