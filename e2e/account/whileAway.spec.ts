import { expect, test } from '../fixtures';

test('a mother who comes back to the app finds the child as the father has left it', async ({ device, school }) => {
  await device.openAsParent('陈静', { child: '小明' });
  await device.sees('小明');
  const father = await school.asParent('陈静', '小明');
  const [child] = await father.get<{ id: string }[]>('/xqdb/student/currentXqUserStudents');
  await father.get('/xqdb/student/updateStudent', { id: child!.id, name: '明明' });
  await device.leaveAndReturn();
  await device.sees('明明');
});

test('a teacher whom a school has let go while she was away goes on in her other one', async ({ device, school }) => {
  await device.openAsTeacher('刘洋', { organ: '第一中学' });
  await device.sees('《岳阳楼记》阅读练习');
  const administrator = await school.asTeacher();
  const staff = await administrator.get<{ id: string; userDomain: { name: string } }[]>(
    '/osmdb/userOrganRest/queryOrganOwnUser',
  );
  const { id } = staff.find(({ userDomain }) => userDomain.name === '刘洋')!;
  await administrator.get('/osmdb/userOrganRest/deleteUserOrgans', [{ id }]);

  await device.leaveAndReturn();
  await device.tap('请选择学校');
  await expect(device.text('第一中学')).toHaveCount(0);
  await device.tap('第二中学');
  await device.sees('切换成功', '第二中学');
});
