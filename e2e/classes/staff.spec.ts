/*
 * Plays administrators who manage a school's teachers, appoint course teachers and invite
 * colleagues, who then register on devices of their own. Tests that change the list of teachers
 * sign in as head, whose small school makes the counts easy to follow; the others use the default
 * teacher. openTeachers leads to the list, while introduce and register split a registration at
 * the point where the ways by picture and by code differ. What a form sent is read from the
 * request bodies that the school keeps.
 */
import { currentWeek } from '../../school/rules/time/terms';
import { organIds } from '../../school/seed/organs';
import { teacherId } from '../../school/seed/teachers';
import { TestDevice } from '../../school/testDevice';
import { expect, test, type Device } from '../fixtures';
import { savedAnswers } from '../shell/savedAnswers';

/** The only administrator of a school with one more teacher. */
const head = '13800000003';

/**
 * The entry 班务管理 stands on the same screen as the list, so seeing it means that the screen has
 * opened.
 */
async function openTeachers({ openFunction, text }: Device) {
  await openFunction('教师管理');
  await expect(text('班务管理')).toBeVisible();
}

test('an administrator adds, edits, finds and deletes a teacher', async ({ device, school }) => {
  const { text, button, field, tap } = device;
  await device.openAsTeacher(head);
  await tap('跳过');
  await openTeachers(device);
  await expect(text('共2人')).toBeVisible();
  // The first loading asks for ten teachers and sets no filter: the list of grades and the domain
  // are empty.
  expect(await school.body('/queryOrganOwnUser')).toEqual({
    pageNumber: 1,
    pageSize: 10,
    gradeIds: [],
    userDomain: {},
  });

  await button('新增老师').click();
  // A locator is looked up anew at each use, so this one stays valid while the form is redrawn,
  // and can also tell that the form has closed.
  const done = button('完成');
  await field('请输入老师姓名').fill('钱进');
  // The list's search field has the same placeholder as the one in the form. The form's comes
  // last.
  await field('请输入手机号').last().fill('13811112222');
  await tap('任课老师');
  await tap('物理');
  await tap('九年级');
  await tap('人教版');
  await expect(done).toBeEnabled();
  // Another subject: what was chosen for the first one goes.
  await tap('化学');
  await expect(text('人教版')).toBeHidden();
  // Without an edition the form is incomplete again, so grade and edition have to be chosen a
  // second time below.
  await expect(done).toBeDisabled();
  await device.rest();
  await tap('九年级');
  await tap('人教版');
  await device.submitAfterRefusal(done, '/osmdb/userRest/addUser');
  await expect(text('新增成功')).toBeVisible();
  await expect(done).toBeHidden();
  await expect(text('共3人')).toBeVisible();
  // Both subjects are sent: choosing 化学 cleared grade and edition but kept 物理. The object is used
  // again for the edit, which must send the unchanged fields too.
  const form = {
    name: '钱进',
    mobile: '13811112222',
    sex: 0,
    status: 0,
    subjectIds: ['8', '9'],
    gradeIds: ['109'],
    editionIds: ['201'],
    organRoleDomainList: [{ id: expect.any(String) }],
  };
  expect(await school.body('/addUser')).toEqual(form);

  // With the form closed, the placeholder fits the search field alone, so last() isn't needed.
  // Seven digits of the number are enough to find the teacher.
  await field('请输入手机号').fill('1381111');
  await expect(text('共1人')).toBeVisible();
  await tap('编辑');
  // The number can be set for a new teacher but not changed in an edit.
  await expect(field('请输入手机号').last()).not.toBeEditable();
  await expect(device.page.getByRole('checkbox', { name: '任课老师' })).toBeChecked();
  await field('请输入老师姓名').fill('钱进步');
  await button('确定').click();
  await expect(text('修改成功')).toBeVisible();
  await expect(text('钱进步')).toBeVisible();
  expect(await school.body('/updateUserOrganV2')).toEqual({ ...form, name: '钱进步', id: expect.any(String) });

  // Clearing the number must bring back all three teachers before the search by name is tried on
  // its own.
  await button('清空').click();
  await expect(text('共3人')).toBeVisible();
  await field('请输入姓名').fill('钱进步');
  await expect(text('共1人')).toBeVisible();
  await device.swipeLeft(text('账号：13811112222'));
  await tap('删除');
  await expect(text('此操作将会删除该教师\n确定要删除吗？')).toBeVisible();
  await button('确定').click();
  await expect(text('删除成功')).toBeVisible();
  // The search for 钱进步 still applies, so the list is empty although two teachers remain.
  await expect(text('暂无老师数据')).toBeVisible();
  // The ID was left open in the check of the edit. Taken from that request, it shows that the same
  // teacher was deleted.
  const { id } = await school.body('/updateUserOrganV2');
  expect(await school.body('/deleteUserOrgans')).toEqual([{ id }]);
});

