/*
 * Plays lectures in which a teacher shows the work of pupils on a shared screen, and checks mainly
 * what the school's record of that screen holds. The expected ids come from the same helpers and
 * queries as the seeded data, so classes and questions are matched by what they are. Checks of the
 * record are mostly polled, since a tap reaches the school over the socket. Where the socket is
 * delayed or cut, socketOf is called before the teacher logs in, so that it catches the first
 * connection.
 */
import type { QuestionBox } from '@/domain/marking/mark';
import { pagePixelsPerMillimetre } from '@/domain/pens/maskPage';
import { workId } from '../../school/seed/works/workId';
import { buttonIn, expect, test } from '../fixtures';
import { handWith } from '../shared/hand';
import { inked } from '../shared/ink';
import { classOf, homework, penOf, pupil } from '../shared/seeded';
import { castNames, openLecture, socketOf } from './classroom';

const period = '21.2 解一元二次方程';

test('lecturing collects the pens of the class, and goes on where it was left', async ({ device, school }) => {
  test.slow();
  const fang = await school.asTeacher();
  const { dataList } = await fang.get<{ dataList: { id: string }[] }>('/qbms/bbbRest/queryScreenQbts', {
    qbId: workId(period),
  });
  const { markStrokes } = await fang.get<{ markStrokes: { mark: Required<QuestionBox> }[] }>(
    '/qbms/bbbRest/queryNowMarksStorkess',
    [{ userOrStudentId: pupil(13), qbtId: dataList[0]!.id }],
  );
  const { pageId, topy, bottomy } = markStrokes[0]!.mark;
  const hand = handWith(school, penOf.李四);
  // The middle of the question's box, turned from page pixels into millimetres: edges at 100 and
  // 300 give 200 pixels, divided by the pixels per millimetre. Written there, the ink falls to
  // this question.
  await hand.write(pageId, (topy + bottomy) / 2 / pagePixelsPerMillimetre);

  await device.openAsTeacher();
  await device.openFunction('同屏讲题');
  await device.tap('我知道了');
  await device.page.getByRole('group', { name: period }).getByText('打开课时').click();
  await device.tap('35班');
  // The pen wrote before the lecture was opened, so its strokes have to be collected first, hence
  // the long limit. toEqual admits no owner besides 李四.
  await expect.poll(() => hand.owners(pageId), { timeout: 60_000 }).toEqual({ [pupil(13)]: 40 });
  await device.tap('李四');
  await expect.poll(() => inked(device)).toEqual([true]);
  await device.tap('投屏');
  await device.button('取消投屏李四').click();
  await expect(device.text('已投')).toBeHidden();

  await device.button('选择讲题内容').click();
  await expect(device.text('一键关闭')).toBeHidden();
  await device.button('返回').click();
  // Leaving the lecture has to give the pens back: that of the teacher is connected again, those
  // of the two pupils no longer are.
  await handWith(school, penOf.王芳).connected();
  await Promise.all([hand.connected(false), handWith(school, penOf.陈晨).connected(false)]);
  // Class and question stay in the record after leaving. That is what lets the next opening land
  // in the lecture without choosing the lesson again.
  expect(await school.control('screens')).toMatchObject([{ classId: classOf(35), qbtId: dataList[0]!.id }]);

  await device.tap('同屏讲题');
  await device.tap('我知道了');
  await expect(device.text('一键关闭')).toBeVisible();
  await device.button('返回').click();
  await expect(device.text('打开课时').first()).toBeVisible();
});

test('what is chosen or closed in a lecture without the socket holds once that is back', async ({
  device,
  school,
  page,
}) => {
  const socket = await socketOf(device);
  const open = (name: string) => page.getByRole('group', { name }).getByText(/^打开/).click();
  await device.openAsTeacher();
  await device.openFunction('同屏讲题');
  await device.tap('我知道了');
  await open(period);
  // The first choice must have arrived before the cut below, or it would be unclear which of the
  // two choices the record shows later.
  await expect.poll(() => school.control('screens')).toMatchObject([{ isQbOrQbr: 1 }]);
  await device.button('选择讲题内容').click();

  await socket.cut();
  await device.tap('作业');
  await open(homework);
  await expect(device.button(/^10/)).toBeVisible();
  socket.restore();
  await expect.poll(() => school.control('screens')).toMatchObject([{ qbId: workId(homework) }]);
  await expect(device.button(/^10/)).toBeVisible();

  await device.press('李四', '投屏');
  await expect.poll(() => castNames(school)).toEqual(['李四']);
  await socket.cut();
  await device.press('一键关闭', '确定');
  await expect(device.text('确定要关闭全部吗？')).toBeHidden();
  socket.restore();
  // An empty list, not undefined: the lecture itself stays in the record and only the names on
  // show are gone.
  await expect.poll(() => castNames(school)).toEqual([]);
});

