/*
 * Checks that unsaved input survives a back key, Escape or a closing browser page until the user
 * really decides to leave. Each entry of `unsaved` brings a screen into an edited state and
 * returns a text that is visible there; the loop below makes one test of each entry and looks for
 * that text before and after leaving. The remaining tests cover a dismissed clearing, focus in a
 * field, and the browser's own prompt.
 */
import { Device, expect, test, type School } from '../fixtures';
import { openSource } from '../papers/picking';
import { openResearch } from '../research/research';
import { homework } from '../shared/seeded';
import { startWork, stemOf } from '../topics/editing';
import { chooseFromMenu } from '../works/homework';

interface Unsaved {
  where: string;
  question: string;
  /** The button that leaves without saving. */
  leave?: string;
  /** Gives what shows that the user is still there with it. */
  edit: (device: Device, school: School) => Promise<string>;
}

/**
 * This prompt asks whether to leave, so 确定 leaves. The other prompts ask whether to save, so there
 * the loop's default 取消 declines and leaves.
 */
const ofForm = { question: '内容还未保存，确定要离开吗？', leave: '确定' };

const unsaved: Unsaved[] = [
  {
    where: 'the questions of a work',
    question: '您要保存当前编辑信息吗？',
    async edit(device) {
      await device.openAsTeacher();
      await chooseFromMenu(device, homework, '校本改编');
      await stemOf(device, '1.').fill('改过的题');
      return '改过的题';
    },
  },
  {
    where: 'the typed questions of a new work',
    question: '您要保存当前编辑信息吗？',
    async edit(device) {
      await startWork(device, '拍照上传', '手写题');
      await stemOf(device, '1').fill('新的题');
      return '新的题';
    },
  },
  {
    where: 'the questions to record lessons on',
    question: '您要保存当前编辑信息吗？',
    async edit(device) {
      await device.openAsTeacher();
      for (const entry of ['录制微课', '新增', '单题拍照']) await device.tap(entry);
      await stemOf(device, '1.').fill('圆是轴对称图形');
      return '圆是轴对称图形';
    },
  },
  {
    where: 'the functions of the home page',
    question: '编辑的内容还未保存，是否要保存',
    // The returned text is a hint of the editing state, not the removed function itself.
    async edit(device) {
      await device.openAsTeacher();
      await device.tap('查看全部');
      await device.tap('编辑');
      await device.button('移出首页：录制微课').click();
      return '按住拖动调整顺序';
    },
  },
  {
    ...ofForm,
    where: 'a message to the support',
    // The photo has to be in the album before the picker asks for one. The count 1/4 shows that it
    // has arrived, so there is something to lose when back is pressed.
    async edit(device) {
      await device.openAsParent();
      await device.press('我的', '意见反馈');
      await device.putPhotoInAlbum();
      await device.press('添加图片', '从手机相册选择');
      await device.sees('添加图片（选填） 1/4');
      return '添加图片（选填） 1/4';
    },
  },
  {
    ...ofForm,
    where: 'an application for a teaching aid',
    // The picker has to be gone first, or the back key could meet it instead of the form. The form
    // then shows the grade, subject and edition joined, without 全学年.
    async edit(device) {
      await device.openAsTeacher();
      await openSource(device, '教辅选题');
      await device.press('更换教辅', '添加教辅', '申请教辅(委托电子化）');
      await device.press('请选择', '九年级', '全学年', '数学', '人教版', '确定');
      await expect(device.page.getByRole('dialog')).toBeHidden();
      return '九年级数学人教版';
    },
  },
  {
    ...ofForm,
    where: 'a new research record',
    // A value typed into an input isn't found by its text, so a label of the form stands for the
    // screen.
    async edit(device) {
      await device.openAsTeacher();
      await device.tap('我的教研');
      await device.tap('创建公开课');
      await device.field('请输入公开课开课地点').fill('礼堂');
      return '节次';
    },
  },
  {
    ...ofForm,
    where: 'the appraisal of a colleague',
    async edit(device, school) {
      await openResearch(device, school, '孙国平', '听课');
      await device.pressOn('勾股定理/逆定理', '评价老师');
      await device.group('优点').getByRole('textbox').pressSequentially('板书清晰');
      return '板书清晰';
    },
  },
  {
    ...ofForm,
    where: 'the terms on which a class gets a work',
    async edit(device) {
      await device.openAsTeacher();
      await device.pressOn(homework, '发布班级');
      await device.tap('不公布');
      return '截止时间';
    },
  },
  {
    ...ofForm,
    where: 'a new teacher',
    async edit(device) {
      await device.openAsTeacher();
      await device.openFunction('教师管理');
      await device.press('新增老师');
      await device.field('请输入老师姓名').fill('钱进');
      return '任课老师';
    },
  },
];

