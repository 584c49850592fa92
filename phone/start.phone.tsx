/*
 * Drives whole starts of the app on a simulated phone and checks what a user sees when the
 * network, the secure store or the disk space fails. Each test sets a flag on the shared phone or
 * the room of the database, starts the app, taps by visible text, then waits for other text or for
 * files to vanish. A second start within a test is a restart on the same phone, where the former
 * login and files are still to be dealt with.
 */
import { existsSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { device, phone } from './shared/device';
import { school } from './shared/school';
import { setRoom } from './system/sqlite';

// The second test ends with isLocked still true; without this reset the third would begin with an
// unreadable store.
afterEach(() => Object.assign(phone, { isTestBarred: false, isLocked: false }));

test('a first start leads through the privacy notice, also where the makers of the phones are barred', async () => {
  phone.isTestBarred = true;
  await device.start();
  const { BackHandler } = jest.requireActual<typeof import('react-native')>('react-native');
  const exit = jest.spyOn(BackHandler, 'exitApp');
  await device.tap('拒绝');
  // Only Android lets an app close itself.
  if (phone.isIos) await device.sees('点击“同意”后才能使用');
  else expect(exit).toHaveBeenCalled();

  await device.tap('同意');
  await device.sees('立即登录');
  // isTestBarred still holds here, so the network counts as connected but not as reachable.
  await device.until(() => !/服务协议|当前网络不通畅/.test(device.seen()), 'no complaint about a network that works');

  const [code] = await school.control<{ picture: string }[]>('codes');
  const picture = await fetch(school.address + code!.picture);
  phone.pick({ name: 'code.png', type: 'image/png', bytes: new Uint8Array(await picture.arrayBuffer()) });
  const { qrcodeManager } = jest.requireActual<typeof import('@/platform/media/qrcode')>('@/platform/media/qrcode');
  // pop() takes the picture off the queue again, so no picker is left to offer it.
  expect(await qrcodeManager.scanImage(phone.picks.pop()![0]!.uri)).toMatch(/smQrId=/);
});

test('a login outlives a secure store that can’t be read for a while, and ends with a lost one', async () => {
  await device.openAsTeacher();
  await device.sees('王芳');
  phone.isLocked = true;
  await device.start();
  await device.tap('重试');
  await device.sees('无法读取手机的安全存储');
  phone.isLocked = false;
  await device.tap('重试');
  await device.sees('王芳');

  const report = join(phone.root, 'cache/report.pdf');
  writeFileSync(report, '%PDF');
  phone.isLocked = true;
  await device.start();
  await device.tap('重新登录', '同意');
  await device.sees('立即登录');
  await device.until(() => !existsSync(report), 'a phone without the former user’s files');
});

test('a full phone opens the app, and lets a user sign out for good', async () => {
  await device.openAsTeacher();
  await device.sees('王芳');
  setRoom('full');
  await device.start();
  await device.sees('王芳');

  // What is deleted with the login makes the room.
  const photo = join(phone.root, 'cache/page.jpg');
  // Deleting a file through files.ts reports its size to gainRoom, here 200,000 bytes.
  writeFileSync(photo, Buffer.alloc(200_000));
  await device.signOut();
  await device.until(() => !existsSync(photo), 'a phone without the former user’s photos');
  await device.wait(1000);
  // Shows that the sign-out was stored and not merely displayed.
  await device.start();
  await device.sees('立即登录');

  await device.openAsTeacher();
  await device.sees('王芳');
  setRoom('full');
  // No big file was put in the cache this time. The last tap is already a retry, and it must fail
  // as well while the room is full.
  await device.tap('我的', /^设置$/, '退出登录', '确定', '重试');
  await device.sees('手机空间已满');
  setRoom('free');
  await device.tap('重试');
  await device.sees('立即登录');
  await device.wait(1000);
  await device.start();
  await device.sees('立即登录');
});
