import { expect, test } from '../fixtures';
import { handWith } from '../shared/hand';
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

test('a closed account leaves nothing of its own on the device', async ({ device, school, page }) => {
  const left = async () => {
    const stored = Object.entries(await storedOnDevice(page)).map((entry) => entry.join(' '));
    return Object.entries(traces).flatMap(([kind, sign]) => (stored.some((text) => sign.test(text)) ? kind : []));
  };
  await school.next({ path: '/qbms/strokeRest/addStudentStrokes', drop: true, times: 1000 });
  await school.givePens();
  await device.open('student');
  await device.signInByCode('13800000002');
  await device.sees('登录成功');
  const hand = handWith(school, penOf.陈晨);
  await hand.connected();
  await hand.write(1);
  await expect.poll(left).toEqual(Object.keys(traces));
  expect(await page.evaluate(() => phone.handedOver('setUser').at(-1))).toEqual([
    { id: expect.any(String), username: '陈建华' },
  ]);

  await device.press('关闭', '我的', '设置');
  await device.tap('注销帐号');
  await device.press('注销');
  await device.sees('注销成功');
  await expect.poll(left).toEqual([]);
  expect(await page.evaluate(() => phone.handedOver('setUser').at(-1))).toEqual([{}]);
});
