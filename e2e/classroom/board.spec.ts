/*
 * Shows the classroom board following students' pens, the teacher's own pen and broken
 * connections. Strokes come from handWith, which writes as a given pen, and are checked on the
 * board as ink, at the school as owned points, or as frames sent for casting. Most tests about a
 * student rest on followChenChen, which leaves one line on page 1202; later amounts of ink are
 * measured against that line. A socket is taken with socketOf before its device opens the app, so
 * that the test can cut it from the start.
 */
import { writeFile } from 'node:fs/promises';
import { PDFDocument } from 'pdf-lib';
import { Device, expect, test, type School } from '../fixtures';
import { title as markedStudent, openMarking } from '../marking/marking';
import { handWith, pointsPerLine } from '../shared/hand';
import { hold } from '../shared/hold';
import { inked, inkOn } from '../shared/ink';
import { lose } from '../shared/lose';
import { penOf, pupil } from '../shared/seeded';
import { castNames, chooseOnBoard, openBoard, screenFrames, socketOf } from './classroom';

/** The printed page "自己": what follows a touch there is hers. */
const endOfMarking = 921;

/**
 * One entry for each file handed out, so an empty list means that nothing was shared.
 */
const shared = ({ page }: Device) => page.evaluate(() => phone.handedOver('shareLocalFile'));
const doodles = ({ page }: Device) => page.getByRole('img', { name: '涂鸦' });

/** 陈晨 writes on page 2 at home, while the board shows him. */
async function followChenChen(device: Device, parent: Device, school: School) {
  // Triples the time limit of whichever test calls this helper.
  test.slow();
  await Promise.all([device.openAsTeacher(), parent.openAsParent()]);
  await openBoard(device);
  await chooseOnBoard(device, '07陈晨');
  const hand = handWith(school, penOf.陈晨);
  // The pen must be connected before it writes; another test covers what is written before that.
  await hand.connected();
  await hand.write(1202);
  await expect(device.text('1202')).toBeVisible();
  await expect.poll(() => inked(device)).toEqual([true]);
}

test('the board follows the chosen student, and casts him alone', async ({ device, anotherDevice, school }) => {
  const parent = await anotherDevice();
  await followChenChen(device, parent, school);
  const studentStrokes = [{ pi: 1203, pt: 5 }];
  // This message about 李四 arrives while 陈晨 is still chosen. It must not move the board, which
  // stays on 1202 after the change.
  await school.push('王芳', { method: 'clientqueryNowOneMarkStorke', userOrStudentId: pupil(13), studentStrokes });
  await chooseOnBoard(device, '13李四');
  // The order is part of the check: 李四 is added before 陈晨 is taken away, so the cast is never
  // empty in between. The list must match in length too, so an extra frame fails.
  await expect
    .poll(() => screenFrames(school))
    .toMatchObject([
      { method: 'serveraddOwnScreenStudent', screenDomain: { screenStrokeDomains: [{ id: pupil(7) }] } },
      { method: 'serveraddOwnScreenStudent', screenDomain: { screenStrokeDomains: [{ id: pupil(13) }] } },
      { method: 'serverdeleteOwnScreenStudents', screenDomain: { ids: [pupil(7)] } },
    ]);
  await expect(device.text('1202')).toBeVisible();

  // After a reload the parent's app asks afresh, and must not count the open board as a class in
  // session.
  await parent.page.reload();
  await parent.tap('智能面批');
  await expect(parent.text('当前没有正在面批的班级')).toBeVisible();
});

test('of members chosen faster than the school answers, the last one is cast', async ({ device, school }) => {
  await socketOf(device, 3000);
  await device.openAsTeacher();
  await openBoard(device);
  // Chosen one after another without waiting for the cast. Polling allows for passing states, but
  // in the end 李四 must be alone.
  for (const member of ['07陈晨', '12张三', '13李四']) await chooseOnBoard(device, member);
  await expect.poll(() => castNames(school)).toEqual(['李四']);
});

test('a member chosen without a socket is cast alone once that is back', async ({ device, school }) => {
  const socket = await socketOf(device);
  await device.openAsTeacher();
  await openBoard(device);
  await chooseOnBoard(device, '07陈晨');
  await expect.poll(() => castNames(school)).toEqual(['陈晨']);
  await socket.cut();
  // Chosen while the socket is cut, so no frame can go out yet. Once it is restored, 陈晨 must be
  // gone as well as 李四 shown.
  await chooseOnBoard(device, '13李四');
  socket.restore();
  await expect.poll(() => castNames(school)).toEqual(['李四']);
});

