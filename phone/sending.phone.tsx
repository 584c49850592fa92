/*
 * Sends a form whose answer is slow and a refusal, and meanwhile presses another choice in it. The
 * form must still be there afterwards, and a second try must send the same body as the first.
 */
import { device, phone } from './shared/device';
import { school } from './shared/school';

const forms = [
  {
    what: 'a sheet',
    async open() {
      await device.openAsTeacher();
      await device.tap('我的', '王芳', '年级', '七年级');
    },
    other: '八年级',
    press: '确定',
    path: '/osmdb/userOrganPrimary/updateGradeEditionSubject',
  },
  {
    what: 'a screen',
    async open() {
      await device.openAsParent();
      await device.tap('生成错卷');
    },
    other: '版式5',
    press: '出卷',
    path: '/qbms/userWeeklyQbrRest/changeUserWeeklyQbrToQbr',
  },
];

/** Also where a screen reader finds nothing. */
const at = (name: string) =>
  device.all(({ props }) => props.accessibilityLabel === name || props.children === name).at(-1);

test.each(forms)('$what takes no touches while it is being sent', async ({ what, open, other, press, path }) => {
  await school.givePens();
  await open();
  // The delay leaves time for the touches below, and the refusal leaves the form open for a second
  // try.
  await school.next({ path, delay: 3000, reply: { status: 1, errMsg: '服务繁忙' } });
  await device.tap(press);
  await school.body(path);
  await device.press(() => at(other), other);
  if (what === 'a sheet' && !phone.isIos) await device.pressBack();
  await device.sees('服务繁忙');
  await device.tap(press);
  await device.until(async () => (await school.asked(path)).length === 2, 'a second try');
  const [first, second] = await school.asked(path);
  // Had the press on the other choice been taken, the second body would carry it.
  expect(second!.body).toEqual(first!.body);
});
