/*
 * Runs a teacher's live marking of a class in real browsers and checks what a watching parent, a
 * second device and the school's record of the shared screen show. The tests steer through the
 * helpers of the classroom module and then poll page texts, ink or that record, because a choice
 * reaches the school over a socket and comes back later than the tap. Where a test disturbs the
 * connection, socketOf comes before the device logs in, since Playwright routes only sockets that
 * are opened afterwards. Such tests then cut, act and restore in that order, so that the choice is
 * pending when the connection returns.
 */
import { placesOf, type ScreenDomain } from '@/domain/lessons/screen';
import { expect, test, type Device } from '../fixtures';
import { inked } from '../shared/ink';
import { classOf, pupil } from '../shared/seeded';
import { castNames, choose, onShow, openFaceToFace, openLecture, screenFrames, socketOf, tick } from './classroom';

test('the class watches a face-to-face marking, until it ends @main', async ({ device, anotherDevice, school }) => {
  test.slow();
  const parent = await anotherDevice();
  const stranger = await anotherDevice();
  await Promise.all([device.openAsTeacher(), parent.openAsParent(), stranger.openAsParent('陈静', { child: '小明' })]);
  // The newest frame that changed the record, read afresh at each call. The assertion holds only
  // once the marking has begun, because before that the list may be empty.
  const lastFrame = async () => (await screenFrames(school)).at(-1)!;
  // Checks the page text and the ink on both devices, with one boolean for each place that is
  // shown: [true] for the main screen alone, [true, true, true] with two members added beside it.
  const bothShow = async (page: string, writers: boolean[]) => {
    for (const each of [device, parent]) {
      await expect(each.text(page)).toBeVisible();
      await expect.poll(() => inked(each)).toEqual(writers);
    }
  };
  await openFaceToFace(device);
  // Frames without a list of members are skipped, so this is the frame that set up the marking.
  // Its values were decoded from a form, hence the text '3' below instead of a number.
  const start = (await screenFrames(school)).find(({ screenDomain }) => screenDomain.screenStrokeDomains)!.screenDomain;
  expect(start).toMatchObject({
    qbId: '7'.repeat(17),
    periodId: '8'.repeat(17),
    qbtId: '9'.repeat(17),
    isQbOrQbr: '3',
  });
  // The record holds 43 entries: one of its own kind in front, then the 42 members. The order
  // matters, as the steps below read entry 0 for the page on show and entry 7 for 07 陈晨.
  expect(start.screenStrokeDomains!.map(({ userType, showType }) => `${userType} ${showType}`)).toEqual([
    '2 1',
    ...Array<string>(42).fill('4 3'),
  ]);

  await Promise.all([parent.tap('智能面批'), stranger.tap('智能面批')]);
  await expect(stranger.text('当前没有正在面批的班级')).toBeVisible();
  await parent.button(/^35班.*进行中.*43人在线.*王芳老师/).click();
  const pageOnShow = async () => String((await lastFrame()).screenDomain.screenStrokeDomains![0]!.pageId);
  await bothShow(await pageOnShow(), [true]);
  // A count of zero passes at once on a page that is still loading. It proves something here only
  // because the parent's ink has been seen just before.
  await expect(parent.button(/实时笔迹|一页/)).toHaveCount(0);

  await device.tap('实时笔迹');
  await device.tap('次屏幕');
  await device.tap('添加学生');
  // The third tap goes beyond the limit and only brings up the message. The first two stay ticked,
  // so confirming gives the main screen and two more, three places with ink.
  await tick(device, '12 张三', '13 李四', '07 陈晨');
  await expect(device.text('最多选择两个学生')).toBeVisible();
  await device.tap('确定');
  await bothShow(await pageOnShow(), [true, true, true]);

  const fang = await school.asTeacher();
  const recent = async (number: number) => {
    const path = '/qbms/bbbRest/queryRecentlyMaskPages';
    const reply = await fang.get<{ strokeFileDomains: { pageId: number }[] }>(path, { userOrStudentId: pupil(number) });
    return reply.strokeFileDomains.map(({ pageId }) => pageId);
  };
  // Read before anything is erased, as the end of the test compares against it. The order is 7,
  // 12, 13, so before[0] belongs to 陈晨 and before.slice(1) to the two on the side.
  const before = await Promise.all([7, 12, 13].map(recent));
  const sent = (await screenFrames(school)).length;
  await device.tap('主屏幕');
  await device.tap('切换底图');
  await tick(device, '07 陈晨', '确定');
  await bothShow(String(before[0]![0]), [true, true, true]);
  // Only the frames after the first `sent` ones count, which are those that the swap caused. There
  // must be exactly two: the first names 陈晨 without a page, the second adds the first page of the
  // list read before.
  const pagesSent = (await screenFrames(school))
    .slice(sent)
    .map(({ screenDomain }) => screenDomain.screenStrokeDomains![7]!.pageId);
  expect(pagesSent).toEqual([undefined, String(before[0]![0])]);

  await device.tap('清除笔迹');
  await device.tap('确定');
  await expect(device.text('清除成功')).toBeVisible({ timeout: 15_000 });
  await bothShow(String(before[0]![0]), [false, false, false]);

  await device.button('结束面批').click();
  await expect(device.text('确定要结束面批吗？')).toBeVisible();
  await device.tap('确定');
  await expect(parent.text('当前面批已结束！')).toBeVisible();
  expect((await lastFrame()).screenDomain.ids).toHaveLength(43);
  // Clearing took the page on show off each list: [p, q, r] read before must now be [q, r], with
  // the older pages untouched.
  expect(await Promise.all([12, 13].map(recent))).toEqual(before.slice(1).map((pages) => pages.slice(1)));
  await parent.tap('返回');
  await expect(parent.text('当前没有正在面批的班级')).toBeVisible();
});

