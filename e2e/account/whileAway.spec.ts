/*
 * Checks how a running app catches up with what changed while it was in the background or cut off.
 * Each test brings a screen into view, changes the school's data, its next reply or the clock,
 * then lets the app return or connect again and looks for the new state.
 */
import { socketOf } from '../classroom/classroom';
import { expect, test } from '../fixtures';
import { chooseMathematics, quiz, rowOf } from '../student/family';

test('a mother who comes back to the app finds the child as the father has left it', async ({ device, school }) => {
  await device.openAsParent('陈静', { child: '小明' });
  await device.sees('小明');
  // Signed in under the same name as the device, so that the renamed child is the one on its
  // screen.
  const father = await school.asParent('陈静', '小明');
  const [child] = await father.get<{ id: string }[]>('/xqdb/student/currentXqUserStudents');
  await father.get('/xqdb/student/updateStudent', { id: child!.id, name: '明明' });
  await device.leaveAndReturn();
  await device.sees('明明');
});

test("a hand-in that is open ends when the father's phone has gone on with the sister", async ({ device, school }) => {
  await school.givePens();
  await device.openAsParent('陈静', { child: '小明' });
  await device.pressOn(quiz, '无笔提交');
  await rowOf(device, 1).waitFor();
  const father = await school.asParent('陈静', '小红');
  // Read by the phone that has 小红 chosen, then queued as the next reply on that path, so the
  // returning device is told of the sister.
  const data = await father.get('/xqdb/xqUserStudent/xqUserHasStudentInCache', {});
  await school.next({ path: '/xqdb/xqUserStudent/xqUserHasStudentInCache', reply: { status: 0, data } });
  await device.leaveAndReturn();
  await device.sees('已切换到小红', '小红');
  // The hand-in was opened for 小明, so its rows may not stay once 小红 is the child.
  await expect(rowOf(device, 1)).toBeHidden();
});

test('a teacher whom a school has let go while she was away goes on in her other one', async ({ device, school }) => {
  await device.openAsTeacher('刘洋', { organ: '第一中学' });
  await device.sees('《岳阳楼记》阅读练习');
  const administrator = await school.asTeacher();
  const staff = await administrator.get<{ id: string; userDomain: { name: string } }[]>(
    '/osmdb/userOrganRest/queryOrganOwnUser',
  );
  // The id is that of the staff entry, not one from the userDomain inside it. Deleting the entry
  // ends her place in this school and leaves 第二中学 to choose.
  const { id } = staff.find(({ userDomain }) => userDomain.name === '刘洋')!;
  await administrator.get('/osmdb/userOrganRest/deleteUserOrgans', [{ id }]);

  await device.leaveAndReturn();
  await device.tap('请选择学校');
  await expect(device.text('第一中学')).toHaveCount(0);
  await device.tap('第二中学');
  await device.sees('切换成功', '第二中学');
});

test('homework that was given while the app had no way to the school shows once it has one', async ({
  device,
  school,
}) => {
  const socket = await socketOf(device);
  await device.openAsParent();
  await device.sees('二次函数的图象与性质');
  // Until what was read is no longer fresh.
  await device.page.waitForTimeout(2500);
  await socket.cut();
  const data = [{ id: 'new', name: '今天的作业' }];
  // Queued after the cut, so the new title can reach the screen only by a request made since then.
  await school.next({ path: '/qbms/userPeriodRest/queryOwnRecentlyQbsV2', reply: { status: 0, data } });
  socket.restore();
  await device.sees('今天的作业');
});

test("a family that left the week's wrong questions open finds those of the next day, too", async ({
  device,
  school,
}) => {
  const { clock } = device.page;
  const lastDay = async () => (await school.body('/queryOwnSfsToNeaten')).endTime;
  await clock.install();
  await school.givePens();
  await device.openAsParent();
  await device.tap('错题管理');
  await chooseMathematics(device);
  await device.sees('共有错题3道');
  // setHours returns milliseconds, here those of 23:59:59.000 today, the end that the app must ask
  // for.
  const today = new Date().setHours(23, 59, 59, 0);
  expect(await lastDay()).toBe(today);
  await clock.setSystemTime(Date.now() + 24 * 3600_000);
  await device.leaveAndReturn();
  // Polled, because the request follows the return with some delay; the end must have moved by
  // exactly 86,400,000 ms.
  await expect.poll(lastDay).toBe(today + 24 * 3600_000);
});