test('what a student writes while nothing comes through the socket shows afterwards', async ({
  device,
  anotherDevice,
  school,
}) => {
  const socket = await socketOf(device);
  await followChenChen(device, await anotherDevice(), school);
  const hand = handWith(school, penOf.陈晨);
  // The argument is also the number of lines on the page after the writing, as followChenChen
  // wrote the first. Waiting until the school has the points makes the unchanged ink meaningful:
  // the stroke has arrived there and still isn't on the board. Returns the ink from before.
  async function writeUnseen(line: number) {
    const before = await inkOn(device);
    await hand.write(1202, 60 + 20 * line);
    await expect.poll(() => hand.owners(1202)).toEqual({ [pupil(7)]: line * pointsPerLine });
    expect(await inkOn(device)).toBe(before);
    return before;
  }
  await socket.cut();
  const oneLine = await writeUnseen(2);
  socket.restore();
  // The limits lie halfway between whole lines: more than 1.5 means that the second line is there,
  // more than 2.5 below that the third is too.
  await expect.poll(() => inkOn(device)).toBeGreaterThan(1.5 * oneLine);

  // Here the socket isn't cut but falls silent. The board catches up when the phone reports the
  // network gone and back again.
  socket.mute();
  await writeUnseen(3);
  for (const reachable of [false, true])
    await device.page.evaluate((state) => phone.network.set(state), { reachable, type: 'wifi', generation: null });
  await expect.poll(() => inkOn(device)).toBeGreaterThan(2.5 * oneLine);
});

test('the board shows every stroke in two windows of one browser', async ({ device, anotherDevice, school }) => {
  test.slow();
  // A new page in the same context shares storage with the first, as two windows of one browser
  // do.
  const projector = new Device(await device.page.context().newPage(), school);
  const parent = await anotherDevice();
  await Promise.all([device.openAsTeacher(), parent.openAsParent()]);
  await projector.openAsTeacher();
  for (const window of [device, projector]) {
    await openBoard(window);
    await chooseOnBoard(window, '07陈晨');
  }
  const hand = handWith(school, penOf.陈晨);
  await hand.connected();
  const ink = () => Promise.all([device, projector].map(inkOn));
  await hand.write(1202);
  // The smaller of the two amounts must exceed zero, so both windows have the first line before it
  // becomes the measure.
  await expect.poll(async () => Math.min(...(await ink()))).toBeGreaterThan(0);
  const [oneLine] = await ink();
  // Each line gets a place of its own, since overlapping ink would break the exact multiples. The
  // third goes to 50 + 8 * 3 = 74, and both windows must then show three times the ink of one; a
  // stroke lost or missing in either fails.
  for (let lines = 2; lines <= 5; lines++) {
    await hand.write(1202, 50 + 8 * lines);
    await expect.poll(ink).toEqual([lines * oneLine!, lines * oneLine!]);
  }
});

test('what a student writes out of reach shows once it has come in', async ({ device, anotherDevice, school }) => {
  const parent = await anotherDevice();
  const socket = await socketOf(parent);
  await followChenChen(device, parent, school);
  const hand = handWith(school, penOf.陈晨);
  const oneLine = await inkOn(device);
  // With the parent's socket cut, the second line still has to reach the board.
  await socket.cut();
  await hand.write(1202, 80);
  await expect.poll(() => inkOn(device)).toBeGreaterThan(1.5 * oneLine);

  await hand.act({ do: 'drop' });
  // Written after the pen was dropped and before it is connected again, so this line can come in
  // only afterwards.
  await hand.write(1202, 100);
  await hand.connected();
  await expect.poll(() => inkOn(device)).toBeGreaterThan(2.5 * oneLine);
});

