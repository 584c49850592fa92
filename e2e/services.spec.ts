/*
 * Follows a first start of the teachers' client, which is given two hosts, stores the one that
 * answers and asks for agreement to the privacy terms. The agreement is then given and has to
 * outlast a reload.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, test } from './fixtures';

const updateCheck = '/osmdb/appVersionRest/appUpgradeByAppIdMarketTypeVersion';
const maintenance = '/osmdb/upgrade/queryUpgrade';

test('a dead host is passed over, and nothing is kept without consent', async ({ device, school, page }) => {
  const { port } = new URL(school.address);
  const live = `//127.0.0.1:${port}`;
  // Queued before the app opens, since `next` is for coming calls. Port 1 stands for the dead
  // host, so the second entry has to be chosen.
  await school.next({ path: '/osmdb/upgrade/queryAppApis', reply: { status: 0, data: { apis: ['//localhost:1', live] } } });
  await device.open('teacher', { storage: { verty_privacy_show_key_7: '' } });

  await expect(device.text('服务协议和隐私政策')).toBeVisible();
  await expect(device.text('欢迎使用禾川学伴老师！')).toBeVisible();
  expect((await school.asked('queryAppApis'))[0]!.body).toEqual({ loginType: 'XqtchmToken' });
  expect((await school.asked(updateCheck))[0]!.body).toEqual({ versionStr: '0.0.0', appId: 'hcxbApp', marketType: '3' });
  expect(await page.evaluate(() => phone!.storage.get('random_api_key'))).toBe(live);
  // Both names lead to the same port, so the Host header tells which one a call used.
  const hosts = async (ending: string) => (await school.asked(ending)).map(({ headers }) => `//${headers.host}`);
  await expect.poll(() => hosts('AppMenus')).toEqual([live]);
  await expect.poll(() => hosts(maintenance)).toEqual([`//localhost:${port}`]);

  await device.tap('《用户隐私政策》');
  await expect(device.text('用户隐私政策')).toBeVisible();
  await device.button('关闭').first().click();
  await expect(device.text('用户隐私政策')).toBeHidden();
  await device.button('同意').click();
  await expect(device.text('服务协议和隐私政策')).toBeHidden();
  expect(await page.evaluate(() => phone!.storage.get('verty_privacy_show_key_7'))).toBe('1');

  // The reload runs the init script of `open` again with the same presets, yet the notice has to
  // stay away.
  await page.reload();
  await expect(device.text('立即登录')).toBeVisible();
  await expect(device.text('服务协议和隐私政策')).toBeHidden();
});
