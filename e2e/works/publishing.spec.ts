import { expect, test, type Device } from '../fixtures';
import { penOf, pupil, unpublished } from '../shared/seeded';

const linksPath = '/qbms/qbrClassRest/queryOwnOneQbrClassDetails';
const checkPath = '/qbms/qbrClassRest/checkOneQbrClassToDelApps';

async function openSheet({ page, button }: Device, work: string) {
  const card = page.getByRole('group', { name: work });
  await card.getByRole('button', { name: '发布班级', exact: true }).click();
  await expect(button('完成')).toBeVisible();
}
/** A class's chip comes before its tab. */
const chip = ({ button }: Device, name: string) => button(name).first();
const tab = ({ button }: Device, name: string) => button(name).last();
const deadline = ({ page }: Device) => page.getByRole('group', { name: '截止时间' }).getByRole('button');
const expectChosen = (device: Device, name: string, isChosen = true) =>
  expect(chip(device, name)).toHaveAttribute('aria-pressed', String(isChosen));

test('a work is published to two classes with different deadlines, and a family has it @main', async ({
  device,
  anotherDevice,
}) => {
  const { page, text, button } = device;
  await device.openAsTeacher();
  await openSheet(device, unpublished);
  await expect(button('完成')).toBeDisabled();
  await expect(text('截止时间')).toBeHidden();

  await chip(device, '35班').click();
  await button('更多班级').click();
  await button('33班').click();
  await button('关闭').last().click();
  await expect(page.getByRole('heading', { name: '更多班级' })).toBeHidden();
  await expectChosen(device, '33班');

  await button('展开').click();
  const usual = await deadline(device).innerText();
  const nextYear = `${parseInt(usual) + 1}年`;
  await tab(device, '33班').click();
  await deadline(device).click();
  await button(nextYear).click();
  await button('保存').click();
  await expect(deadline(device)).toContainText(nextYear);
  const later = await deadline(device).innerText();
  await device.submitAfterRefusal(button('完成'), '/qbms/qbrClassRest/updateQbAndClassV2s');
  await expect(text('修改成功')).toBeVisible();
  await expect(page.getByRole('group', { name: unpublished })).toContainText('当前作业 35班 33班');

  await openSheet(device, unpublished);
  await expect(deadline(device)).toHaveText(usual);
  await tab(device, '33班').click();
  await expect(deadline(device)).toHaveText(later);

  const family = await anotherDevice();
  await family.openAsParent();
  await expect(family.text(unpublished)).toBeVisible();
});

test('a class that has handed in stays, also while the check has no answer', async ({ device, school }) => {
  const { text, button } = device;
  await device.openAsTeacher();
  await school.next({ path: checkPath, reply: { status: 1, errMsg: '系统繁忙' } });
  await openSheet(device, '九年级数学阶段检测');
  await expect(text('系统繁忙')).toBeVisible();
  await chip(device, '35班').click();
  await expect.poll(async () => (await school.asked(checkPath)).length).toBe(2);
  await expectChosen(device, '35班');

  await button('更多班级').click();
  await expect(button('33班')).toBeVisible();
  await button('35班').last().click();
  await expect(text(/^已有\d+人提交，无法删除$/)).toBeVisible();
  await expect(button('35班').last()).toHaveAttribute('aria-pressed', 'true');
});

test("what it means that a work becomes the class's current one comes into view", async ({ device, school }) => {
  const data = [{ id: '1', name: '练习', isExtendTemplate: 0 }];
  await school.next({ path: '/qbms/userPeriodRest/queryOwnRecentlyQbsV2', times: 9, reply: { status: 0, data } });
  await device.openAsTeacher();
  await openSheet(device, '练习');
  await chip(device, '35班').click();
  await device.group('置为当前作业').getByText('是').click();
  await expect(device.text('学生使用标准题卡产生的错题将自动统计到此份试卷')).toBeInViewport({ ratio: 1 });
});

test('nothing is published before the stored settings have come', async ({ device, school }) => {
  const { text, button } = device;
  await device.openAsTeacher();
  await school.next({ path: linksPath, reply: { status: 1, errMsg: '系统繁忙' } });
  await openSheet(device, '九年级数学阶段检测');
  await expect(text('系统繁忙')).toBeVisible();
  await chip(device, '34班').click();
  await button('完成').click();
  await expectChosen(device, '35班');
  await expectChosen(device, '34班');
  expect(await school.asked('/updateQbAndClassV2s')).toEqual([]);
});

test("a family reads its child's handwriting in a marked test", async ({ device, school }) => {
  const pi = 1207;
  const pt = 5;
  await device.openAsParent();
  await expect(device.text('已连接')).toBeVisible();
  const points = Array.from({ length: 5 }, (_, x) => [10 + x, 10]);
  await school.control('pen', { mac: penOf.陈晨, do: 'write', writing: { pi, pt, points } });
  await expect(device.text('2/2')).toBeVisible();
  await expect(device.text('九年级数学阶段检测').first()).toBeVisible();
  const page = [pupil(7), pi, pt] as const;
  await expect.poll(() => device.page.evaluate((which) => phone.countPoints(...which), page)).toBeGreaterThan(500);
});

test("the week's wrong questions become a paper in the chosen layout", async ({ device, school }) => {
  const { page, text, button } = device;
  const path = '/qbms/userWeeklyQbrRest/changeUserWeeklyQbrToQbr';
  await device.openAsParent();
  await button('生成错卷').first().click();
  await expect(page.getByRole('heading', { name: '页面版式' })).toBeVisible();
  await expect(button('版式2')).toHaveAttribute('aria-pressed', 'true');
  await expect(button('预览')).toBeHidden();

  await school.next({ path, delay: 1000, reply: { status: 1, errMsg: '系统繁忙' } });
  await button('出卷').click();
  await expect(button('出卷')).toBeDisabled();
  await expect(text('系统繁忙')).toBeVisible();
  expect(await school.body(path)).toMatchObject({ outFuseSet: '111110' });

  await button('版式5').click();
  await button('出卷').click();
  await expect(text('出卷成功!')).toBeVisible();
  expect(await school.body(path)).toMatchObject({ outFuseSet: '111101' });
});