test('a marking that could not begin says so, and begins once the socket is back', async ({ device }) => {
  const socket = await socketOf(device);
  // No socket exists yet, so this only sets the flag, and the first connection of the app is
  // closed as soon as it is tried.
  await socket.cut();
  await device.openAsTeacher();
  await device.openFunction('在线面批');
  await device.button(/^35班.*共42人/).click();
  await expect(device.button('重新加载')).toBeVisible();
  socket.restore();
  // Nothing is tapped after the restore. The device has to connect again and begin the marking by
  // itself.
  await expect(device.text('成员(1/42)')).toBeVisible();
  await expect.poll(() => inked(device)).toEqual([true]);
});

/** The teacher confirms the end of a marking that the parent watches. */
async function endWithoutSocket(device: Device, parent: Device, loss: 'cut' | 'mute' = 'cut') {
  const socket = await socketOf(device);
  await Promise.all([device.openAsTeacher(), parent.openAsParent()]);
  await openFaceToFace(device);
  await parent.tap('智能面批');
  await parent.button(/^35班/).click();
  // The parent must be seen watching before the connection is lost. Otherwise the end could come
  // before the parent had joined, and the tests would prove nothing.
  await expect.poll(() => inked(parent)).toEqual([true]);
  // A cut closes the socket, which the app can notice. A mute leaves it open and drops the
  // messages both ways, so only the missing answers can tell.
  await socket[loss]();
  await device.press('结束面批', '确定');
  return socket;
}

test('the class sees the end of a marking that was confirmed without a socket', async ({ device, anotherDevice }) => {
  const parent = await anotherDevice();
  const socket = await endWithoutSocket(device, parent);
  // The page of the marking is left while the end is still unsent, so the end has to outlive that
  // page and go out after the restore.
  await device.goHome();
  socket.restore();
  await parent.sees('当前面批已结束！');
});

test('the class sees the end of a marking also when the socket was dead', async ({ device, anotherDevice }) => {
  const parent = await anotherDevice();
  await endWithoutSocket(device, parent, 'mute');
  // No restore is needed, because a mute affects only the present socket and a new one connects as
  // usual. The long timeout leaves the device time to give up on the silent one.
  await expect(parent.text('当前面批已结束！')).toBeVisible({ timeout: 20_000 });
});

