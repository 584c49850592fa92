/*
 * Loses the reply to one request per case and checks that the user can go on without doing the
 * thing twice or being stuck. Each entry of `losses` leads up to a press in `prepare`, names the
 * button and the path of its request, and tells in `finds` what the user meets afterwards. The
 * loop at the end runs them all alike: prepare, lose, press, see the network message, then
 * `finds`. The school has carried out the request although the app was told nothing, and `finds`
 * builds on that. Where `isMadeOnce` is set, the requests that reached the school are counted too.
 */
import { organIds } from '../../school/seed/organs';
import { teacherId } from '../../school/seed/teachers';
import { fillBatch, option } from '../cards/cardEditor';
import { expect, test, type Device, type School } from '../fixtures';
import { openRecombining, openSource, tick } from '../papers/picking';
import { openManagement } from '../research/managing';
import { openResearch } from '../research/research';
import { lose } from '../shared/lose';
import { unpublished } from '../shared/seeded';
import { chooseMathematics } from '../student/family';

test.beforeEach(({ school }) => school.givePens());

interface Loss {
  what: string;
  /**
   * Used twice: to pick the request whose reply is lost and, for `isMadeOnce`, to count the
   * requests. The closing `$` matters, as `xqUserAddStudent` is also the beginning of
   * `xqUserAddStudentToClass`.
   */
  path: RegExp;
  /** Up to the press whose reply is lost. */
  prepare: (device: Device, school: School) => Promise<unknown>;
  button: string;
  /** What the user finds then. */
  finds: (device: Device, school: School) => Promise<unknown>;
  /** Pressed again, it takes up what the school has made. */
  isMadeOnce?: boolean;
}

