import { expect, test, type Device } from '../fixtures';
import { homework } from '../shared/seeded';
import { startWork, stemOf } from '../topics/editing';
import { chooseFromMenu } from '../works/homework';

interface Unsaved {
  where: string;
  question: string;
  /** Gives what shows that the user is still there with it. */
  edit: (device: Device) => Promise<string>;
}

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
    async edit(device) {
      await device.openAsTeacher();
      await device.tap('查看全部');
      await device.tap('编辑');
      await device.button('移出首页：录制微课').click();
      return '按住拖动调整顺序';
    },
  },
];

for (const { where, question, edit } of unsaved)
  test(`the back key, pressed twice, leaves ${where} as they are`, async ({ device, page }) => {
    const edited = await edit(device);
    await page.goBack();
    await device.sees(question);
    await page.goBack();
    await expect(device.text(question)).toBeHidden();
    await device.rest();
    await device.sees(edited);
    await page.goBack();
    await device.press('取消');
    await expect(device.text(edited)).toBeHidden();
  });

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