test('a class becomes a PDF, which is kept under 板书笔迹', async ({ device, anotherDevice, school }) => {
  await followChenChen(device, await anotherDevice(), school);
  const fang = await school.asTeacher();
  // Records one class and returns the ID and page count of its PDF. The first hook runs while the
  // recording is on; the second runs after the question about downloading has been dismissed, and
  // has to bring about the upload where that was made to fail.
  async function recordClass(during?: () => Promise<void>, atUpload?: () => Promise<void>) {
    await device.button('录制课件').click();
    await expect(device.text('确定要开始录制课件吗？')).toBeVisible();
    await device.tap('开始');
    await during?.();
    await device.rest();
    await device.button('结束录制课件').click();
    await expect(device.text('已将板书笔迹生成PDF， 要现在下载吗?')).toBeVisible();
    // Whoever dismisses the question has the PDF all the same.
    if (atUpload) await device.page.goBack();
    else await device.tap('暂不');
    await atUpload?.();
    await expect(device.text('上传成功')).toBeVisible();
    // Waits until the message has gone, or the next recording would take it for its own.
    await expect(device.text('上传成功')).toBeHidden();
    // The first record in the answer is taken for the one just made, so the newest must lead the
    // list.
    const [record] = await fang.get<{ id: string; pdfUrl: string }[]>(
      '/qbms/classRecordRest/queryOwnClassRecordDetails',
    );
    const bytes = await (await fetch(record!.pdfUrl)).arrayBuffer();
    // Keeps the PDF with the test's results, where it can be looked at.
    await writeFile(test.info().outputPath(`${record!.id}.pdf`), Buffer.from(bytes));
    return { id: record!.id, pages: (await PDFDocument.load(bytes)).getPageCount() };
  }
  const first = await recordClass(async () => {
    await device.button('展开工具').click();
    await device.button('矩形').click();
    await device.drag([100, 200], [250, 300]);
    await expect(doodles(device)).toBeVisible();
    // Another student is chosen while the page is still being captured: the page between never came on show.
    const release = await hold(device.page, /\.js$/);
    // Between this tap and the choice of 李四 the board passes through a page that must leave no
    // trace in the PDF.
    await device.button('上一页').click();
    await chooseOnBoard(device, '13李四');
    release();
    await expect(device.text('1201')).toBeVisible();
    await expect(doodles(device)).toBeHidden();
    // Closing during a recording asks first, and the recording can go on.
    await device.press('关闭', '继续录制');
    await expect(device.text('继续录制')).toBeHidden();
  });
  expect(await school.body('addOwnClassRecord')).toMatchObject({
    fields: { classId: expect.any(String), name: expect.stringMatching(/^讲题课件-\d{8}-\d\d:\d\d\.pdf$/) },
    files: [{ part: 'file' }],
  });
  await school.refuse('/qbms/classRecordRest/addOwnClassRecord');
  const second = await recordClass(undefined, async () => {
    const again = device.button('重新上传');
    // The retry is offered only after the refused upload, which may take a while. Going back
    // afterwards must not discard it, as the same button is used again.
    await again.waitFor({ timeout: 20_000 });
    await device.page.goBack();
    await device.rest();
    // Carried out, but not heard of: the next try finds it there.
    await lose(device.page, /addOwnClassRecord$/);
    await again.click();
    // Three requests so far: the first class, the refused one and the one whose answer was lost.
    await expect.poll(() => school.asked('/addOwnClassRecord')).toHaveLength(3);
    await device.rest();
    await again.click();
  });
  // The first PDF has the page with the doodle and the one shown last; the second has one page.
  // Nothing was shared, since both questions were dismissed.
  expect([first.pages, second.pages, await shared(device)]).toEqual([2, 1, []]);
  // Still three: the last tap found the record at the school and sent no second copy.
  expect(await school.asked('/addOwnClassRecord')).toHaveLength(3);

  await device.button('关闭').click();
  await device.button('返回').click();
  await device.button('我的').click();
  await device.tap('板书笔迹');
  await device.button('下载').first().click();
  await expect.poll(() => shared(device)).toHaveLength(1);
  await device.swipeLeft(device.text(/^讲题课件/).first());
  await device.tap('删除');
  await expect(device.text('确定要删除吗？')).toBeVisible();
  await device.tap('确定');
  await expect(device.text('删除成功')).toBeVisible();
  // The swipe took the uppermost entry, which is the later recording.
  expect(await school.body('deleteClassRecords')).toEqual([{ id: second.id }]);
});

