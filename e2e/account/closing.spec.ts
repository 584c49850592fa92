/*
 * Checks what a device still stores of a family's account once that account has been closed.
 * askToClose signs in, lets the pen write and stops at the question whether to close; each test
 * then disturbs the closing request or its reply, or leaves both alone, before 注销 is pressed. What
 * is stored is reduced by left to the names of the traces found in it, so an empty list means that
 * nothing was found.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Device, type School } from '../fixtures';
import { handWith } from '../shared/hand';
import { lose } from '../shared/lose';
import { penOf } from '../shared/seeded';
import { storedOnDevice } from './storedOnDevice';

/** Each is looked for in the name and the content of whatever is stored. */
const traces = {
  name: /陈建华/,
  number: /13800000002/,
  child: /陈.?晨/,
  school: /第一中学/,
  class: /35班/,
  writing: /^strokes /,
};

/** What of it the device still has. */
async function left(page: Page) {
  // Name and content become one text that begins with the name, which is why ^strokes can single
  // out entries by the start of their name.
  const stored = Object.entries(await storedOnDevice(page)).map((entry) => entry.join(' '));
  return Object.entries(traces).flatMap(([kind, sign]) => (stored.some((text) => sign.test(text)) ? kind : []));
}

async function askToClose(device: Device, school: School) {
  // Set before the pen writes, so that the strokes are still waiting on the device when the traces
  // are looked for.
  await school.next({ path: '/qbms/strokeRest/addStudentStrokes', drop: true, times: 1000 });
  await school.givePens();
  await device.open('student');
  await device.signInByCode('13800000002');
  await device.sees('登录成功');
  const hand = handWith(school, penOf.陈晨);
  await hand.connected();
  await hand.write(1);
  // Every kind has to be found first, or the empty list after the closing would prove nothing.
  await expect.poll(() => left(device.page)).toEqual(Object.keys(traces));
  await device.press('关闭', '我的', '设置');
  await device.tap('注销帐号');
}

const closing = /updateOwnXquser$/;
const errorPage = { status: 502, contentType: 'text/html', body: '<h1>Bad Gateway</h1>' };

const ended = '登录已失效，请重新登录';

for (const [when, told, prepare] of [
  ['', '注销成功', () => undefined],
  [', also when the reply to its closing got lost', ended, (page: Page) => lose(page, closing)],
  [
    ', also when error pages took the place of that reply and the next',
    ended,
    async (page: Page) => {
      await page.route(/queryLoginUserByUserId$/, (route) => route.fulfill(errorPage), { times: 1 });
      await lose(page, closing);
    },
  ],
] as const)
  test(`a closed account leaves nothing of its own on the device${when}`, async ({ device, school, page }) => {
    await askToClose(device, school);
    // Comes after the sign-in, as a lookup of the user made there would otherwise use up the
    // single error page.
    await prepare(page);
    await device.press('注销');
    await device.sees(told, '立即登录');
    await expect.poll(() => left(page)).toEqual([]);
  });

test('an account whose closing never arrived keeps what it has on the device', async ({ device, school, page }) => {
  await askToClose(device, school);
  // An aborted request never reaches the school, so the account lives on and its unsent writing
  // has to outlast even the sign-out below.
  await page.route(closing, (route) => route.abort(), { times: 1 });
  await device.press('注销');
  await device.sees('请检查网络后重试');
  await device.leaveAndReturn();
  await device.signOut();
  expect(await left(page)).toContain('writing');
});
