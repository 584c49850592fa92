/*
 * Puts a table of forms through one check: while the answer to a form is held back, a click and a
 * key must leave the form as it was, and after a refusal the same input must change it again. Each
 * entry leads the app to a filled form and hands over one part of it, along with the buttons that
 * send it and the end of the request's path. The loop beneath the table sets up the refusal and
 * the hold, sends, and compares. Two more tests cover a form that reads before it writes and a
 * sheet whose request stays unanswered.
 */
import type { Locator } from '@playwright/test';
import { fillBatch, option } from '../cards/cardEditor';
import { expect, test, type Device, type School } from '../fixtures';
import { enterManagement, openManagement, spotCheck } from '../research/managing';
import { openResearch } from '../research/research';
import { hold } from '../shared/hold';
import { homework, unpublished } from '../shared/seeded';
import { addPhoto, quiz } from '../student/family';
import { paperWith, pickPdf, startWork, stemOf } from '../topics/editing';
import { chooseFromMenu } from '../works/homework';

/**
 * An entry of the table. What fill returns has to be a part whose value or markup changes on a
 * click followed by Backspace, or the last check of the test fails.
 */
interface Form {
  what: string;
  /** Fills it in, and gives a part of it that a tap or a key changes. */
  fill: (device: Device, school: School) => Promise<Locator>;
  /** What sends it. */
  press: string[];
  /**
   * The end of the request's path. The test closes it with $ in a pattern, so it may be shorter
   * than the full path, but nothing may follow it in the URL, not even a query.
   */
  path: string;
}

/**
 * The three forms that start from the profile share this way in. Each of them opens its own form
 * from there.
 */
const openProfile = async (device: Device) => {
  await device.openAsTeacher();
  await device.press('我的');
  await device.tap('王芳');
};
/**
 * The name is simply the text to tap in 班级管理 and needn't be a class: one entry passes 创建学习小组,
 * another 35班.
 */
const openClass = async (device: Device, name: string) => {
  await device.openAsTeacher();
  await device.tap('班级管理');
  await device.tap(name);
};

/**
 * Where an entry returns a text field, Backspace takes a character off it. Where it returns a
 * button, a radio or a checkbox, the click does the work, so it is a choice that fill itself
 * hasn't pressed.
 */