test('what a choice brings into the form of a teacher comes into view, but not away from what is being typed', async ({
  device,
  school,
}) => {
  const { button, field, group, tap } = device;
  await device.openAsTeacher(head);
  await tap('跳过');
  await openTeachers(device);
  await button('新增老师').click();
  await tap('物理');
  await tap('九年级');
  await tap('请选择主教年级');
  // A ratio of 1 asks for the whole group, not just its upper edge.
  await expect(group('请选择版本')).toBeInViewport({ ratio: 1 });

  // What was chosen for the first subject goes, and yet nothing moves.
  const placeOf = async (chip: string) => (await button(chip).boundingBox())!.y;
  // The position is measured from the top of the viewport, so a scroll would show as well as a
  // shift in the layout.
  const place = await placeOf('化学');
  await tap('化学');
  await expect(group('请选择版本')).toBeHidden();
  expect(await placeOf('化学')).toBe(place);
  // These taps bring the editions back, so that the last part begins with a subject and a grade in
  // place.
  await tap('化学');
  await tap('九年级');
  await button('人教版').waitFor();

  // The editions come 1500 ms late, which leaves time to put the cursor into the name field first.
  // Their arrival must then not scroll that field away.
  await school.next({ path: '/osmdb/organPrimary/queryOrganEditions', delay: 1500 });
  await tap('八年级');
  const name = field('请输入老师姓名');
  await name.click();
  await expect(button('人教版')).toBeAttached();
  await device.rest();
  await expect(name).toBeInViewport();
});

test('a teacher who is edited twice keeps the role of the first edit', async ({ device, school, page }) => {
  const { text, button, tap } = device;
  const role = page.getByRole('checkbox', { name: '教务主任' });
  await device.openAsTeacher(head);
  await tap('跳过');
  await openTeachers(device);
  await text('编辑').last().click();
  await role.click();
  await button('确定').click();
  await expect(text('修改成功')).toBeVisible();
  await expect(role).toBeHidden();

  await device.rest();
  // Planned after the first edit is done, so that the delay meets the second opening of the form.
  // The box is then read once with isChecked; an assertion that retries would also pass when the
  // late roles put it right.
  await school.next({ path: '/osmdb/userOrganRoleRest/queryUserOwnUseOrganRoles', delay: 1500 });
  await text('编辑').last().click();
  await expect(role).toBeVisible();
  // At once, not only when the roles have come late: until then none is offered.
  expect(await role.isChecked()).toBe(true);
});

test('the filter takes one subject and one grade', async ({ device, school }) => {
  const { text, button, tap } = device;
  await device.openAsTeacher();
  await openTeachers(device);
  await expect(text('共11人')).toBeVisible();
  await tap('全部');
  // Nothing has been chosen yet, so there is nothing to confirm.
  await expect(button('确定')).toBeDisabled();
  // Two grades and two subjects are tapped in turn, and the later one replaces the earlier: 九年级
  // and 英语 remain, which the request confirms with one grade and one subject.
  await tap('七年级');
  await tap('数学');
  await tap('英语');
  await tap('九年级');
  await button('确定').click();
  await expect(text('九年级、英语、')).toBeVisible();
  await expect(text('赵雪梅')).toBeVisible();
  await expect(text('共1人')).toBeVisible();
  expect(await school.body('/queryOrganOwnUser')).toMatchObject({ gradeIds: ['109'], subjectId: '3' });
  await button('清空筛选').click();
  await expect(text('共11人')).toBeVisible();
});

