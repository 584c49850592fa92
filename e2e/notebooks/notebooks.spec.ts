/*
 * Walks through the pen-work screens as teacher, parent and developer: folders, clearing and its
 * history, replay, export, favourites and the folders shown as tabs on the home page. Most
 * journeys act on the screen and then check both what it shows and the body that the school
 * received. Strokes come from a simulated pen, and whether they are drawn is judged by the amount
 * of ink on the canvases. The viewer's buttons are reached through pressControl, because its
 * controls may be hidden.
 */
import { expect, test, type Device } from '../fixtures';
import { handWith } from '../shared/hand';
import { canvasesOf, inkOn } from '../shared/ink';
import { exam, penOf } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';
import { exportedPdf, pressControl } from './notebooks';

const gathering = '数学课堂练习';
/**
 * Polled, because a single reading could come before the strokes are drawn.
 */
const hasInk = (device: Device) => expect.poll(() => inkOn(device)).toBeGreaterThan(0);

/**
 * Returns once the row has gone, so the next step doesn't meet a list that still holds it.
 */
async function deleteRecord(device: Device, name: string) {
  await device.swipeLeft(device.group(name));
  await device.tap('删除');
  await expect(device.text('确定要删除清除记录吗？')).toBeVisible();
  await device.tap('确定');
  await expect(device.group(name)).toBeHidden();
}

test('a notebook is moved into a new folder, cleared twice, and each clear looked back at @main', async ({
  device,
  school,
}) => {
  // Triples the time limit of this journey.
  test.slow();
  const { text, button, tap } = device;
  const hand = handWith(school, penOf.王芳);
  await device.openAsTeacher();
  await tap('笔迹管理');
  for (const header of ['作业夹', '文件夹', '文档']) await expect(text(header)).toBeVisible();
  await button('新建文件夹').click();
  await tap('确定');
  await expect(text('请输入文件夹名称')).toBeVisible();
  await device.field('请输入文件夹名称').fill('数学');
  await tap('个人私密文件夹');
  await device.rest();
  await device.submitAfterRefusal(button('确定'), '/qbms/handwritingClassifyRest/addOwnHandwritingClassify');
  await expect(text('创建成功')).toBeVisible();
  expect(await school.body('/addOwnHandwritingClassify')).toEqual({ name: '数学', ownerType: 2, isSyncStudent: 1 });

  await chooseFromMenu(device, '备课本', '移动');
  await expect(text('移动到')).toBeVisible();
  await tap('数学');
  await tap('确定');
  await expect(text('备课本')).toBeHidden();
  expect(Object.keys(await school.body('/moveUserHwsToHwc'))).toEqual(['ids', 'moveToUserHwcId']);
  await tap('数学');
  await expect(text(/^时间：/)).toBeVisible();
  await chooseFromMenu(device, '备课本', '清除笔迹');
  await tap('确定');
  await tap('需要');
  await expect(text('清除成功')).toBeVisible({ timeout: 15_000 });
  const cleared = await school.body('/cleanStrokeFileV3');
  expect(cleared).toMatchObject({ userType: 2, isCleanSfs: 0, isHistory: true });
  // The whole notebook goes out for clearing, eight pages, though the record looked at below shows
  // two.
  expect(cleared.maskPageDomains).toHaveLength(8);

  await tap('备课本');
  await pressControl(device, '导出PDF');
  await expect(text('暂无笔迹')).toBeVisible();
  // The canvas has to be empty here, or the ink found after the next stroke could be an old one.
  expect(await inkOn(device)).toBe(0);
  await hand.connected();
  await hand.write(1111);
  await hasInk(device);
  await pressControl(device, '展开工具');
  await button('清除笔迹').click();
  await tap('需要');
  await tap('确定');
  await expect(text('清除成功')).toBeVisible({ timeout: 15_000 });
  await pressControl(device, '关闭');

  await chooseFromMenu(device, '备课本', '历史记录');
  // The latest clear stands first: the single page was cleared second, from within the viewer, and
  // all pages before that, from the list.
  await expect(text(/^清除：/)).toHaveText(['清除：第1页', '清除：全部页面']);
  await device.pressOn('第1页', '查看');
  await expect(text('1/1')).toBeVisible();
  await hasInk(device);
  // The single stroke is the yardstick for the older record. If it gave 300, the first page of
  // that record would have to pass 600. It must be read after hasInk, since a reading of 0 would
  // make the comparison below worthless.
  const oneLine = await inkOn(device);
  await device.back();
  await device.pressOn('全部页面', '查看');
  await expect(text('1/2')).toBeVisible();
  await expect.poll(() => inkOn(device)).toBeGreaterThan(2 * oneLine);
  await device.swipe(canvasesOf(device), -150);
  await expect(text('2/2')).toBeVisible();
  expect(await exportedPdf(device)).toEqual({ name: '备课本笔迹记录.pdf', pages: 2 });
  await device.back();

  await deleteRecord(device, '第1页');
  expect(await school.body('/deleteStrokeFileRecords')).toEqual([{ id: expect.any(String) }]);
  await deleteRecord(device, '全部页面');
  await device.back();
  // Both records are deleted by now, so the menu must no longer offer the history. The entry for
  // clearing is awaited first, which shows that the menu is open.
  await device.pressOn('备课本', '更多操作');
  await expect(text('清除笔迹')).toBeVisible();
  await expect(text('历史记录')).toBeHidden();
});

