import { expect, test } from '../fixtures';

test('a list that could not be read says so, not that it is empty, and can be read again', async ({
  device,
  school,
  page,
}) => {
  const { text, button, tap } = device;
  let broken = 'queryManagedClasses';
  await page.route(
    (address) => address.pathname.endsWith(`/${broken}`),
    (route) => route.fulfill({ status: 502 }),
  );
  await school.givePens();
  await device.open('teacher');
  await device.signIn();
  await tap('班级管理');
  await expect(button('创建学习小组')).toBeVisible();
  await expect(button('重新加载')).toBeVisible();
  await expect(text('您还没有班级', false)).toBeHidden();

  broken = 'queryOneManagerClassStudentV2s';
  await button('重新加载').click();
  await button('进入班级').first().click();
  await expect(button('重新加载')).toBeVisible();
  await expect(text('还没有学生', false)).toBeHidden();
  broken = 'nothing';
  await button('重新加载').click();
  await expect(text('新建学生')).toBeVisible();
});