test('an administrator appoints course teachers, who then have the class', async ({ device, school }) => {
  const { text, button, field, tap } = device;
  await device.openAsTeacher();
  await openTeachers(device);
  await tap('班务管理');
  await expect(text('初一12班')).toBeVisible();
  await expect(button('全部班级')).toBeHidden();
  await expect(text('黄建国')).toBeVisible();
  // The answer takes 3000 ms, yet the teacher's name has to go within 1500 ms. So it must be the
  // change of year that clears the screen, not the arrival of the new classes.
  await school.next({ path: '/xqdb/class/queryClasses', delay: 3000 });
  // The label is computed from the current week, so the test holds in later school years.
  await button(String(currentWeek().schoolYear - 1)).click();
  // Nobody can change the former year's class under the new year.
  await expect(text('黄建国')).toBeHidden({ timeout: 1500 });
  await button('全部班级').click();
  await tap('22班');

  await expect(text('马丽华')).toBeVisible();
  await button('编辑生物').click();
  await expect(text('13800000001')).toBeVisible();
  await expect(text('13800000010')).toBeHidden();
  // This search wants a complete number and says so, whereas the list of teachers is content with
  // a part.
  await field('请输入手机号进行搜索').fill('138000');
  await expect(text('请输入正确的手机号')).toBeVisible();
  await field('请输入手机号进行搜索').fill('13800000009');
  await expect(text('13800000001')).toBeHidden();
  await tap('何志远');
  await device.submitAfterRefusal(button('确定'), '/xqdb/class/setClassCourseTeacherRelation');
  await expect(text('修改成功')).toBeVisible();
  // Just the new teacher is sent; 马丽华, who already has the course, isn't repeated.
  const { ccts } = (await school.body('/setClassCourseTeacherRelation')) as { ccts: object[] };
  expect(ccts).toEqual([{ courseId: expect.any(String), teacherId: teacherId('何志远') }]);

  // On a low screen there is no room for the menu below its row.
  await device.page.setViewportSize({ width: 360, height: 640 });
  await button('生物的所有老师').click();
  await expect(text('何志远')).toBeInViewport({ ratio: 1 });
  await tap('马丽华');
  await expect(text('确定删除任教老师马丽华吗？')).toBeVisible();
  await button('确定').click();
  await expect(text('删除成功')).toBeVisible();
  await expect(button('删除何志远')).toBeVisible();

  // Signs in to the school without a page and asks which classes that teacher manages, so the
  // outcome is judged from the teacher's side and not from the administrator's screen.
  const classesOf = async (mobile: string) => {
    const teacher = await new TestDevice(school).signIn(mobile, organIds.first);
    return (await teacher.get<{ name: string }[]>('/xqdb/class/queryManagedClasses')).map(({ name }) => name);
  };
  // This is the number by which 何志远 was found above.
  expect(await classesOf('13800000009')).toContain('22班');
  expect(await classesOf('13800000010')).not.toContain('22班');
});

/** The form of a new teacher, up to what the way of registration asks for. */
async function introduce(device: Device, mobile: string, name: string) {
  await device.field('请输入手机号码').fill(mobile);
  await device.button('获取验证码').click();
  await device.typeCode();
  await device.field('为方便管理老师，请输入真实姓名').fill(name);
}

/**
 * Taps the choices in the order given. The school's name at the end shows that the new teacher has
 * landed in the school that sent the invitation.
 */