const forms: Form[] = [
  {
    what: 'a login',
    async fill(device) {
      await device.open('teacher');
      await device.tap('立即登录');
      await device.field('请输入手机号/账号').fill('13800000001');
      await device.field('请输入登录密码').fill('abc124');
      await device.tap('我已阅读并同意');
      return device.field('请输入登录密码');
    },
    press: ['登录'],
    path: '/upwLogin',
  },
  {
    what: 'a number that is to get its code',
    async fill(device) {
      await device.open('student');
      await device.tap('立即登录');
      await device.field('请输入手机号码').fill('13900000001');
      await device.tap('我已阅读并同意');
      return device.field('请输入手机号码');
    },
    press: ['获取验证码'],
    path: '/getXqSmsCode',
  },
  {
    what: 'a registration',
    async fill(device) {
      await device.open('teacher');
      await device.tap('立即登录');
      await device.tap('邀请码注册');
      await device.field('请输入手机号码').fill('13700000002');
      // This request goes out while the form is still being filled. It isn't held or refused,
      // because the test sets up both only after fill has returned.
      await device.press('获取验证码');
      await device.typeCode();
      await device.field('请输入邀请码').fill('1234');
      for (const choice of ['语文', '七年级', '人教版']) await device.tap(choice);
      await device.field('为方便管理老师，请输入真实姓名').fill('孙力');
      return device.field('为方便管理老师，请输入真实姓名');
    },
    press: ['确定'],
    path: '/smsLogin',
  },
  {
    what: 'a new password',
    async fill(device) {
      await openProfile(device);
      await device.tap('修改密码');
      await device.press('获取验证码');
      await device.typeCode();
      await device.field('请输入6-20位密码').fill('newpass1');
      return device.field('请输入6-20位密码');
    },
    press: ['完成'],
    path: '/osmdb/userRest/initOwnOemUserPassword',
  },
  {
    what: 'an e-mail address',
    async fill(device) {
      await openProfile(device);
      await device.tap('绑定邮箱');
      await device.field('请输入邮箱账号').fill('wangfang@school.cn');
      // No code is asked for here. The test has the server refuse the request anyway, so it
      // doesn't matter whether this one is right.
      await device.field('请输入验证码').fill('123456');
      return device.field('请输入邮箱账号');
    },
    press: ['绑定'],
    path: '/osmdb/userRest/initOwnOemEmail',
  },
  {
    what: 'a profile',
    async fill(device) {
      await openProfile(device);
      await device.tap('年级');
      return device.button('七年级');
    },
    press: ['确定'],
    path: '/osmdb/userOrganPrimary/updateGradeEditionSubject',
  },
  {
    what: 'feedback',
    async fill(device) {
      await device.openAsTeacher();
      await device.press('我的');
      await device.tap('意见反馈');
      const message = device.field('请描述您的问题或建议（4-200字），以便 我们提供更好的服务。');
      await message.fill('希望增加错题导出');
      return message;
    },
    press: ['提交'],
    path: '/osmdb/feedbackRest/addOwnFeedback',
  },
  {
    what: 'a new child',
    async fill(device) {
      await device.openAsParent();
      await device.tap('陈晨');
      await device.tap('添加学生');
      await device.field('请输入真实姓名').fill('王小红');
      return device.field('请输入真实姓名');
    },
    press: ['确定'],
    path: '/xqdb/student/xqUserAddStudent',
  },
  {
    what: 'a child who joins a class under a number that is taken',
    async fill(device) {
      await device.open('student');
      await device.signInByCode('13911112222');
      await device.tap('扫码进班');
      await device.scan('第一中学 35班');
      await device.field('请输入真实姓名').fill('王小明');
      await device.tap('请输入学号后二位，如01');
      await device.press('0', '7');
      await device.press('确定');
      // The question about the number 07 has to be on the screen before fill returns, because the
      // 确定 in press is the answer to it. The name field is what mustn't change meanwhile.
      await device.sees('学号07已存在，是否继续加入？');
      return device.field('请输入真实姓名');
    },
    press: ['确定'],
    path: '/xqdb/classStudent/xqUserAddStudentToClass',
  },
  {
    what: 'a class',
    async fill(device) {
      await openClass(device, '创建学习小组');
      await device.field('请输入学生入学年份').fill('2023');
      await device.field('最多用5个字表示学习小组名称').fill('一组');
      return device.field('最多用5个字表示学习小组名称');
    },
    press: ['创建'],
    path: '/xqdb/class/teacherCreateClass',
  },
  {
    what: 'a student',
    async fill(device) {
      await openClass(device, '35班');
      await device.press('新建学生');
      await device.field('请输入真实姓名').fill('周晓');
      await device.field('请输入学号').fill('51');
      return device.field('请输入真实姓名');
    },
    press: ['确定'],
    path: '/xqdb/student/addStudent2Class',
  },
  {
    what: 'a member of the staff',
    async fill(device) {
      await device.openAsTeacher();
      await device.openFunction('教师管理');
      await device.text('编辑').last().click();
      return device.field('请输入老师姓名');
    },
    press: ['确定'],
    path: '/osmdb/userOrganRest/updateUserOrganV2',
  },
  {
    what: 'an invitation code',
    async fill(device) {
      await device.openAsTeacher();
      await device.press('我的');
      await device.tap('邀请码');
      await device.tap('第一中学');
      await device.press('邀请码');
      // Waits until the field shows 1234. Before that Backspace might find nothing to take off,
      // and a value that came in late would look like a change.
      await expect(device.field('请自定义4位数字')).toHaveValue('1234');
      return device.field('请自定义4位数字');
    },
    press: ['确定'],
    path: '/osmdb/organRest/updateOrganInviteCode',
  },
  {
    what: 'a folder',
    async fill(device) {
      await device.openAsTeacher();
      await device.tap('笔迹管理');
      await device.press('新建文件夹');
      await device.field('请输入文件夹名称').fill('数学');
      return device.field('请输入文件夹名称');
    },
    press: ['确定'],
    path: '/qbms/handwritingClassifyRest/addOwnHandwritingClassify',
  },
  {
    what: 'typed questions',
    async fill(device) {
      await startWork(device, '拍照上传', '手写题');
      await stemOf(device, '1').fill('长方形');
      return stemOf(device, '1');
    },
    press: ['保存'],
    path: '/qbms/qbtNeatenRest/updateAppQbts',
  },
  {
    what: 'imported questions',
    async fill(device) {
      await startWork(device, 'PDF上传', '单元测试');
      await pickPdf(device, await paperWith(2));
      return stemOf(device, '1.');
    },
    press: ['提交'],
    path: '/qbms/questionBankTopicRest/uploadQuestionBankTopicsWordToDb',
  },
  {
    what: 'questions to record on',
    async fill(device) {
      await device.openAsTeacher();
      for (const entry of ['录制微课', '新增', '单题拍照']) await device.tap(entry);
      // Typing waits until 保存 can be pressed, so that the stem isn't filled in while the screen is
      // still getting ready.
      await expect(device.button('保存')).toBeEnabled();
      await stemOf(device, '1.').fill('圆是轴对称图形');
      return stemOf(device, '1.');
    },
    press: ['保存'],
    path: '/qbms/qbtNeatenRest/updateAppQbts',
  },
  {
    what: 'the questions of a work that are saved on leaving them',
    // Sending takes two presses here, 返回 and then 确定, because the write hangs on leaving the
    // questions and not on a button that saves them.
    async fill(device) {
      await device.openAsTeacher();
      await chooseFromMenu(device, homework, '校本改编');
      await stemOf(device, '1.').fill('改过的题');
      return stemOf(device, '1.');
    },
    press: ['返回', '确定'],
    path: '/qbms/qbtNeatenRest/updateAppQbts',
  },
  {
    what: 'a publication',
    async fill(device) {
      await device.openAsTeacher();
      await device.pressOn(unpublished, '发布班级');
      // 35班 is chosen so that there is something to publish. 34班 stays as it is and is handed
      // over, so the test's click would add it to the choice.
      await device.press('35班');
      return device.button('34班').first();
    },
    press: ['完成'],
    path: '/qbms/qbrClassRest/updateQbAndClassV2s',
  },
  {
    what: 'the laying of a work',
    async fill(device) {
      await device.openAsTeacher();
      await chooseFromMenu(device, unpublished, '自助铺码');
      await device.tap('按班铺码');
      return device.page.getByLabel('份数');
    },
    press: ['确定'],
    path: '/qbms/bbbRest/appQbrToMask',
  },
  {
    what: 'the choice of what a paper is made of',
    async fill(device) {
      await device.openAsTeacher();
      await device.tap('错题组卷');
      await device.tap('个性卷');
      await device.press('35班');
      return device.button('34班');
    },
    press: ['出卷'],
    path: '/qbms/qbRest/checkAndGetReelCounts',
  },
  {
    what: 'the layout of a paper',
    async fill(device) {
      await device.openAsParent();
      await device.button('生成错卷').first().click();
      return device.button('版式1');
    },
    press: ['出卷'],
    path: '/qbms/userWeeklyQbrRest/changeUserWeeklyQbrToQbr',
  },
  {
    what: 'an evaluation form',
    async fill(device) {
      await device.openAsTeacher();
      await device.openFunction('综合测评');
      await device.tap('生成综评表单');
      await device.press('35班');
      return device.page.getByRole('radio', { name: '减分卡' });
    },
    press: ['铺码下载'],
    path: '/qbms/bbbRest/classEvalHwToMask',
  },
  {
    what: 'a research record',
    async fill(device, school) {
      // Getting here takes the school as well as the device, which is why fill is given both. The
      // other entries do with the device alone.
      await openResearch(device, school, '孙国平', '听课');
      await device.tap('创建听课');
      await device.field('请输入课题名称').fill('观摩物理课');
      return device.field('请输入课题名称');
    },
    press: ['完成'],
    path: '/qbms/openCourseRest/addOpenCourseV3',
  },
  {
    what: 'an appraisal',
    async fill(device) {
      await openManagement(device, '高翔', '第二中学');
      await device.tap('听课');
      await device.tap('孙国平');
      await spotCheck(device, '勾股定理/逆定理');
      await device.tap('去评价');
      // With 甲 chosen and 乙 handed over, a click that got through would show as a different
      // appraisal.
      await device.tap('甲');
      return device.button('乙');
    },
    press: ['完成'],
    path: '/qbms/userScoreItemRest/addAndUpdateUserScoreItemV3s',
  },
  {
    what: 'a task',
    async fill(device) {
      await openManagement(device, '陈立新');
      await device.press('分配任务');
      await device.pressOn('赵雪梅', '设置');
      // The button is enabled only when the settings are ready, so the grade that is handed over
      // isn't looked up too early.
      await expect(device.button('确定')).toBeEnabled();
      return device.group('年级').getByRole('button').first();
    },
    press: ['确定'],
    path: '/qbms/kbSetRest/addKbSet',
  },
  {
    what: 'the choice of teachers for spot checks',
    async fill(device) {
      await device.openAsTeacher();
      await enterManagement(device);
      await device.tap('抽查 0');
      await device.tap('设置抽查老师');
      await device.tap('孙国平');
      return device.page.getByRole('checkbox', { name: '林晓燕' });
    },
    press: ['确定'],
    path: '/qbms/userOcFavoriteRest/addUserOcFavorites',
  },
  {
    what: 'a hand-in',
    async fill(device) {
      await device.openAsParent('13900000001', { child: '小明' });
      await device.pressOn(quiz, '无笔提交');
      await addPhoto(device);
      // The index counts from 0 and the questions from 1, so B goes to 题目1., A to 题目2., 错 to 题目3.
      // and A to 题目4. Inside the loop, option is the label of a button and hides the imported
      // function of the same name.
      for (const [index, option] of ['B', 'A', '错', 'A'].entries()) await device.pressOn(`题目${index + 1}.`, option);
      // Question 1 was answered with B, so a click on its C would change what shows.
      return device.group('题目1.').getByRole('button', { name: 'C' });
    },
    press: ['提交'],
    path: '/qbms/qbRest/addOwnQbtToRedis',
  },
];

