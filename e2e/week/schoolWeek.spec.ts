import type { BoxesByPage } from '@/domain/marking/boxes';
import type { PaperPoint } from '../../school/pens/order';
import { expect, test, type Device } from '../fixtures';
import { ask, pointIn, pupil, sheet, title, verdicts } from '../marking/marking';
import { openSource } from '../papers/picking';
import { handWith } from '../pens/hand';
import { rowsOf } from '../reports/reports';
import { chooseMathematics, rowOf } from '../student/family';
import { cardOf, chooseFromMenu, pressOn } from '../works/homework';

const paper = '周末练习';
const chenChensPen = 'AA:BB:CC:00:12:07';
const pixelsPerMillimetre = 11.811;

async function press({ button }: Device, ...names: string[]) {
  for (const name of names) await button(name).last().click();
}

test('a paper goes from a teaching aid through pen and marking into the wrong-question book', async ({
  device: teacher,
  school,
  anotherDevice,
}) => {
  test.slow();
  await teacher.openAsTeacher();

  const qbId = await test.step('she picks three questions, publishes their paper and has it laid', async () => {
    await openSource(teacher, '教辅选题');
    for (const number of [1, 2, 3]) {
      await teacher.button(`第${number}题`).click();
      await expect(teacher.text(`已勾题目(${number})`)).toBeVisible();
    }
    await press(teacher, '出卷');
    await teacher.page.getByRole('textbox').last().fill(paper);
    await press(teacher, '下一步');
    await expect(teacher.text('页面版式')).toBeVisible();
    await press(teacher, '出卷');
    await expect(teacher.text('创建成功!')).toBeVisible();
    await press(teacher, '发布班级', '35班', '完成');
    await expect(teacher.text('发布成功')).toBeVisible();
    await press(teacher, '返回');
    await school.control('laying', { stepMs: 0 });
    await teacher.tap('自助铺码');
    await pressOn(teacher, paper, '去铺码');
    await press(teacher, '确定');
    await expect(teacher.button('查看')).toBeEnabled();
    return (await school.body('updateQbAndClassV2s')).qbId;
  });

  const pages = await ask<BoxesByPage>(school, '/qbms/bbbRest/queryOneStudentQbMarks', {
    qbId,
    isQbOrQbr: 2,
    studentId: pupil(7),
  });
  const boxes = Object.values(pages.data).flat();

  await test.step('he writes his answers, and her card counts him', async () => {
    await (await anotherDevice()).openAsParent();
    const hand = handWith(school, chenChensPen);
    await hand.connected();
    for (const { pageId, topx, bottomy } of boxes) {
      const points = [0, 3, 6].map((x): PaperPoint => [
        topx / pixelsPerMillimetre + 10 + x,
        bottomy / pixelsPerMillimetre - 5 - x,
      ]);
      await hand.act({ do: 'write', writing: { pi: pageId!, pt: 5, points } });
    }
    await expect.poll(() => hand.owners(boxes[0]!.pageId!)).toEqual({ [pupil(7)]: 9 });
    await teacher.page.reload();
    await teacher.tap('作业管理');
    await press(teacher, '35班', '作业');
    await expect(cardOf(teacher, paper)).toContainText('已交1人');
  });

  await test.step('she marks one wrong, one half right and the rest right', async () => {
    await chooseFromMenu(teacher, paper, '批改点评');
    await teacher.tap('按页');
    await title(teacher).click();
    await teacher.button(/^07陈/).click();
    await expect(title(teacher)).toHaveText(/07陈/);
    await sheet(teacher).waitFor();
    for (const [place, tool] of ['错误', '半对', '正确'].entries()) {
      await press(teacher, tool);
      await expect(async () => {
        await teacher.page.touchscreen.tap(...(await pointIn(teacher, boxes[place]!)));
        await expect(verdicts(teacher)).toHaveCount(place + 1, { timeout: 1000 });
      }).toPass();
    }
    await press(teacher, '保存批改');
    await expect(teacher.text('保存成功')).toBeVisible();
  });

  await test.step('her report and his show one score, and his book has the two questions', async () => {
    await press(teacher, '返回');
    await pressOn(teacher, paper, '答题报告');
    await expect(rowsOf(teacher).filter({ hasText: '07陈' }).getByRole('cell').nth(1)).toHaveText('6.00');

    const family = await anotherDevice();
    await family.openAsParent();
    await pressOn(family, paper, '答题报告');
    await expect(family.text('6').first()).toBeVisible();
    await expect(rowOf(family, 2)).toBeVisible();
    await press(family, '返回');
    await chooseFromMenu(family, paper, '整页笔迹');
    await expect(verdicts(family)).toHaveCount(3);
    await press(family, '返回');
    await family.tap('错题管理');
    await chooseMathematics(family);
    // Three are of this week's exam.
    await expect(family.text('共有错题5道')).toBeVisible();
  });
});