async function register(device: Device, choices: string[]) {
  for (const choice of choices) await device.tap(choice);
  await device.button('确定').click();
  await expect(device.text('登录成功')).toBeVisible();
  await device.tap('跳过');
  await expect(device.text('第一中学')).toBeVisible();
}

test('an administrator hands out a QR picture and a code, and new teachers register by them', async ({
  device,
  school,
  anotherDevice,
}) => {
  const { text, button, field, tap, page } = device;
  await device.openAsTeacher();
  await button('我的').click();
  await tap('邀请码');
  await tap('第一中学');
  await button('保存图片').click();
  await expect(text('已保存到相册')).toBeVisible();
  // The first argument of the first call is the file's path. Its content travels as base64 to the
  // second device, which picks it as a picture.
  const base64 = await page.evaluate(() => phone.readFile(phone.handedOver('saveToAlbum')[0]![0] as string));
  expect(await school.body('/queryAndAddQrcodeDomain')).toMatchObject({ type: '61', userType: 2, isUseOrganLabel2: 0 });

  await button('邀请码').click();
  const code = field('请自定义4位数字');
  await expect(code).toHaveValue('1234');
  // A letter among the four characters keeps the code from being confirmed.
  await code.fill('012a');
  await expect(button('确定')).toBeDisabled();
  await code.fill('0123');
  await button('确定').click();
  await expect(text('设置成功')).toBeVisible();
  // The code is sent as a number, so 0123 arrives as 123. It has to be filled up to four digits
  // again wherever it is shown, copied or typed in.
  expect(await school.body('/updateOrganInviteCode')).toMatchObject({ inviteCode: 123 });
  // The emptied field has two uses: copying must be refused, and what stands there after the
  // return must have been loaded anew.
  await code.fill('');
  await button('复制').click();
  await expect(text('请输入邀请码')).toBeVisible();
  await button('返回').click();
  await tap('第一中学');
  await button('邀请码').click();
  await expect(code).toHaveValue('0123');
  expect(await savedAnswers(page)).not.toContain('inviteCode');
  await button('复制').click();
  await expect(text('已复制到剪贴板')).toBeVisible();
  // A single call: the refused attempt with the empty field copied nothing.
  expect(await page.evaluate(() => phone.handedOver('copyText'))).toEqual([['0123']]);

  const byPicture = await anotherDevice();
  await byPicture.open('teacher');
  await byPicture.tap('立即登录');
  await byPicture.tap('扫码注册');
  // The file is laid ready before the tap on 相册 that asks for it.
  await byPicture.page.evaluate((file) => phone.pick([file]), { name: '邀请.png', type: 'image/png', base64 });
  await byPicture.tap('相册');
  await introduce(byPicture, '13700000001', '钱进');
  // The way by picture also offers a class, which the new teacher then has at once. The way by
  // code below chooses none.
  await register(byPicture, ['语文', '七年级', '人教版', '11班']);
  await byPicture.tap('班级管理');
  await expect(byPicture.text('11班')).toBeVisible();

  const byCode = await anotherDevice();
  await byCode.open('teacher');
  await byCode.tap('立即登录');
  await byCode.tap('邀请码注册');
  await introduce(byCode, '13700000002', '孙力');
  await byCode.field('请输入邀请码').fill('0123');
  await register(byCode, ['语文', '七年级', '人教版']);
});

test('a picture that cannot be had or kept is no success', async ({ device, page }) => {
  const { text, button, tap } = device;
  await device.openAsTeacher();
  await button('我的').click();
  await tap('邀请码');
  await tap('第一中学');
  // The requests are cut off once the button is enabled, so that the failure meets the saving and
  // not the preparation of the screen.
  await expect(button('保存图片')).toBeEnabled();
  await page.route(/\/qr\/.*\.png/, (route) => route.abort());
  await button('保存图片').click();
  await expect(text('图片下载失败，请重试')).toBeVisible();
  expect(await page.evaluate(() => phone.handedOver('saveToAlbum'))).toEqual([]);
});