test('a teacher sees what a student has moved into her gathering folder', async ({ device, school, anotherDevice }) => {
  const { text, button, tap, page } = device;
  // The clock has to be replaced before the app starts its timers, so that it can be moved forward
  // later.
  await page.clock.install();
  await device.openAsTeacher();
  await tap('笔迹管理');
  await tap(gathering);
  await tap('35班');
  // The state before the move, without which the time shown later would prove nothing.
  await expect(button(/^07 陈晨/)).toContainText('无');
  await device.back();

  const family = await anotherDevice();
  await family.openAsParent();
  await family.tap('笔迹管理');
  await chooseFromMenu(family, '数学练习本', '移动');
  await expect(family.text('暂无文件夹')).toBeVisible();
  await family.tap('数学');
  await family.tap(gathering);
  await family.tap('确定');
  await expect(family.text('操作成功')).toBeVisible();

  // The move has to turn up in a list that this device has read once already. On its clock 31
  // seconds pass without a real wait.
  await page.clock.fastForward(31_000);
  await tap(gathering);
  await tap('35班');
  await expect(button(/^07 陈晨/)).toContainText(/\d\d:\d\d/);
  await button(/^07 陈晨/).click();
  await hasInk(device);
  await pressControl(device, '展开工具');
  // The tools are known to be open once the ink colour is there. Only then does the absence of
  // collecting and clearing mean that the teacher can't do it with a student's notebook.
  await expect(button('笔迹颜色')).toBeVisible();
  for (const name of ['收藏', '清除笔迹']) await expect(button(name)).toBeHidden();
  await pressControl(device, '关闭');
  await button(/^12 张三/).click();
  await expect(text(/^时间：/)).toHaveCount(2);

  // 陈晨's list of one is still cached, and has grown since.
  await device.back();
  const grown = ['1', '2'].map((id) => ({ id, hwId: id, name: `本子${id}`, isFavorite: 1 }));
  // Must be set before the press that asks for the list. The second notebook exists in this reply
  // alone, so seeing it proves that the cached list was replaced.
  await school.next({ path: '/qbms/userHwRest/queryUserHwDetails', reply: { status: 0, data: grown } });
  await button(/^07 陈晨/).click();
  await expect(text('本子2')).toBeVisible();
});

test('a folder on the home page is a tab, and follows its name and its end', async ({ device, school }) => {
  const { text, button, tap } = device;
  await device.openAsTeacher();
  await tap('作业管理');
  await button('笔迹管理').click();
  await tap('管理');
  await expect(text('可添加功能（还可添加2个）')).toBeVisible();
  await device.pressOn('教学资料', '添加到首页');
  await expect(text('可添加功能（还可添加1个）')).toBeVisible();
  // Here 0 stands for yes: putting the folder on the home page sends isShow 0, just as making a
  // favourite further down sends isFavorite 0.
  expect(await school.body('/updateOwnUserHwc')).toEqual({ id: expect.any(String), isShow: 0 });
  await device.back();
  await device.pressOn('考卷', '考卷');
  await expect(device.group(exam).getByRole('button')).toHaveText(['发布班级', '答题报告', '师生笔迹']);
  await device.back();
  await device.back();
  await tap('教学资料');
  await expect(text('暂无笔记本')).toBeVisible();

  await button('笔迹管理').click();
  await chooseFromMenu(device, '教学资料', '重命名');
  await device.field('请输入名称').fill('资料');
  await tap('确定');
  await expect(text('修改成功')).toBeVisible();
  await device.back();
  await expect(text('资料')).toBeVisible();
  await button('笔迹管理').click();
  await chooseFromMenu(device, '资料', '删除');
  await expect(text('确定要删除资料吗？')).toBeVisible();
  await tap('删除');
  await expect(text('删除成功')).toBeVisible();
  await device.back();
  await expect(text('资料')).toBeHidden();
  await tap(gathering);
  // Turned on its side the screen is just 390 high, and the prompt must still fit in completely.
  await device.page.setViewportSize({ width: 844, height: 390 });
  await expect(text('请选择班级')).toBeInViewport({ ratio: 1 });
  await button('35班').click();
  await device.sees('07 陈晨');
});