test('her own pen opens the board, whose controls hide, and where zoom ends doodling', async ({ device, school }) => {
  // The clock is installed before the app opens, so that its timers can be wound forward instead
  // of waited for.
  await device.page.clock.install();
  await device.openAsTeacher();
  const hand = handWith(school, penOf.王芳);
  await hand.connected();
  // The page fails to load once, so the board must open all the same and offer to load it again.
  await school.next({ path: '/qbms/bbbRest/queryOneMaskPage', reply: { status: 1, errMsg: '服务繁忙' } });
  await hand.write(1113);
  await device.button('重新加载').click();
  await expect(device.text('1113')).toBeVisible();
  await expect.poll(() => inked(device)).toEqual([true]);
  await device.page.clock.fastForward(10_500);
  await expect(device.button('缩放')).toBeHidden();
  // A click on the board brings the hidden controls back, which the next steps need.
  await device.page.mouse.click(200, 400);

  await device.button('展开工具').click();
  await device.button('画笔').click();
  await device.button('缩放').click();
  await expect(device.text('缩放打开后不可进行涂鸦操作')).toBeVisible();
  await device.tap('我知道了');
  await expect(device.text('我知道了')).toBeHidden();
  // The same drag draws a rectangle in the recording test; with zoom on it must leave nothing.
  await device.drag([100, 200], [250, 300]);
  await expect(doodles(device)).toBeHidden();
});

test('what she marks with her own pen is shown as the student’s, also after a marking screen, and then her own page', async ({
  device,
  school,
}) => {
  await device.openAsTeacher();
  const hand = handWith(school, penOf.王芳);
  await hand.connected();
  await openMarking(device, '按页');
  // The number written by pen chooses the student: 3502 is class 35, number 02. The choice must
  // outlast the marking screen.
  await hand.writeNumber('3502');
  await expect(markedStudent(device)).toHaveText(/^35班 02/);
  await device.goHome();
  // Checks the writer as well as the page, because the same pen counts first as the student's and
  // then as the teacher's.
  const shows = async (writer: string, page: string) => {
    await expect(device.button('选择学生')).toHaveText(writer);
    await device.sees(page);
    await expect.poll(() => inked(device)).toEqual([true]);
  };
  await hand.write(1202);
  await shows('02', '1202');
  await hand.write(endOfMarking);
  await hand.write(1113);
  await shows('老师', '1113');
});

test('the page that she marks stays while its student writes on another, until she chooses him', async ({
  device,
  anotherDevice,
  school,
}) => {
  test.slow();
  const parent = await anotherDevice();
  await Promise.all([device.openAsTeacher(), parent.openAsParent()]);
  const [hers, his] = [handWith(school, penOf.王芳), handWith(school, penOf.陈晨)];
  await Promise.all([hers.connected(), his.connected()]);
  await openMarking(device, '按页');
  await hers.writeNumber('3507');
  await expect(markedStudent(device)).toHaveText(/^35班 07/);
  await device.goHome();
  await hers.write(1202);
  await device.sees('07', '1202');

  // A check from outside could miss a page that flashes up briefly, so an observer looks at the
  // text after each change of the document. The handle keeps the counter in the page, and
  // jsonValue reads its state at the end.
  const otherPage = await device.page.evaluateHandle(() => {
    const seen = { times: 0 };
    const look = () => void (seen.times += Number(document.body.innerText.includes('1203')));
    new MutationObserver(look).observe(document.body, { childList: true, subtree: true, characterData: true });
    return seen;
  });
  // Both write in turn, and each line must reach the school before the next. Hers count one more,
  // for the line written before the loop: after the third round he has 3 lines on 1203 and she has
  // 4 on 1202, all owned by him.
  for (let line = 1; line <= 3; line++) {
    await his.write(1203, 50 + 10 * line);
    await expect.poll(() => his.owners(1203)).toEqual({ [pupil(7)]: line * pointsPerLine });
    await hers.write(1202, 50 + 10 * line);
    await expect.poll(() => hers.owners(1202)).toEqual({ [pupil(7)]: (line + 1) * pointsPerLine });
  }
  expect(await otherPage.jsonValue()).toEqual({ times: 0 });

  // Choosing him ends the hold of the marked page, so his next line takes the board to 1203.
  await chooseOnBoard(device, '07陈晨');
  await his.write(1203, 100);
  await device.sees('1203');
});