test('leaving a marking ends it for the class also when its start was never answered', async ({ device, school }) => {
  const socket = await socketOf(device);
  await device.openAsTeacher();
  await device.openFunction('在线面批');
  const isRunning = async () => !!(await onShow(school));
  // This has to stand between the connection and the start: earlier there is no socket to deafen,
  // later the answer might already be in. The start still reaches the school, which the poll below
  // confirms before the cut.
  socket.deafen();
  await device.button(/^35班.*共42人/).click();
  await expect.poll(isRunning).toBe(true);
  await socket.cut();
  await expect(device.button('重新加载')).toBeVisible({ timeout: 15_000 });
  await device.press('结束面批', '确定');
  await device.sees('创建学习小组');
  socket.restore();
  await expect.poll(isRunning).toBe(false);
});

test('a marking that is left on her phone leaves the lecture on her tablet alone', async ({
  device,
  anotherDevice,
  school,
}) => {
  const phone = await anotherDevice();
  await Promise.all([device.openAsTeacher(), phone.openAsTeacher()]);
  await openFaceToFace(phone);
  await openLecture(device, '21.2 解一元二次方程');
  await device.press('李四', '投屏');
  await expect.poll(() => castNames(school)).toEqual(['李四']);
  // Taken once the lecture has replaced the marking in the record that both devices share. The
  // phone then confirms the end of a marking that no longer runs, and not a single field may
  // differ afterwards.
  const shown = await school.control('screens');
  await phone.button('重新加载').waitFor();
  await phone.press('结束面批', '确定');
  await phone.button(/^35班.*共42人/).waitFor();
  await phone.goHome();
  await phone.rest();
  expect(await school.control('screens')).toEqual(shown);
});

test('a marking that is begun again before the socket is back goes on', async ({ device, anotherDevice }) => {
  const parent = await anotherDevice();
  const socket = await endWithoutSocket(device, parent);
  // The confirmed end is still waiting for a socket at this point. The new marking has to cancel
  // it, or it would be delivered after the restore and close the marking for the parent.
  await device.button(/^35班/).click();
  socket.restore();
  // The whole choice is repeated, since an early round may run before the socket is back. The
  // inner limit of 3 seconds ends a failed round soon enough for another.
  await expect(async () => {
    await device.tap('实时笔迹');
    await device.tap('切换底图');
    await tick(device, '07 陈晨', '确定');
    await expect(parent.text('1208')).toBeVisible({ timeout: 3000 });
  }).toPass();
  await expect(parent.text('当前面批已结束！')).toBeHidden();
});

test('a family that waits for the marking sees it begin, though the school tells more of it only later', async ({
  device,
  anotherDevice,
}) => {
  const parent = await anotherDevice();
  await Promise.all([device.openAsTeacher(), parent.openAsParent()]);
  const record = /queryStudentMonitorScreenMsgV2s$/;
  // The wait is set up before the tap that causes the request, so a quick reply can't be missed.
  // Its body, which knows of no marking, is played back below.
  const reply = parent.page.waitForResponse(record);
  await parent.tap('智能面批');
  const json: unknown = await (await reply).json();
  await parent.sees('当前没有正在面批的班级');
  let isKnownAt: number | undefined;
  await parent.page.route(record, (route) => {
    // The first request after the routing starts the clock, and later ones leave it alone. With
    // that request at 0 ms, one at 400 ms still gets the old reply and one at 1200 ms the real
    // one, so a parent page that asked just once would miss the start.
    isKnownAt ??= Date.now() + 1000;
    return Date.now() < isKnownAt ? route.fulfill({ json }) : route.continue();
  });
  await openFaceToFace(device);
  await expect(parent.button(/^35班.*进行中.*43人在线.*王芳老师/)).toBeVisible();
});

test('a marking that was ended on another device can begin again', async ({ device, anotherDevice }) => {
  const phone = await anotherDevice();
  await Promise.all([device.openAsTeacher(), phone.openAsTeacher()]);
  await openFaceToFace(device);
  await openFaceToFace(phone);
  await phone.press('结束面批', '确定');
  // Both devices belong to the same teacher and share one marking, so ending it on the phone must
  // show here without a tap.
  await device.sees('当前面批已结束！');
  await device.press('重新加载');
  await expect(device.text('成员(1/42)')).toBeVisible();
  await expect.poll(() => inked(device)).toEqual([true]);
});

