/*
 * Drives the parent's app through adding, switching and deleting children, joining a class by its
 * code and linking to a child who is known already. The tests act through the labels on the screen
 * and check what it shows; several also check the bodies that the school received. Where a second
 * person or phone is needed, it acts through requests alone, before the app comes to the step that
 * depends on it.
 */
import { TestDevice } from '../../school/testDevice';
import { expect, test, type School } from '../fixtures';
import { classOf } from '../shared/seeded';

/**
 * In the first test, signing in with this number leads to the choice between 扫码进班 and 新建学生, so the
 * account must start without a child.
 */
const newParent = '13911112222';

/** The picture of a class's code, as its teacher hands it out. */
async function classCode(school: School, id: string) {
  const teacher = await school.asTeacher();
  const picture = await teacher.get<string>('/osmdb/qrcodeRest/queryOwnSimpleQrcodeUrl', {
    otherParameters: `organClassId=${id}`,
  });
  // The school answers with where the picture lies, so its bytes take a second request. As base64
  // text they pass into the page as plain data, an argument of page.evaluate.
  const base64 = Buffer.from(await (await fetch(picture)).arrayBuffer()).toString('base64');
  return { name: '二维码.png', type: 'image/png', base64 };
}

test('a new parent adds two children, switches between them and deletes one', async ({ device, school }) => {
  const { text, button, field, tap } = device;
  await school.givePens();
  await device.open('student');
  await device.signInByCode(newParent);
  await expect(text('扫码进班')).toBeVisible();

  await tap('新建学生');
  await field('请输入真实姓名').fill('王小明');
  await tap('女生');
  await button('确定').click();
  await expect(text('登录成功')).toBeVisible();
  // The form was given no date, so the app fills one in; it is split off and checked by its shape
  // only. The other fields must match exactly, with 女生 sent as sex 0.
  const { brith, ...child } = await school.body('/student/xqUserAddStudent');
  expect(child).toEqual({ name: '王小明', sex: 0 });
  expect(brith).toMatch(/^\d{4}-\d\d-\d\d$/);
  await expect(text('王小明')).toBeVisible();

  await tap('王小明');
  await expect(text('切换学生')).toBeVisible();
  await tap('添加学生');
  await field('请输入真实姓名').fill('王小红');
  // A second tap would add her twice.
  await school.next({ path: '/xqdb/student/xqUserAddStudent', delay: 500 });
  await button('确定').click();
  // The reply held back for 500 ms keeps the request open long enough to see the disabled button;
  // an immediate one could be over before this check.
  await expect(button('确定')).toBeDisabled();
  await expect(text('添加成功')).toBeVisible();
  // Adding a child does not switch to her: 王小明 stays chosen until 王小红 is pressed and 确定 confirms
  // it.
  await expect(button('王小明')).toHaveAttribute('aria-pressed', 'true');
  await button('王小红').click();
  await expect(button('王小红')).toHaveAttribute('aria-pressed', 'true');
  await button('确定').click();
  await expect(text('切换成功')).toBeVisible();
  await expect(text('切换学生')).toBeHidden();
  await tap('王小红');
  await expect(text('切换学生')).toBeVisible();

  await device.swipeLeft(button('王小红'));
  await tap('删除');
  await expect(text('此操作将会删除该学生所有\n数据，确定要删除吗？')).toBeVisible();
  // The sheet for switching has a 确定 of its own, and the question lies over it, so the last one in
  // the page is meant.
  await button('确定').last().click();
  await expect(text('删除成功')).toBeVisible();
  await expect(text('王小红')).toBeHidden();
  await expect(button('王小明')).toHaveAttribute('aria-pressed', 'true');
  await button('确定').click();
  await expect(text('切换成功')).toBeVisible();
  await expect(text('王小明')).toBeVisible();
  // The ids are made by the school, so they are taken from the switch requests in their order: the
  // first was for 王小明, the second for 王小红. The deletion must name the second, and the latest
  // switch must go back to the first.
  const [first, second] = (await school.asked('/student/addUserUseStudent')).map(({ body }) => body.studentId);
  expect(await school.body('/xqUserStudent/xqUserDeleteStudent')).toEqual({ studentId: second });
  expect(await school.body('/student/addUserUseStudent')).toEqual({ studentId: first });
});

