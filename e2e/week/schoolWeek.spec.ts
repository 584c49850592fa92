/*
 * Follows one paper through a school week: a teacher makes and publishes it, a student writes on
 * it with a pen, she marks it and records a comment, and reports and new papers grow out of the
 * marks. Three devices stay open for the whole test, and its steps build on each other, so none
 * can run alone or change places. The link between them is the marking: question 1 wrong, 2 half
 * right, 3 a model answer. Every later score, button and list of wrong questions follows from
 * that.
 */
import type { BoxesByPage } from '@/domain/marking/boxes';
import type { QuestionBox } from '@/domain/marking/mark';
import { pagePixelsPerMillimetre } from '@/domain/pens/maskPage';
import type { PaperPoint } from '../../school/drawings/paperPoint';
import { chooseOnBoard } from '../classroom/classroom';
import { buttonIn, expect, test, type Device } from '../fixtures';
import { clockReaches } from '../lessons/recorder';
import { boxesShown, tapIn, title, verdicts } from '../marking/marking';
import { openSource } from '../papers/picking';
import { rowsOf } from '../reports/reports';
import { textOfPdf } from '../shared/files';
import { handWith } from '../shared/hand';
import { inked } from '../shared/ink';
import { withRecorder } from '../shared/recording';
import { penOf, pupil } from '../shared/seeded';
import { chooseMathematics, rowOf } from '../student/family';
import { chooseFromMenu } from '../works/homework';

test.use(withRecorder);

const paper = '周末练习';
const unifiedPaper = '周末错题重做';
/** Words of the teaching aid's first three questions, each worth 4 points. */
const wrong = '的解是';
const halfRight = '用配方法解方程';
const model = '两根之和';
/**
 * With 30 points, one step apart, an answer runs 29 millimetres to the right, starting 10 inside
 * the box and staying 5 to 7 above its foot. The number also tells how many points have to arrive
 * at the school.
 */
const pointsPerAnswer = 30;

/** From the sheet that asks for the name, through the choice of a layout. */
async function makePaper(device: Device, name: string) {
  await device.page.getByRole('dialog').getByRole('textbox').fill(name);
  await device.press('下一步');
  await expect(device.page.getByRole('heading', { name: '页面版式' })).toBeVisible();
  await device.press('出卷');
}

/** A wavy line near the foot of a question's box. */
const answerIn = ({ pageId, topx, bottomy }: QuestionBox) => ({
  pi: pageId!,
  pt: 5,
  points: Array.from({ length: pointsPerAnswer }, (_, step): PaperPoint => [
    topx / pagePixelsPerMillimetre + 10 + step,
    bottomy / pagePixelsPerMillimetre - 5 - (step % 3),
  ]),
});

/**
 * The list must have exactly one entry, so this also demands that one sheet is shown.
 */
const expectInk = (device: Device, isThere = true) => expect.poll(() => inked(device)).toEqual([isThere]);

const expectBothQuestions = ({ page }: Device) =>
  expect(page.getByRole('listitem').filter({ visible: true })).toHaveText([RegExp(wrong), RegExp(halfRight)]);

/** From the home page. The book has three more questions, of this week's exam. */
async function openWrongQuestions(family: Device) {
  await family.tap('错题管理');
  await chooseMathematics(family);
  // The two questions missed in this paper and the three of the exam. The filter below then has to
  // leave just the two.
  await expect(family.text('共有错题5道')).toBeVisible();
  await family.press('更多条件', paper, '确定');
  await expectBothQuestions(family);
}