/** What shows and what is typed. */
const looks = (part: Locator) => part.evaluate((element) => [(element as HTMLInputElement).value, element.outerHTML]);

test.beforeEach(({ school }) => school.givePens());

// Each entry becomes a test of its own, so one form that fails doesn't keep the rest from being
// checked.
for (const { what, fill, press, path } of forms)
  test(`${what} takes no changes while it is sent, and takes them after a refusal`, async ({
    device,
    page,
    school,
  }) => {
    const part = await fill(device, school);
    // The click is forced because Playwright would otherwise wait for a disabled part to become
    // enabled. The pause gives the screen time to redraw: the check that nothing has changed would
    // pass at once if it came before a late change.
    async function change() {
      await part.click({ force: true });
      await page.keyboard.press('Backspace');
      await page.waitForTimeout(100);
    }
    // The refusal and the hold have to stand before the press, or the answer could arrive before
    // the form has been tried.
    await school.refuse(path);
    const release = await hold(page, new RegExp(`${path}$`));
    // Only requests that start after this call are seen, so the wait begins before the press and
    // is awaited after it.
    const sent = page.waitForRequest(new RegExp(`${path}$`));
    await device.press(...press);
    await sent;
    // Taken once the request is out, so that the look of a form being sent, with whatever it
    // disables, is the measure and not the look before the press. The value is read beside the
    // markup because typed text needn't show up in the attributes of a field.
    const before = await looks(part);
    await change();
    expect(await looks(part)).toEqual(before);
    await expect(device.text(/^正在/)).toBeVisible();

    // From here on the refusal can reach the app. The message has to show first, since the form is
    // to take changes again only after it.
    release();
    await device.sees('服务繁忙');
    await device.rest();
    await change();
    expect(await looks(part)).not.toEqual(before);
  });