test('a signed-out parent scans a class code from the album, signs in and puts a child into the class', async ({
  device,
  school,
}) => {
  const { text, button, tap, page } = device;
  const id = classOf(35);
  const picture = await classCode(school, id);
  await school.givePens();
  // Another phone of the same parent enters the child beforehand, so the account already has 王小明,
  // though in no class, when this one signs in.
  const otherDevice = await new TestDevice(school, 'parent').signIn(newParent);
  await otherDevice.get('/xqdb/student/xqUserAddStudent', { name: '王小明', sex: 1 });

  // Needed twice: signed out, where the scan leads to signing in, and again once the sheet has
  // been closed.
  async function scanFromAlbum() {
    await button('扫一扫').click();
    await page.evaluate((file) => phone.pick([file]), picture);
    await tap('相册');
  }
  await device.open('student');
  await scanFromAlbum();
  await device.requestCode(newParent);
  await device.typeCode();

  await expect(text('扫码进班')).toBeVisible();
  await device.rest();
  // A click near the top of the page, outside the sheet, closes it.
  await page.mouse.click(195, 60);
  await expect(text('扫码进班')).toBeHidden();
  await scanFromAlbum();
  // No name has to be typed, as the account has its child already; only the number is missing
  // before 确定 can be pressed.
  await expect(button('确定')).toBeDisabled();
  await tap('请输入学号后二位，如01');
  for (const digit of '07') await button(digit).click();
  await expect(text('07')).toBeVisible();
  await button('确定').click();
  // A number that is taken brings a question, not a refusal, and here too the last 确定 belongs to
  // the question.
  await expect(text('学号07已存在，是否继续加入？')).toBeVisible();
  await button('确定').last().click();
  await expect(text('07号王小明已成功进入班级')).toBeVisible();
  expect(await school.body('/xqUserAddStudentToClass')).toMatchObject({
    studentName: '王小明',
    studentNum: '07',
    classId: id,
  });
  await expect(text(/^第一中学九年级35班/)).toBeVisible();
});

test('a mother finds the child whom the father entered before', async ({ device, school }) => {
  const { text, button, field, tap, page } = device;
  const code = await classCode(school, classOf(35));
  await device.open('student');
  await device.signInByCode(newParent);

  await tap('扫码进班');
  await page.evaluate((file) => phone.pick([file]), code);
  await tap('相册');
  await field('请输入真实姓名').fill('陈晨');
  await tap('请输入学号后二位，如01');
  // 50 is not the number under which other tests find 陈晨, 07, and still the app offers 去关联, the
  // way to the child already entered.
  for (const digit of '50') await button(digit).click();
  await button('确定').click();
  await tap('去关联');

  // This is not the number she signed in with: linking asks for a code sent to this one first.
  await field('请输入手机号').fill('13800000002');
  await tap('获取验证码');
  await expect(text('验证码已发送!')).toBeVisible();
  await field('请输入验证码').fill('123456');
  await button('确定').click();
  await tap('陈晨');
  await button('确定').click();
  await expect(text('登录成功')).toBeVisible();
  await expect(text(/^第一中学九年级35班/)).toBeVisible();
});

test("a notebook's code tells a parent that the teacher binds it", async ({ device, school }) => {
  await school.givePens();
  await device.openAsParent();
  await device.press('扫一扫');
  await device.scan('学生智能本');
  await device.sees('当前二维码为学生智能本，请联系老师在班级管理中绑定');
  await device.press('确定');
  await device.sees('最近作业');
});

test('a page of the number book passes to another child only with the number of who holds it', async ({
  device,
  school,
}) => {
  const { press, sees, text } = device;
  const bind = 'bindStudentToMaskPage';
  // The page must have a holder before the other family scans it, or there would be nobody whose
  // number could be asked for.
  const father = await school.asParent('陈建华');
  await father.get(`/qbms/maskPageRest/${bind}`, { pageId: '1191', paperType: 'Paper_A4P', classId: classOf(35) });

  await school.givePens();
  await device.openAsParent('陈静', { child: '小明' });
  await press('扫一扫');
  await device.scan('学号本');
  // Of 陈建华 only the family name is shown, with a star for the rest; the backslash makes the
  // pattern look for that star itself.
  await expect(text(/^该记录已被陈\*绑定/)).toBeVisible();
  for (const digit of '0001') await press(digit);
  await press('确定');
  await sees('手机号验证失败，请重新输入');
  expect(await school.asked(bind)).toHaveLength(1);
  // The four wrong digits are still there after the failure, so four presses clear them before the
  // right ones are typed.
  for (let digit = 0; digit < 4; digit++) await press('删除');
  for (const digit of '0002') await press(digit);
  await device.rest();
  await press('确定');
  await sees('学号本已被您绑定成功');
});