test('the class goes on watching when the app of its teacher starts anew', async ({ device, anotherDevice }) => {
  const parent = await anotherDevice();
  await Promise.all([device.openAsTeacher(), parent.openAsParent()]);
  await openFaceToFace(device);
  await parent.tap('智能面批');
  await parent.button(/^35班/).click();
  await expect.poll(() => inked(parent)).toEqual([true]);

  // The page goes away without the end being confirmed, so the marking must stay open for the
  // parent, who touches nothing until the new page appears.
  await device.page.reload();
  await openFaceToFace(device);
  await device.tap('实时笔迹');
  await device.tap('切换底图');
  await tick(device, '07 陈晨', '确定');
  await expect(parent.text('1208')).toBeVisible();
  await expect(parent.text('当前面批已结束！')).toBeHidden();
});

test('who joins the class late can be put on show, also in place of one who has left', async ({ device, school }) => {
  await device.openAsTeacher();
  await openFaceToFace(device);
  const classId = classOf(35);
  await school.ask('/xqdb/student/removeStudentFromClass', { classId, studentIds: [pupil(13)] });
  await school.ask('/xqdb/student/addStudent2Class', { classId, name: '周晓', studentNum: '13' });
  // Set up before the tap that makes the app read the class again, and awaited until the body is
  // in. Without it the list could still offer 李四 under number 13 instead of 周晓.
  const isRead = device.page.waitForResponse(/queryScreenClassStudents$/);
  await device.tap('实时笔迹');
  await (await isRead).finished();
  await device.tap('切换底图');
  await tick(device, '13 周晓', '确定');
  await expect
    .poll(async () => placesOf((await school.control<ScreenDomain[]>('screens'))[0]?.screenStrokeDomains))
    .toMatchObject({ mainStudent: { name: '周晓' } });
});

test('a member who is chosen while the one on show writes stays chosen', async ({ device, school }) => {
  // A choice takes 400 ms to come back, 200 each way. With a stroke of 陈晨 every 100 ms, about four
  // are pushed before the echo of the choice of 李四, and none may bring 陈晨 back.
  await socketOf(device, 400);
  await device.openAsTeacher();
  await openFaceToFace(device);
  await device.tap('实时笔迹');
  await choose(device, '07 陈晨');
  await expect(device.text('1208')).toBeVisible();
  const studentStrokes = [{ pi: 1208, pt: 5 }];
  const stroke = { method: 'clientqueryNowOneMarkStorke', userOrStudentId: pupil(7), studentStrokes };
  const writing = setInterval(() => void school.push('王芳', stroke), 100);
  await choose(device, '13 李四');
  // expect.anything() accepts neither null nor undefined, so the record must name a page of 李四 as
  // well as the name.
  const liSi = { name: '李四', pageId: expect.anything() };
  await expect.poll(() => onShow(school)).toMatchObject(liSi);
  // Whatever the writing of the one before could still undo.
  await device.page.waitForTimeout(1000);
  clearInterval(writing);
  expect(await onShow(school)).toMatchObject(liSi);
});

test('who is chosen without a socket is on show once that is back, if the marking still runs', async ({
  device,
  anotherDevice,
  school,
}) => {
  const socket = await socketOf(device);
  await device.openAsTeacher();
  await openFaceToFace(device);
  await device.tap('实时笔迹');
  await socket.cut();
  await choose(device, '07 陈晨');
  // Two choices are made while nothing can be sent, and the later one must win after the restore.
  await choose(device, '13 李四');
  socket.restore();
  await expect.poll(() => onShow(school)).toMatchObject({ name: '李四', pageId: expect.anything() });

  const phone = await anotherDevice();
  await phone.openAsTeacher();
  await openFaceToFace(phone);
  await socket.cut();
  await choose(device, '07 陈晨');
  await phone.press('结束面批', '确定');
  // The end has to be in the record before the socket returns, so that the waiting choice of 陈晨
  // meets a marking that is over and doesn't revive it.
  await expect.poll(() => onShow(school)).toBeUndefined();
  socket.restore();
  await device.button('重新加载').waitFor();
  await device.rest();
  expect(await onShow(school)).toBeUndefined();
});