// This form reads before it writes. With the read held, 正在设置 has to show already; if it came only
// with the write, the test would stop there. The step from 抽查 0 to 抽查 1 then proves that the write
// followed.
test('a form that reads before it is sent tells from the start what it waits for', async ({ device, page }) => {
  await device.openAsTeacher();
  await enterManagement(device);
  await device.tap('抽查 0');
  await device.tap('设置抽查老师');
  await device.tap('孙国平');
  const release = await hold(page, /queryUserOcFavoriteDetail/);
  await device.press('确定');
  await device.sees('正在设置');
  release();
  await device.sees('抽查 1');
});

test('a sheet that gets no answer can be left, and the screen beneath it then belongs to the user', async ({
  device,
  page,
}) => {
  // Installed before the app opens, so that its timers run on this clock and the 45 seconds below
  // pass at once.
  await page.clock.install();
  await device.openAsTeacher();
  await device.tap('配答题卡');
  await fillBatch(device, 1);
  await device.press('确定');
  await option(device, 1, 'A').click();
  await device.press('发布', '35班');
  const release = await hold(page, /addClassStudentsCardReelV2s$/);
  await device.press('发布');
  await device.sees('正在处理');
  // The answer is still held after this jump, so 关闭 has to work on a sheet whose request is open.
  await page.clock.fastForward('00:45');
  await device.press('关闭');
  await expect(device.text('发布设置')).toBeHidden();
  // A was chosen before the sheet opened. Choosing B shows that the screen beneath takes input
  // again.
  await option(device, 1, 'B').click();
  await expect(option(device, 1, 'B')).toBeChecked();

  // The late success may still announce itself, but it mustn't close the screen that the user has
  // gone on working in.
  release();
  await device.sees('发布成功');
  await device.rest();
  await expect(option(device, 1, 'B')).toBeVisible();
});