test("a child's new folder stands under the subject on show, and has nothing to clear", async ({ device }) => {
  await device.openAsParent();
  await device.tap('笔迹管理');
  await device.tap('数学');
  await device.press('新建文件夹');
  await device.field('请输入文件夹名称').fill('错题');
  await device.press('确定');
  await device.sees('创建成功', '错题');
  await device.pressOn('错题', '更多操作');
  // Seeing the entry for renaming proves that the menu is open, so the check after it can't pass
  // on a closed one.
  await device.sees('重命名');
  await expect(device.text('清除笔迹')).toBeHidden();
});

test('the folders stand while the notebooks can’t be read', async ({ device, school }) => {
  // Refuses the read of the notebooks and nothing else, so the folders must still appear. The
  // press on the message then reads again and succeeds.
  await school.refuse('/qbms/userHwRest/queryOwnUserHwDetails');
  await device.openAsTeacher();
  await device.tap('笔迹管理');
  await device.sees('考卷', '加载失败，点击重试');
  await expect(device.text('备课本')).toBeHidden();
  await device.tap('加载失败，点击重试');
  await device.sees('备课本');
});

test('the pen-work home has the home folders as its tabs', async ({ device }) => {
  const { text, button, tap } = device;
  await device.openAsDeveloper();
  await button('我的').click();
  await button('设置').click();
  await tap('禾川纸笔');
  await tap('考卷');
  await expect(device.group(exam)).toBeVisible();
  await button('笔迹管理').click();
  await tap('管理');
  await device.pressOn('教学资料', '添加到首页');
  await expect(text('操作成功')).toBeVisible();
  await device.back();
  await device.back();
  await tap(gathering);
  await expect(text('更新时间')).toBeVisible();
  await text('更新时间').hover();
  // Scrolling is repeated until the last row has come and lies clear of the floating button. A row
  // at 500 with a height of 60 needs the button to begin below 580. While the row isn't there its
  // box is null, which throws and leads to another try.
  await expect(async () => {
    await device.page.mouse.wheel(0, 5000);
    const row = await text(/^42 /).boundingBox();
    const floating = await text('收作业').boundingBox();
    expect(row!.y + row!.height + 20).toBeLessThan(floating!.y);
  }).toPass({ timeout: 10_000 });
  await tap('教学资料');
  await expect(text('暂无笔记本')).toBeVisible();
});

test("a child's first stroke makes a notebook, which replays, exports and becomes a favourite", async ({
  device,
  school,
  anotherDevice,
}) => {
  test.slow();
  const { text, button, tap } = device;
  const hand = handWith(school, penOf.小明);
  await device.openAsParent('陈静', { child: '小明' });
  await hand.connected();
  await tap('笔迹管理');
  await expect(text('讲义')).toBeVisible();
  // The second argument runs from 50 to 138 in steps of 8. Twelve strokes give the replay some
  // length, as it has to be caught part of the way through.
  for (let line = 0; line < 12; line++) await hand.write(1101, 50 + line * 8);
  await expect(text('文档')).toBeVisible();
  await tap('课堂笔记');
  await hasInk(device);

  await pressControl(device, '笔迹回放');
  // Matches 1% to 99%, neither 0% nor 100%, so the replay has begun and isn't over.
  await expect(text(/^[1-9]\d?%$/)).toBeVisible();
  await button('暂停').click();
  await device.rest();
  // Two readings with a rest between them must agree, which a replay that went on drawing would
  // not allow. The same figure then shows that the ink grows again after going on.
  const paused = await inkOn(device);
  await device.rest();
  expect(await inkOn(device)).toBe(paused);
  await pressControl(device, '继续');
  await expect.poll(() => inkOn(device)).toBeGreaterThan(paused);
  await pressControl(device, '笔迹回放');
  await expect(button('暂停')).toBeVisible();
  await device.swipe(canvasesOf(device), -150);
  expect(await exportedPdf(device)).toEqual({ name: '课堂笔记笔迹记录.pdf', pages: 1 });
  // Nothing is pressed here: the controls have to go away by themselves.
  await expect(button('关闭')).toBeHidden({ timeout: 10_000 });

  await pressControl(device, '收藏');
  await expect(button('取消收藏')).toBeVisible();
  expect(await school.body('/moveUserHwsFavorite')).toEqual({ ids: [expect.any(String)], isFavorite: 0 });
  await pressControl(device, '关闭');
  await tap('我的收藏');
  await device.pressOn('课堂笔记', /时间/);
  await pressControl(device, '取消收藏');
  await expect(button('收藏')).toBeVisible();
  await pressControl(device, '关闭');
  // The other favourite is awaited first, so that the list is there when the removed one is looked
  // for.
  await expect(text('好词好句')).toBeVisible();
  await expect(text('课堂笔记')).toBeHidden();

  // Favourites belong to the child and not to the parent's account: the same parent, signed in for
  // the other child, finds none.
  const sister = await anotherDevice();
  await school.givePens();
  await sister.openAsParent('陈静', { child: '小红' });
  await sister.tap('笔迹管理');
  await sister.tap('我的收藏');
  await expect(sister.text('暂无收藏内容')).toBeVisible();
});