test('a class chosen right after a question leaves that question on show', async ({ device, school }) => {
  // With 400 ms to an echo, the class is tapped while the question's own echo is still under way.
  // The change of class must not fall back on the question known before.
  await socketOf(device, 400);
  const qbId = workId(homework);
  const { dataList } = await school.ask<{ dataList: { id: string }[] }>('/qbms/bbbRest/queryScreenQbts', { qbId });
  await device.openAsTeacher();
  await device.openFunction('同屏讲题');
  await device.tap('我知道了');
  await device.tap('作业');
  await device.page.getByRole('group', { name: homework }).getByText('打开作业').click();
  await expect.poll(() => school.control('screens')).toMatchObject([{ qbtId: dataList[0]!.id }]);
  await device.press('3.');
  await device.tap('34班');
  // dataList counts from 0, so question 3 is entry 2. Entry 0 here would mean that the class was
  // sent along with the old question.
  await expect.poll(() => school.control('screens')).toMatchObject([{ classId: classOf(34), qbtId: dataList[2]!.id }]);

  await device.press('1.', '全部班级');
  // The strip behind the menu has one of that name, too.
  await buttonIn(device.page.getByRole('dialog'), '24班').click();
  await expect.poll(() => school.control('screens')).toMatchObject([{ classId: classOf(24), qbtId: dataList[0]!.id }]);
});

test('many names on show leave their title on one line', async ({ device, school }) => {
  await device.openAsTeacher();
  await openLecture(device, period);
  await expect.poll(() => school.control('screens')).toMatchObject([{ isQbOrQbr: 1 }]);
  const screenStrokeDomains = ['张三', '李四', '王雨涵', '赵子轩', '胡欣怡'].map((name) => ({ id: name, name }));
  // Pushed straight to the teacher's device, which spares choosing five pupils one by one.
  await school.push('王芳', { method: 'clientqueryOwnMonitorScreenMsgs', data: { screenStrokeDomains } });
  await device.button('取消投屏胡欣怡').waitFor();
  expect((await device.text('已投').boundingBox())!.height).toBeLessThan(25);
});

test('a lecture that was left in a class of another school goes on in one of this school', async ({
  device,
  school,
}) => {
  const data = { qbId: workId(homework), isQbOrQbr: 2, classId: classOf(33), screenStrokeDomains: [] };
  // The reply is kept for nine requests, so that asking again doesn't bring the real record too
  // early. The app must leave class 33 by itself and put 35 in the record.
  await school.next({ path: '/qbms/bbbRest/queryOwnMonitorScreenMsgs', times: 9, reply: { status: 0, data } });
  await device.openAsTeacher();
  await device.openFunction('同屏讲题');
  await device.tap('我知道了');
  await device.sees('35班', '王雨涵');
  await expect.poll(() => school.control('screens')).toMatchObject([{ classId: classOf(35) }]);
});

test('who was chosen without a socket stays off a later lecture', async ({ device, school }) => {
  const socket = await socketOf(device);
  await device.openAsTeacher();
  await openLecture(device, period);
  await device.sees('李四');
  await socket.cut();
  await device.press('李四', '投屏');
  await device.goHome();
  await device.openFunction('同屏讲题');
  await device.tap('我知道了');
  await device.sees('李四');
  socket.restore();
  // A poll would pass at once, as the list is empty already. The fixed wait gives the socket time
  // to return and a wrongly kept choice time to arrive.
  await device.page.waitForTimeout(4000);
  expect(await castNames(school)).toEqual([]);
});

test('what was chosen without a socket gives way to a choice on another device', async ({
  device,
  anotherDevice,
  school,
}) => {
  const socket = await socketOf(device);
  const tablet = await anotherDevice();
  await Promise.all([device.openAsTeacher(), tablet.openAsTeacher()]);
  await openLecture(device, period);
  await device.sees('李四');
  await socket.cut();
  await device.press('李四', '投屏');
  await tablet.openFunction('同屏讲题');
  await tablet.tap('我知道了');
  await tablet.press('张三', '投屏');
  await expect.poll(() => castNames(school)).toEqual(['张三']);
  socket.restore();
  // Seeing 张三 here proves that the device is connected again and has heard of the newer choice.
  // Only then does the check below show that its own choice of 李四 was dropped.
  await device.button('取消投屏张三').waitFor();
  await device.rest();
  expect(await castNames(school)).toEqual(['张三']);
});