// The first back raises the prompt, the second closes just the prompt, and the third raises it
// again so that the `leave` button can be tried.
for (const { where, question, leave = '取消', edit } of unsaved)
  test(`the back key, pressed twice, leaves ${where} as they are`, async ({ device, school, page }) => {
    const edited = await edit(device, school);
    await page.goBack();
    await device.sees(question);
    await page.goBack();
    await expect(device.text(question)).toBeHidden();
    // A departure that started late would show after this pause; without it the next check could
    // pass too early.
    await device.rest();
    await device.sees(edited);
    await page.goBack();
    await device.press(leave);
    await expect(device.text(edited)).toBeHidden();
  });

// 确定 answers the first question, and a second one follows about keeping the history. Going back
// there has to call off the whole clearing, not count as a refusal to keep the history.
test('whoever dismisses a question about clearing clears nothing', async ({ device, page, school }) => {
  await device.openAsTeacher();
  await device.tap('笔迹管理');
  await chooseFromMenu(device, '备课本', '清除笔迹');
  await device.press('确定');
  await device.sees('是否需要保存历史记录?');
  await page.goBack();
  await expect(device.text('是否需要保存历史记录?')).toBeHidden();
  // The clearing itself would wait for two seconds.
  await page.waitForTimeout(3000);
  expect(await school.asked('/cleanStrokeFileV3')).toEqual([]);
});

// The first Escape takes the focus away; after a pause the stem has to be there still, with its
// text.
test('Escape first leaves the field that is typed in, and not the screen', async ({ device, page }) => {
  await startWork(device, '拍照上传', '手写题');
  const stem = stemOf(device, '1');
  await stem.click();
  await page.keyboard.type('长方形');
  await page.keyboard.press('Escape');
  await expect(stem).not.toBeFocused();
  await device.rest();
  await expect(stem).toHaveText('长方形');
});

test('the browser asks before it closes what is typed, but not when the login has ended', async ({
  device,
  school,
}) => {
  const { page } = device;
  const typed = device.field('请描述您的问题或建议（4-200字），以便 我们提供更好的服务。');
  await device.openAsTeacher();
  await device.press('我的', '意见反馈');
  await typed.fill('希望增加错题导出');
  // Listening starts before the close, as the prompt may come at once. Dismissing it keeps the
  // page open with its text.
  const question = page.waitForEvent('dialog');
  await page.close({ runBeforeUnload: true });
  await (await question).dismiss();
  await expect(typed).toHaveValue('希望增加错题导出');

  const asked: string[] = [];
  // Once a page has a dialog listener, Playwright no longer dismisses dialogs by itself, so this
  // one must do so or the page would hang.
  page.on('dialog', (dialog) => void (asked.push(dialog.type()), dialog.dismiss()));
  // A second page of the same context shares its browser storage, so it starts signed in, and its
  // sign-out reaches the first page, which must go to the login screen without a prompt.
  const other = new Device(await page.context().newPage(), school);
  await other.open('teacher');
  await other.signOut();
  await device.sees('立即登录');
  expect(asked).toEqual([]);
});
