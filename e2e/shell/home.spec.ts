/*
 * Drives the home page as a teacher and as a parent: arranging the functions, switching schools
 * and opening the weekly papers of wrong questions. The teacher's journeys check both what the
 * screen shows and what was sent to the school, whose `/addUserCache` body holds the layout as a
 * JSON string. Replies set with `school.next` stand in for states that the journeys do not bring
 * about themselves, such as a refused switch.
 */
import { expect, test, type Device } from '../fixtures';

const functions = [
  '班级管理',
  '作业管理',
  '错题组卷',
  '配答题卡',
  '我的教研',
  '录制微课',
  '笔迹管理',
  '综合测评',
  '查看全部',
];

/** The functions that the screen shows, in their order. */
async function expectFunctions({ page }: Device, expected: string[]) {
  // Buttons come in document order, and those whose trimmed text is not in `functions` are
  // dropped. A new function therefore has to be added to that list too, or these checks will not
  // notice it.
  const shown = page.getByRole('button').filter({ visible: true });
  await expect
    .poll(async () =>
      (await shown.allInnerTexts()).map((text) => text.trim()).filter((text) => functions.includes(text)),
    )
    .toEqual(expected);
}

interface SavedLayout {
  userCacheKey: string;
  userCacheJson: { menu: string };
}

test('a teacher arranges the home functions, and another school shows what it has @main', async ({
  device,
  school,
  page,
}) => {
  await device.openAsTeacher('刘洋', { organ: '第一中学' });
  const arranged = ['班级管理', '作业管理', '错题组卷', '配答题卡', '我的教研', '录制微课', '笔迹管理', '查看全部'];
  await expectFunctions(device, arranged);

  await device.tap('查看全部');
  await device.tap('编辑');
  await expect(device.text('按住拖动调整顺序')).toBeVisible();
  // The home already holds seven functions, 查看全部 not counted, so an eighth is refused. Once 录制微课
  // is taken off there are six, and the same press succeeds further down.
  await device.button('添加到首页：综合测评').click();
  await expect(device.text('首页区块最多添加7个应用,超出的部分请先移除后再添加')).toBeVisible();
  await device.button('移出首页：录制微课').click();
  await device.rest();
  await device.button('添加到首页：综合测评').click();
  await device.button('返回').click();
  await expect(device.text('编辑的内容还未保存，是否要保存')).toBeVisible();
  await device.tap('保存');
  await expect(device.text('保存成功')).toBeVisible();

  const { userCacheKey, userCacheJson } = (await school.body('/addUserCache')) as unknown as SavedLayout;
  expect(userCacheKey).toBe('app_menus');
  // The order of the entries in the string is the order on screen, and a function taken off the
  // home stays in it with `isHome` false.
  expect(userCacheJson.menu).toMatch(/^\[\{"key":"banjiguanli","isHome":true\},/);
  expect(userCacheJson.menu).toContain('{"key":"luzhiweike","isHome":false}');
  const rearranged = ['班级管理', '作业管理', '错题组卷', '配答题卡', '我的教研', '笔迹管理', '综合测评', '查看全部'];
  await expectFunctions(device, rearranged);
  // After a reload the order can no longer come from what the page held in memory.
  await page.reload();
  await expectFunctions(device, rearranged);

  await device.tap('第一中学');
  await expect(device.text('切换学校')).toBeVisible();
  await device.tap('第二中学');
  await expect(device.text('切换成功')).toBeVisible();
  await expect(device.text('第二中学')).toBeVisible();
  // The arrangement goes along to the other school, less the one function that this school does
  // not show.
  await expectFunctions(
    device,
    rearranged.filter((title) => title !== '配答题卡'),
  );

  await device.tap('错题组卷');
  await expect(device.text('请先去创建班级')).toBeVisible();
  await device.tap('去创建');
  await expect(page.getByRole('heading', { name: '班级管理' })).toBeVisible();
});

test('a long press lifts a function to another place', async ({ device, school, page }) => {
  await device.openAsTeacher();
  await device.tap('查看全部');
  await device.tap('编辑');
  const from = (await device.text('班级管理').boundingBox())!;
  // Both places are measured before the press, as lifting the function moves it.
  const to = (await device.text('创建作业').boundingBox())!;
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  // A lifted function comes under the finger with its middle.
  await expect.poll(() => device.text('班级管理').boundingBox()).not.toEqual(from);
  // Several steps give the page moves along the way, as a finger would, instead of a single leap
  // to the goal.
  await page.mouse.move(to.x, to.y, { steps: 6 });
  await page.mouse.up();
  await device.tap('完成');
  await expect(device.text('保存成功')).toBeVisible();
  const { userCacheJson } = (await school.body('/addUserCache')) as unknown as SavedLayout;
  const keys = (JSON.parse(userCacheJson.menu) as { key: string }[]).map(({ key }) => key);
  // The first function was dropped on the third place, so the two that it passed each move up by
  // one.
  expect(keys.slice(0, 3)).toEqual(['zuoyeguanli', 'chuangjianzuoye', 'banjiguanli']);
  // Nothing is left to ask about.
  await device.button('返回').click();
  await expect(device.text('最近信息')).toBeVisible();
});

test('a switch that fails half-way says so and stays', async ({ device, school }) => {
  await device.openAsTeacher('刘洋', { organ: '第一中学' });
  await device.tap('第一中学');
  // Set after the login and just before the tap, so that the refusal meets the switch and not a
  // request of the sign-in.
  await school.next({ path: '/osmdb/wsRest/checkWsToken', reply: { status: 1, errMsg: '服务繁忙' } });
  await device.tap('第二中学');
  await expect(device.text('服务繁忙')).toBeVisible();
  await expect(device.text('切换学校')).toBeVisible();
});

test("a child's home offers each week's wrong questions", async ({ device, school, page }) => {
  // Week 9 gets `isGenerate` 1 and week 8 gets 0, so that both buttons pressed below are on the
  // page: one leads to the page layout, the other to the wrong questions.
  const paper = (week: number, isGenerate: number) => ({
    id: `week ${week}`,
    week,
    isGenerate,
    subjectId: '2',
    subjectDomain: { id: '2', name: '数学' },
  });
  const reply = { status: 0, data: [paper(9, 1), paper(8, 0)] };
  await school.next({ path: '/qbms/userWeeklyQbrRest/queryAndAddOwnUserWeeklyQbrs', reply });
  await device.openAsParent();
  await expect(device.text('陈晨')).toBeVisible();
  await expect(device.text('第9周 数学 错题周报')).toBeVisible();

  await device.tap('生成错卷');
  await expect(page.getByRole('heading', { name: '页面版式' })).toBeVisible();
  await device.button('关闭').click();
  await device.tap('已生成');
  await expect(page.getByRole('heading', { name: '错题管理' })).toBeVisible();
});