test('a paper goes from a teaching aid through pen and marking into two papers of wrong questions', async ({
  device: teacher,
  school,
  anotherDevice,
}) => {
  // The steps share this limit of four minutes.
  test.setTimeout(240_000);
  const student = await anotherDevice();
  const parent = await anotherDevice();
  await teacher.openAsTeacher();

  await test.step('王芳 picks three questions from a teaching aid and makes a paper', async () => {
    await openSource(teacher, '教辅选题');
    for (const number of [1, 2, 3]) {
      // Waits for the count after each press, so a press that was lost shows at once.
      await teacher.press(`第${number}题`);
      await expect(teacher.text(`已勾题目(${number})`)).toBeVisible();
    }
    await teacher.press('出卷');
    await makePaper(teacher, paper);
    await expect(teacher.text('创建成功!')).toBeVisible();
    await teacher.goHome();
  });

  await test.step('she has the code laid and publishes it to 35班', async () => {
    await teacher.openFunction('自助铺码');
    await teacher.pressOn(paper, '去铺码');
    await teacher.press('确定');
    // The button becomes usable when the code has been laid, which can take a while.
    await expect(teacher.button('查看')).toBeEnabled({ timeout: 30_000 });
    await teacher.goHome();
    await teacher.tap('作业管理');
    await teacher.press('作业');
    await teacher.pressOn(paper, '发布班级');
    await buttonIn(teacher.page.getByRole('dialog'), '35班').click();
    await teacher.press('完成');
    await expect(teacher.page.getByRole('dialog')).toBeHidden();
    await teacher.press('35班');
    await expect(teacher.group(paper)).toContainText('发布42人已交0人');
  });

  // Where the questions stand, which a person sees on the paper.
  const { qbId } = await school.body('updateQbAndClassV2s');
  const his = { qbId, isQbOrQbr: 2, studentId: pupil(7) };
  // Flattens the boxes of the pages into one list in the order of the questions. Writing and
  // marking below rely on boxes[0] being question 1.
  const boxes = Object.values(await school.ask<BoxesByPage>('/qbms/bbbRest/queryOneStudentQbMarks', his)).flat();

  await test.step('陈晨 writes his answers while she watches on the board, and her card counts him', async () => {
    await teacher.pressOn(paper, '师生笔迹');
    await expect(teacher.text('老师')).toBeVisible();
    await chooseOnBoard(teacher, '07陈晨');
    await student.openAsParent();
    const hand = handWith(school, penOf.陈晨);
    await hand.connected();
    // The sheet must be blank while the pen is already connected, so that the ink below is known
    // to come from his writing.
    await expectInk(teacher, false);
    for (const box of boxes) await hand.act({ do: 'write', writing: answerIn(box) });
    await expectInk(student);
    await expectInk(teacher);
    // Three answers of 30 points make 90, all of them under his id and none under another.
    await expect.poll(() => hand.owners(boxes[0]!.pageId!)).toEqual({ [pupil(7)]: 3 * pointsPerAnswer });
    await teacher.press('关闭');
    await expect(teacher.group(paper)).toContainText('已交1人已批0人');
  });

  await test.step('she marks by page: one wrong, one half right, one a model answer', async () => {
    await chooseFromMenu(teacher, paper, '批改点评');
    await teacher.tap('按页');
    await title(teacher).click();
    await teacher.button(/^07陈/).click();
    await expect(title(teacher)).toHaveText(/07陈/);
    await expect(teacher.page.getByRole('dialog')).toBeHidden();
    await expectInk(teacher);
    await boxesShown(teacher);
    // Pairs tool and box by position: wrong goes to the first question, half right to the second,
    // model answer to the third.
    for (const [place, tool] of ['错误', '半对', '学霸答案'].entries()) {
      await teacher.press(tool);
      await tapIn(teacher, boxes[place]!);
    }
    // Waits for the answer to the save, since the next step records on the marked work.
    await Promise.all([teacher.page.waitForResponse(/SweeperModel$/), teacher.press('保存批改')]);
  });

  await test.step('she records a comment video on the wrong one', async () => {
    await teacher.press('录制点评');
    await buttonIn(teacher.page.getByRole('dialog'), '1').click();
    // Lets the recording reach two seconds before it is stopped, so there is something to play
    // later.
    await clockReaches(teacher, 2);
    await teacher.press('暂停', '停止', '确定');
    await expect(teacher.text('上传成功').first()).toBeVisible();
    await teacher.tap('返回');
    await expect(teacher.button('录制点评')).toBeVisible();
    await teacher.back();
    await expect(teacher.group(paper)).toContainText('已交1人已批1人');
  });

  await test.step('her report shows his score and the two questions', async () => {
    await teacher.pressOn(paper, '答题报告');
    const cells = rowsOf(teacher).filter({ hasText: '07陈' }).getByRole('cell');
    // Of 4 points each, the marks give 0, 2 and 4, so his score is 6.00.
    await expect(cells).toHaveText([/07陈/, '6.00', '0', '2', '4']);
    // A half right answer counts as wrong here too, which makes two.
    await expect(teacher.text(/提交1人.*平均错2题/)).toBeVisible();
    await teacher.goHome();
  });

  await test.step('his parent sees the same score and plays the video', async () => {
    await parent.openAsParent();
    await parent.pressOn(paper, '答题报告');
    await expect(parent.text('6').first()).toBeVisible();
    // Places count from 0 and rows from 1, so the scores 0, 2 and 4 belong to rows 1, 2 and 3.
    for (const [place, score] of [0, 2, 4].entries())
      await expect(rowOf(parent, place + 1)).toContainText(`满分 4得分 ${score}`);
    await expect(buttonIn(rowOf(parent, 3), '学霸答案')).toBeEnabled();
    // The comment was recorded on question 1, so question 2 must not offer a video.
    await expect(buttonIn(rowOf(parent, 2), '微课')).toBeDisabled();
    await buttonIn(rowOf(parent, 1), '微课').click();
    const video = parent.page.locator('video');
    // A time above 0 shows that the video really plays, beyond being on the page.
    await expect.poll(() => video.evaluate(({ currentTime }: HTMLVideoElement) => currentTime)).toBeGreaterThan(0);
    await parent.page.goBack();
    await expect(video).toHaveCount(0);
    await parent.goHome();
  });

  await test.step('the parent finds the marks on his handwriting, and both questions in the book', async () => {
    await chooseFromMenu(parent, paper, '整页笔迹');
    await expectInk(parent);
    for (const mark of ['错号', '半对号']) await expect(verdicts(parent, mark)).toHaveCount(1);
    await parent.goHome();
    await openWrongQuestions(parent);
  });

  await test.step('陈晨 makes a paper of them, and its PDF holds them', async () => {
    await student.goHome();
    await openWrongQuestions(student);
    await student.tap('全选');
    await student.press('出卷');
    await makePaper(student, '我的错题');
    // Waits for the file's request and presses at the same time, then fetches that address again
    // to read its text.
    const [file] = await Promise.all([student.page.waitForRequest(/\/papers\/.*\.pdf/), student.press('查看预览')]);
    const printed = await textOfPdf(await (await fetch(file.url())).bytes());
    // Filtering keeps the order of the list, so the result names the two missed questions and
    // leaves out the third, which was right.
    expect([wrong, halfRight, model].filter((words) => printed.includes(words))).toEqual([wrong, halfRight]);
    await student.goHome();
  });

  await test.step("she finds the same two among the class's wrong questions, and publishes a unified paper", async () => {
    await teacher.tap('错题组卷');
    await teacher.tap('统一卷');
    await expect(teacher.text('重置')).toBeVisible();
    // Narrows the class's wrong questions to this paper, so the count of two must agree with what
    // the family's book showed.
    await teacher.press('35班', paper, '出卷');
    await expect(teacher.text(/筛选出2道错题/)).toBeVisible();
    await teacher.press('下一步');
    await expectBothQuestions(teacher);
    await teacher.press('出卷');
    await makePaper(teacher, unifiedPaper);
    await expect(teacher.text('分享')).toBeVisible();
  });

  await test.step('he has it among his works', async () => {
    await student.tap('作业列表');
    await student.press('数学', '作业');
    // The unified paper was published by the step before, and he needs no new sign-in to find it.
    await expect(student.group(unifiedPaper)).toBeVisible();
  });
});