const losses: Loss[] = [
  {
    what: 'a class taken off a work is no longer there to be taken off again',
    path: /updateQbAndClassV2s$/,
    // The work is first published to 35班 in earnest, so that there is a class to take off. The
    // press that follows then swaps it for 34班.
    async prepare(device) {
      await device.openAsTeacher();
      await device.pressOn(unpublished, '发布班级');
      await device.button('35班').first().click();
      await device.press('完成');
      await device.sees('修改成功');
      await device.rest();
      await device.pressOn(unpublished, '发布班级');
      // Waits until the form shows the saved class as chosen; only then does the click below take
      // it off instead of adding it.
      await expect(device.button('35班').first()).toHaveAttribute('aria-pressed', 'true');
      await device.button('34班').first().click();
      await device.button('35班').first().click();
    },
    button: '完成',
    // The second press comes from a form that still knows 35班 as published, though the school has
    // already removed it. It must end in success all the same, with 34班 in place.
    async finds(device) {
      await device.press('完成');
      await device.sees('修改成功');
      await expect(device.group(unpublished)).toContainText('34班');
      await expect(device.group(unpublished)).not.toContainText('35班');
    },
  },
  {
    what: 'a new folder is there once',
    path: /addOwnHandwritingClassify$/,
    async prepare(device) {
      await device.openAsTeacher();
      await device.tap('笔迹管理');
      await device.press('新建文件夹');
      await device.field('请输入文件夹名称').fill('几何');
    },
    button: '确定',
    // The folder of the first press already exists under this name, so the repeat must neither be
    // refused nor make a second one.
    async finds(device) {
      await device.press('确定');
      await device.sees('几何');
      await expect(device.text('几何')).toHaveCount(1);
    },
  },
  {
    what: 'an uploaded form is not refused for its name',
    path: /addOwnHandwriting$/,
    async prepare(device) {
      await openManagement(device, '王芳');
      await device.button('自助铺码').last().click();
      await device.page.evaluate(() => phone.pick([{ name: 'a.pdf', type: 'application/pdf', base64: btoa('%PDF') }]));
      await device.tap('上传铺码文件');
      await device.field('请输入文件名称').fill('观察表');
    },
    button: '确定',
    async finds(device) {
      await device.press('确定');
      await expect(device.group('观察表')).toHaveCount(1);
    },
  },
  {
    what: 'a teacher who is no longer spot-checked is not taken off again',
    path: /deleteUserOcFavorites$/,
    // The favourite is stored directly at the school before the page opens, which is why it starts
    // with 抽查 1. The tap on the teacher's name then unticks him, leaving none chosen.
    async prepare(device, school) {
      const manager = await school.asTeacher('王芳', '第一中学');
      const favorite = { favoriteOrganId: organIds.first, favoriteId: teacherId('孙国平'), ocType: 1 };
      await manager.get('/qbms/userOcFavoriteRest/addUserOcFavorites', [favorite]);
      await openManagement(device, '王芳');
      await device.tap('抽查 1');
      await device.tap('设置抽查老师');
      await device.tap('孙国平');
      await device.sees('已选(0)');
    },
    button: '确定',
    async finds(device) {
      await device.press('确定');
      await device.sees('抽查 0');
    },
  },
  {
    what: 'records that went into another are not offered again',
    path: /mergeOpenCourse$/,
    // Two presses of 确定 are needed: this first one leaves the record ticked, and the second, made
    // by the loop, sends the merge whose reply is lost.
    async prepare(device, school) {
      await openResearch(device, school, '孙国平', '备课');
      await device.pressOn('备课记录 化学方程式', '添加');
      await device.page.getByRole('checkbox').click();
      await device.press('确定');
      await expect(device.page.getByRole('checkbox')).toBeChecked();
    },
    button: '确定',
    // Nothing is pressed again here: the record must have left the choice by itself, since it now
    // belongs to the other one.
    finds: ({ page }) => expect(page.getByRole('checkbox')).toHaveCount(0),
  },
  {
    what: 'a school that was joined is among the schools',
    path: /addUserReg$/,
    async prepare(device) {
      await device.openAsTeacher('刘洋', { organ: '第一中学' });
      await device.press('扫一扫');
      await device.scan('实验学校 · 老师注册');
      for (const choice of ['语文', '七年级', '人教版']) await device.tap(choice);
    },
    button: '确定',
    // Does not repeat the registration but looks in the list of schools, which must include the
    // new one although the app never heard of its success.
    async finds(device) {
      await device.goHome();
      await device.tap('第一中学');
      await device.sees('实验学校');
    },
  },
  {
    what: 'the copies for a class follow their laying all the same',
    path: /appQbrToMask$/,
    async prepare(device, school) {
      // Held part-way, the laying cannot finish before its reply has been lost; `finds` lets it
      // run on.
      await school.control('laying', { stepMs: 0, holdAt: 3 });
      await device.openAsTeacher();
      await device.openFunction('自助铺码');
      await device.pressOn(unpublished, '去铺码');
      await device.tap('按班铺码');
      await device.page.getByLabel('份数').fill('2');
    },
    button: '确定',
    // The copies are asked for in a request of their own after the laying. It has to follow
    // without another press, and with the 2 that was filled in as the number of copies.
    async finds({ page }, school) {
      await school.control('laying', {});
      await page.waitForRequest(/extendQbToClassMask$/);
      expect(await school.body('/extendQbToClassMask')).toMatchObject({ extendCopies: 2 });
    },
  },
  {
    what: 'a paper that was made is taken up, and no second one made',
    path: /addOwnQbtRedisToDb$/,
    // Goes as far as the page layout, the last step before the paper is made, so the lost reply is
    // that of the making itself.
    async prepare(device) {
      await device.openAsTeacher();
      await openRecombining(device);
      await tick(device, 1).click();
      await device.sees('已勾题目(1)');
      await device.press('出卷', '35班', '下一步');
      await device.sees('页面版式');
    },
    button: '出卷',
    finds: makePaper,
    isMadeOnce: true,
  },
  {
    what: "so are the papers of a class's wrong questions",
    path: /addClassStudentsIdiReels$/,
    // 下一步 comes twice, once for the choice of class and once for the document's name, before the
    // page layout appears.
    async prepare(device) {
      await device.openAsTeacher();
      await device.tap('错题组卷');
      await device.tap('个性卷');
      await device.press('35班', '出卷', '下一步');
      await device.sees('文档名称');
      await device.rest();
      await device.press('下一步');
      await device.sees('页面版式');
    },
    button: '出卷',
    finds: makePaper,
    isMadeOnce: true,
  },
  {
    what: "so is a child's paper",
    path: /addOwnQbtRedisToDb$/,
    async prepare(device) {
      await device.openAsParent();
      await device.tap('错题管理');
      await chooseMathematics(device);
      await device.tap('全选');
      await device.press('出卷');
      await device.field('请输入试卷名称').fill('本周错题');
      await device.press('下一步');
      await device.sees('页面版式');
    },
    button: '出卷',
    finds: makePaper,
    isMadeOnce: true,
  },
  {
    what: 'a new research record is stored once',
    path: /addOpenCourseV3$/,
    // The record is filled in but not stored, so the loop's press of 完成 is the first to send it.
    async prepare(device, school) {
      await openResearch(device, school, '孙国平', '听课');
      await device.tap('创建听课');
      await device.field('请输入课题名称').fill('观摩数学课');
    },
    button: '完成',
    async finds(device) {
      await device.press('完成');
      await device.sees('创建成功');
      await expect(device.group('观摩数学课')).toBeVisible();
    },
    isMadeOnce: true,
  },
  {
    what: 'a published answer card is no second one',
    path: /addClassStudentsCardReelV2s$/,
    // This 发布 only opens the choice of classes; the one pressed by the loop, with 35班 chosen,
    // sends the card.
    async prepare(device) {
      await device.openAsTeacher();
      await device.tap('配答题卡');
      await fillBatch(device, 1);
      await device.press('确定');
      await option(device, 1, 'A').click();
      await device.press('发布');
      await device.press('35班');
    },
    button: '发布',
    async finds(device) {
      await device.press('发布');
      await device.sees('发布成功！');
    },
    isMadeOnce: true,
  },
  {
    what: 'a work to type questions into is opened, and no second one made',
    path: /addOwnAppQbr$/,
    async prepare(device) {
      await device.openAsTeacher();
      await openSource(device, '拍照上传');
      await device.page.getByRole('textbox').last().fill('第三周练习');
    },
    button: '下一步',
    // The way on is 重新加载 and not the button pressed before. It has to open the work that the
    // school made the first time, which is then also found on the home page.
    async finds(device) {
      await device.press('重新加载');
      await expect(device.group('题目1')).toBeVisible();
      await device.goHome();
      await expect(device.group('第三周练习')).toBeVisible();
    },
    isMadeOnce: true,
  },
  {
    what: 'a question to record a lesson on is added once',
    path: /forceAddNeatenQbtV2$/,
    async prepare(device) {
      await device.openAsTeacher();
      for (const entry of ['录制微课', '新增', '单题拍照']) await device.tap(entry);
      await expect(device.group('题目1.')).toBeVisible();
    },
    button: '新增',
    async finds(device, school) {
      await device.press('新增');
      await expect(device.group('题目2.')).toBeVisible();
      // Counts from the start of the test, `prepare` included, so exactly two requests may have
      // gone out. That is also why `isMadeOnce`, which demands a single one, is not set here.
      expect(await school.asked('/forceAddNeatenQbtV2')).toHaveLength(2);
    },
  },
  {
    what: "a new student's first password still comes",
    path: /addStudent2Class$/,
    async prepare(device) {
      await device.openAsTeacher();
      await device.tap('班级管理');
      await device.tap('35班');
      await device.press('新建学生');
      await device.field('请输入真实姓名').fill('周晓');
      await device.field('请输入学号').fill('51');
    },
    button: '确定',
    // The password is seen only in this message, so the repeat has to bring it although the
    // student was already entered by the first press.
    async finds(device) {
      await device.press('确定');
      await device.sees('周晓 新建成功！');
      await expect(device.text(/^密码：\w{8}$/)).toBeVisible();
    },
  },
  {
    what: 'a new child that has joined its class is welcomed there',
    path: /xqUserAddStudentToClass$/,
    // Signs in to the student app and scans the class before the form, so one request both enters
    // the child and puts it into the class.
    async prepare(device) {
      await device.open('student');
      await device.signInByCode('13911112222');
      await device.tap('扫码进班');
      await device.scan('第一中学 35班');
      await device.field('请输入真实姓名').fill('王小明');
      await device.tap('请输入学号后二位，如01');
      await device.press('5', '0');
      await device.sees('50');
    },
    button: '确定',
    async finds(device) {
      await device.press('确定');
      await device.sees('登录成功');
      await expect(device.text(/^第一中学九年级35班/)).toBeVisible();
    },
  },
  {
    what: 'a new child is entered once',
    path: /xqUserAddStudent$/,
    async prepare(device) {
      await device.openAsParent();
      await device.tap('陈晨');
      await device.tap('添加学生');
      await device.field('请输入真实姓名').fill('陈星');
    },
    button: '确定',
    // The first press has already entered the child; the second must report success without
    // sending the request again.
    async finds(device) {
      await device.press('确定');
      await device.sees('添加成功');
    },
    isMadeOnce: true,
  },
];

/**
 * Shared by the three cases that make papers. The table above can name it before this line because
 * function declarations are hoisted.
 */
async function makePaper(device: Device) {
  await device.press('出卷');
  await device.sees('出卷成功');
}

for (const { what, path, prepare, button, finds, isMadeOnce } of losses)
  test(`after a lost reply ${what}`, async ({ device, page, school }) => {
    await prepare(device, school);
    await device.rest();
    // Set only after `prepare`, which may use the same path itself: the first case publishes its
    // class that way and needs the reply.
    await lose(page, path);
    await device.press(button);
    // Shows that the app took the press for a failure; without this, a reply that was not lost
    // would go unnoticed.
    await device.sees('请检查网络后重试');
    await device.rest();
    await finds(device, school);
    // The request whose reply was lost has reached the school and counts as one. A length of 1
    // therefore means that the second attempt sent no other.
    const sent = (await school.asked()).filter((request) => path.test(request.path));
    if (isMadeOnce) expect(sent).toHaveLength(1);
  });