test('a page is turned as soon as it can be, and only of the member who is chosen by then', async ({
  device,
  school,
}) => {
  const socket = await socketOf(device, 600);
  await device.openAsTeacher();
  const pagesOf = async (number: number) => {
    const asked = { userOrStudentId: pupil(number) };
    const { strokeFileDomains } = await school.ask<{ strokeFileDomains: { pageId: number }[] }>(
      '/qbms/bbbRest/queryRecentlyMaskPages',
      asked,
    );
    return strokeFileDomains.map(({ pageId }) => String(pageId));
  };
  const [chen, li] = await Promise.all([7, 13].map(pagesOf));
  // Name and page are compared as one text from a single reading, so a page of one member can't
  // pass together with the name of another.
  const shows = (name: string, pageId?: string) =>
    expect
      .poll(async () => {
        const main = await onShow(school);
        return `${main?.name} ${main?.pageId}`;
      })
      .toBe(`${name} ${pageId}`);
  await openFaceToFace(device);
  await device.tap('实时笔迹');
  await choose(device, '13 李四');
  await device.text('李四').first().waitFor();
  await device.press('下一页');
  await shows('李四', li![1]);

  // The echo of the first turn comes after the second, and turns nothing.
  await device.rest();
  await device.press('上一页', '下一页');
  await device.sees(li![1]!);
  // This wait is meant to fail: 1500 ms is well beyond the echo time of 600 ms, so a late echo of
  // the turn back to the first page would show within it.
  const turnsAgain = device.text(li![0]!).waitFor({ timeout: 1500 });
  await expect(turnsAgain).rejects.toThrow('Timeout');
  await shows('李四', li![1]);

  await socket.cut();
  // From the second page the turns go to index 0, 1 and 2. The device shows the third page while
  // still cut off, and the record follows after the restore.
  await device.press('上一页', '下一页', '下一页');
  await expect(device.text(li![2]!)).toBeVisible();
  socket.restore();
  await shows('李四', li![2]);

  await socket.cut();
  // This turn is still unsent when 陈晨 is chosen. It must be dropped, not applied to the new
  // member, who therefore starts on the first page.
  await device.press('上一页');
  await choose(device, '07 陈晨');
  socket.restore();
  await shows('陈晨', chen![0]);
});

test('a page that is turned without a socket leaves alone a lecture that is begun meanwhile on another device', async ({
  device,
  anotherDevice,
  school,
}) => {
  const tablet = await anotherDevice();
  const socket = await socketOf(device);
  await Promise.all([device.openAsTeacher(), tablet.openAsTeacher()]);
  await openFaceToFace(device);
  await socket.cut();
  // The turn waits for a socket while the tablet replaces the marking with a lecture. Sent late,
  // it would write into a record that now belongs to that lecture.
  await device.press('下一页');
  await openLecture(tablet, '21.2 解一元二次方程');
  await tablet.press('李四', '投屏');
  await expect.poll(() => castNames(school)).toEqual(['李四']);
  const shown = await school.control('screens');
  socket.restore();
  await device.button('重新加载').waitFor();
  await device.rest();
  expect(await school.control('screens')).toEqual(shown);
});

test('sideways the controls hide until a tap, and none covers another', async ({ device, page }) => {
  // Installed before the app loads, so that its timers run on this clock and the 10.5 seconds
  // until the controls are hidden can be skipped.
  await page.clock.install();
  await page.setViewportSize({ width: 844, height: 390 });
  await device.openAsTeacher();
  await openFaceToFace(device);
  await device.tap('实时笔迹');
  await choose(device, '07 陈晨');
  await device.sees('1208');
  await device.press('下一页', '上一页');
  await page.clock.fastForward(10_500);
  await expect(device.button('结束面批')).toBeHidden();
  await page.mouse.click(600, 200);
  await expect(device.button('结束面批')).toBeVisible();

  // A browser's window doesn't turn with the button.
  await page.setViewportSize({ width: 390, height: 844 });
  await device.press('横屏');
  await page.clock.fastForward(10_500);
  await device.press('竖屏', '结束面批');
});
