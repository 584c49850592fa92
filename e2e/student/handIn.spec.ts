/*
 * Follows a child's work from the form to the server: choosing answers, adding photos, pressing 提交
 * and reading the report. A hand-in runs in a fixed order, first the photo uploads, then firstStep
 * with the choices, then secondStep with the photo addresses, and the tests break it at different
 * points to see what is kept, repeated or refused. The device acts for the parent, while
 * school.asTeacher changes or reads the same work behind its back. Requests recorded by the school
 * prove what was really sent. The lower part builds picture files by hand to check what becomes of
 * them before upload.
 */
import type { Route } from '@playwright/test';
import { bitmapOf } from '../../school/drawings/bitmap';
import { organIds } from '../../school/seed/organs';
import { workId } from '../../school/seed/works/workId';
import { storedOnDevice } from '../account/storedOnDevice';
import { buttonIn, expect, test, type Device } from '../fixtures';
import { hold } from '../shared/hold';
import { exam, homework } from '../shared/seeded';
import { addPhoto, quiz, rowOf } from './family';

interface ClassRows {
  baseReports: { name: string; questionBankTopicDomains: { studentFlawSweeperDomain?: { userAnswer?: string } }[] }[];
}

interface Screened {
  dataList: { id: string }[];
}

/**
 * The choices go with the first step and the photos with the second. A failure in the first must
 * keep the second from being sent.
 */
const firstStep = '/addOwnQbtToRedis';
const secondStep = '/addOwnQbtRedisToDb';
const red = 'rgb(230, 0, 0)';

/**
 * Taps character by character, also where a tap should change nothing in the end. In question 2,
 * 'ACBB' sets B and takes it back, which leaves AC; in question 4 the B tapped after A and C isn't
 * kept. What gets sent is therefore B, AC, 错, AC.
 */
async function answer(device: Device) {
  for (const [index, taps] of ['B', 'ACBB', '错', 'ACB'].entries())
    for (const option of taps) await buttonIn(rowOf(device, index + 1), option).click();
}
const chosenIn = (device: Device, number: number) => rowOf(device, number).getByRole('button', { pressed: true });

test.beforeEach(({ school }) => school.givePens());

test('a work is handed in without a pen, and its keys open with that @main', async ({
  device,
  school,
  anotherDevice,
}) => {
  const { page, text, button } = device;
  await device.openAsParent('13900000001', { child: '小明' });
  // Listening starts before the press, so the reply can't slip by. Before the hand-in the server
  // itself must leave out the keys, not just the screen.
  const reply = page.waitForResponse(/queryAppQbts$/);
  await device.pressOn(quiz, '答题报告');
  expect(await (await reply).text()).not.toMatch(/answerContent|"parse"/);
  // Only the label stands here, without a key behind it. After the hand-in the same spot in
  // question 2 reads 正确答案AC.
  await expect(rowOf(device, 1).getByRole('group', { name: '正确答案' })).toHaveText('正确答案');
  await rowOf(device, 1).getByText('我的答案').click();
  await button('返回').click();
  await expect(text('答案:')).toBeHidden();

  await device.pressOn(quiz, '无笔提交');
  await expect(text(/选择题\(20分）$/)).toBeVisible();
  await expect(page.getByRole('group', { name: /^题目/ })).toHaveCount(4);
  // The form complains about missing choices first and about missing photos only when the choices
  // are complete, so the two messages have to be provoked in this order.
  await button('提交').click();
  await expect(text('请全部选择后提交！')).toBeVisible();
  await answer(device);
  await device.rest();
  await button('提交').click();
  await expect(text('按页拍照上传答案后才能提交')).toBeVisible();
  await addPhoto(device);
  await device.rest();
  await button('提交').click();
  await expect(text('提交成功')).toBeVisible();

  const sent = (await school.asked()).filter(({ path }) => /uploadPics|addOwnQbt/.test(path));
  expect(sent.map(({ path }) => path.split('/').at(-1))).toEqual([
    'uploadPics',
    'addOwnQbtToRedis',
    'addOwnQbtRedisToDb',
  ]);
  // Each step carries its half and sends null for the other one: choices without photos here,
  // photos without choices in the next body.
  expect(sent[1]!.body).toMatchObject({
    questionRegroupId: workId(quiz),
    qbtRedisKeyType: 2,
    qbrPhotoDomains: null,
    qbtRedisDomains: ['B', 'AC', '错', 'AC'].map((selectAnswer) => ({ selectAnswer })),
  });
  expect(sent[2]!.body).toMatchObject({ qbtRedisDomains: null, qbrPhotoDomains: [{ photoUrl: expect.any(String) }] });
  await expect(device.group(quiz)).toContainText('已提交');

  await device.pressOn(quiz, '答题报告');
  await expect(text(`${quiz}答题报告`)).toBeVisible();
  await expect(rowOf(device, 2).getByRole('group', { name: '正确答案' })).toHaveText('正确答案AC');
  const cross = rowOf(device, 3).getByRole('group', { name: '我的答案' });
  await expect(cross.getByRole('img', { name: '错' })).toBeAttached();
  // The picture of the cross gets its colour from an SVG filter, so the colour is read from the
  // flood element and not from the image.
  await expect(cross.locator('feFlood')).toHaveCSS('flood-color', red);
  await cross.click();
  await expect(text('答案:')).toBeVisible();
  await expect(text('解析:')).toBeVisible();

  const teacher = await school.asTeacher('13800000013', organIds.second);
  const { baseReports } = await teacher.get<ClassRows>('/qbms/qbRest/queryOneQbStudentsReport', { qbId: workId(quiz) });
  const his = baseReports.find(({ name }) => name === '小明')!.questionBankTopicDomains;
  // A question without a recorded answer adds nothing to the list, so exactly four entries also
  // show that none is missing or doubled.
  expect(his.flatMap((each) => each.studentFlawSweeperDomain?.userAnswer ?? [])).toEqual(['B', 'AC', '错', 'AC']);

  // Both children belong to the same parent's account; a hand-in for one must leave the other's
  // work open.
  const sister = await anotherDevice();
  await sister.openAsParent('13900000001', { child: '小红' });
  await expect(sister.group(quiz)).toContainText('未提交');
});

test('a hand-in is final but for its photos: a reload keeps the choices, a lost reply doubles no photo, a second press sends nothing', async ({
  device,
  school,
}) => {
  const { text, button } = device;
  await device.openAsParent('13900000001', { child: '小明' });
  await device.pressOn(quiz, '无笔提交');
  await answer(device);
  await addPhoto(device);
  await school.next({ path: `/qbms/qbRest${firstStep}`, reply: { status: 1, errMsg: '系统繁忙' } });
  await button('提交').click();
  await expect(text('系统繁忙')).toBeVisible();
  expect(await school.asked(secondStep)).toHaveLength(0);
  // The request reaches the server and is carried out there; only the reply is thrown away. An
  // abort alone would test something else, a hand-in that never arrived.
  const loseReply = (route: Route) => route.fetch().then(() => route.abort());
  await device.page.route(RegExp(`${secondStep}$`), loseReply, { times: 1 });
  await device.rest();
  await button('提交').click();
  await expect(text('请检查网络后重试')).toBeVisible();
  await device.rest();
  await button('提交').click();
  await expect(device.group(quiz)).toContainText('已提交');

  await device.page.reload();
  await device.pressOn(quiz, '无笔提交');
  await expect(chosenIn(device, 2)).toHaveText(['A', 'C']);
  await expect(chosenIn(device, 3)).toHaveAccessibleName('错');
  // The choices are final after the hand-in, so this tap must not turn 错 into 对.
  await buttonIn(rowOf(device, 3), '对').click();
  // The only photo of a handed-in work can't go until a new one has been submitted. Near the end
  // of the test, with two submitted, deleting one works.
  await button('删除照片1').click();
  await device.sees('请先提交新照片再删除');
  await expect(chosenIn(device, 3)).toHaveAccessibleName('错');

  await addPhoto(device);
  await button('删除照片2').waitFor();
  await device.press('返回');
  await device.sees('照片还未提交，确定要离开吗？');
  await device.press('取消');
  // The slow first step keeps the hand-in under way long enough for a second press to fall into
  // it.
  await school.next({ path: `/qbms/qbRest${firstStep}`, delay: 2000 });
  await Promise.all([device.page.waitForRequest(RegExp(firstStep)), button('提交').click()]);
  await device.rest();
  // A plain click would wait until the button can be used again. The bare event arrives at once,
  // while the first hand-in is still running.
  await button('提交').dispatchEvent('click');
  await expect(text('提交成功')).toBeVisible();
  // The three are the one whose reply was lost, its repetition, and the one with the second photo.
  // The attempt that failed in the first step never got here, and the extra press added none.
  expect(await school.asked(secondStep)).toHaveLength(3);
  // Two photos, two uploads: the failed attempts kept the address of the first photo instead of
  // uploading it again.
  expect(await school.asked('/uploadPics')).toHaveLength(2);
  expect(await school.body(firstStep)).toHaveProperty('qbtRedisDomains.2.selectAnswer', '错');

  await device.pressOn(quiz, '无笔提交');
  await button('删除照片2').click();
  await device.sees('删除成功');
  await expect(button('删除照片2')).toBeHidden();
});

test('answers are handed in also when their teacher has deleted a question meanwhile', async ({ device, school }) => {
  await device.openAsParent('13900000001', { child: '小明' });
  await device.pressOn(quiz, '无笔提交');
  await answer(device);
  await addPhoto(device);
  const teacher = await school.asTeacher('13800000013', organIds.second);
  // Takes the second question, so that those behind it move up while the answer to the first must
  // stay in place.
  const [, second] = (await teacher.get<Screened>('/qbms/bbbRest/queryScreenQbts', { qbId: workId(quiz) })).dataList;
  await teacher.get('/qbms/questionBankTopicRest/deleteQuestionBankTopics', [{ id: second!.id }]);

  // The first press is refused and makes the form read the work again, now with three questions.
  // The child has to press once more after checking.
  await device.press('提交');
  await device.sees('老师修改了题目，请核对后重新提交');
  await expect(device.page.getByRole('group', { name: /^题目/ })).toHaveCount(3);
  await expect(chosenIn(device, 1)).toHaveText('B');
  await device.rest();
  await device.press('提交');
  await device.sees('提交成功');
});

test('pages go up one by one, and a line that breaks costs but the one under way', async ({ device, school }) => {
  await device.openAsParent('13900000001', { child: '小明' });
  await device.pressOn(quiz, '无笔提交');
  await answer(device);
  // The widths serve as marks: 300, 400 and 500 tell at the end whether the pages were stored in
  // the order in which they were picked.
  await pick(device, ...(await Promise.all([300, 400, 500].map((width) => drawnPhoto(device, width, 300)))));
  await device.press('添加照片', '从手机相册选择');
  await device.button('删除照片3').waitFor();
  let sent = 0;
  // The pause keeps each progress message on screen long enough to be seen. The counter breaks the
  // second upload only.
  await device.page.route(/uploadPics$/, async (route) => {
    await device.page.waitForTimeout(1000);
    return ++sent === 2 ? route.abort() : route.continue();
  });
  await device.press('提交');
  await device.sees('正在上传 1/3', '正在上传 2/3', '请检查网络后重试');
  expect(await school.asked(firstStep)).toHaveLength(0);
  await device.rest();
  // Holding the last step keeps the hand-in unfinished while the form is left and opened again.
  const release = await hold(device.page, RegExp(`${secondStep}$`));
  await device.press('提交');
  await device.sees('正在上传 2/3', '正在上传 3/3');
  // Opened again meanwhile, the form waits as the one does that was left.
  await device.press('返回');
  await device.rest();
  await device.pressOn(quiz, '无笔提交');
  await expect(device.button('提交')).toBeDisabled();
  release();
  await device.sees('提交成功');
  await expect(device.button('提交')).toBeEnabled();
  // Page 1 went up once, page 2 twice because its first try broke, and page 3 once. The retry
  // starts at 2/3 and doesn't repeat page 1.
  expect(sent).toBe(4);
  const { qbrPhotoDomains } = await school.body(secondStep);
  const stored = await Promise.all(
    (qbrPhotoDomains as { photoUrl: string }[]).map(async ({ photoUrl }) =>
      bitmapOf(Buffer.from(await (await fetch(photoUrl)).arrayBuffer())),
    ),
  );
  expect(stored).toMatchObject([{ width: 300 }, { width: 400 }, { width: 500 }]);
});

test('a work that its teacher took back meanwhile says so', async ({ device, school }) => {
  await device.openAsParent('13900000001', { child: '小明' });
  await device.pressOn(quiz, '无笔提交');
  await answer(device);
  await addPhoto(device);
  const teacher = await school.asTeacher('13800000013', organIds.second);
  const work = { qbId: workId(quiz), isQbOrQbr: 2 };
  const links = await teacher.get<{ id: string }[]>('/qbms/qbrClassRest/queryOwnOneQbrClassDetails', work);
  const delIds = links.map(({ id }) => id);
  // An empty set of classes together with the ids of the existing links withdraws the work from
  // the classes that had it.
  await teacher.get('/qbms/qbrClassRest/updateQbAndClassV2s', { ...work, qbrClassSets: [], delIds });
  await device.press('提交');
  await device.sees('老师已收回这份作业');
});

test('a work that is handed in shows no score before anything is marked', async ({ device, school }) => {
  // Both works are handed in and differ in their marking: this one has no score yet, while the
  // other has a real score of 0, which must be shown as 0分 and not be taken for a missing one.
  const work = { name: '练习', id: '1', commitStatus: 2, checkStatus: 1, qbrClassSet: { isShowScore: 0 } };
  const data = [work, { ...work, name: '测验', id: '2', checkStatus: 3, userTotalScore: 0 }];
  await school.next({ path: '/qbms/userPeriodRest/queryOwnRecentlyQbsV2', times: 9, reply: { status: 0, data } });
  await device.openAsParent();
  await expect(device.group('测验')).toContainText('0分');
  await expect(device.group('练习')).not.toContainText('0分');
});

test('a work on paper alone says what handing it in means', async ({ device, school }) => {
  // No questions and no photo page, so there is nothing to fill in. Both works get this same
  // reply, yet the homework can still be reported as done, while the exam's button stays disabled.
  const data = { questionRegroupDomain: { isPhoto: 1 }, detailList: [] };
  await school.next({ path: '/qbms/qbRest/queryQuestionRegroupToJobCheck', times: 2, reply: { status: 0, data } });
  await device.openAsParent();
  await device.pressOn(homework, '无笔提交');
  await device.sees('这份作业不用在手机上作答，写完后点“提交”告诉老师即可。');
  await device.back();
  await device.pressOn(exam, '无笔提交');
  await device.sees('这份作业不用在手机上作答。');
  await expect(device.button('提交')).toBeDisabled();
});

test('a child hands in a paper of its own, too, whose report shows what it wrote', async ({ device }) => {
  const ownPaper = '解方程错题重做';
  await device.openAsParent();
  // This paper asks for no choices, so a photo alone is enough to hand it in.
  await device.pressOn(ownPaper, '无笔提交');
  await addPhoto(device);
  await device.press('提交');
  await device.sees('提交成功');
  await device.pressOn(ownPaper, '答题报告');
  await device.sees('查看批改', '满分20分');
  await expect(device.text('老师批改后显示班级成绩')).toBeHidden();
});

const place = '30.2741 120.1551';

/** As a phone writes it that was held upright: the picture lies on its side, and the file tells where it was taken. */
function takenByPhone(jpeg: Buffer): Buffer {
  // Exif texts end with a zero byte, which counts towards their length.
  const texts = Buffer.from(`${place}\0`);
  // One directory entry of twelve bytes: tag, type, count and value, low byte first, as the 'II'
  // in the header announces. A short value fits this way too, since its two bytes come first.
  const entry = (tag: number, type: number, count: number, value: number) => {
    const bytes = Buffer.alloc(12);
    bytes.writeUInt16LE(tag, 0);
    bytes.writeUInt16LE(type, 2);
    bytes.writeUInt32LE(count, 4);
    bytes.writeUInt32LE(value, 8);
    return bytes;
  };
  // The text is too long for its entry, so the entry holds its offset, counted from 'II': 8 bytes
  // of header, 2 for the number of entries, 2 × 12 for the entries and 4 closing bytes make 38.
  // The second entry is the orientation; 6 means that a viewer has to turn the picture by a
  // quarter.
  const turned = [entry(0x010e, 2, texts.length, 38), entry(0x0112, 3, 1, 6)];
  const facts = Buffer.concat([
    Buffer.from('Exif\0\0II*\0\x08\0\0\0\x02\0', 'latin1'),
    ...turned,
    Buffer.alloc(4),
    texts,
  ]);
  // The segment's length takes two bytes, high byte first, and includes itself. The high byte is
  // fixed at 0, so the facts may have at most 253 bytes; here they have 61, which gives 63. A
  // longer place would wrap round and spoil the file.
  const head = Buffer.from([0xff, 0xd8, 0xff, 0xe1, 0, facts.length + 2]);
  return Buffer.concat([head, facts, jpeg.subarray(2)]);
}

/**
 * Draws in the browser, which brings the JPEG encoder, and returns the bytes as base64, since a
 * Buffer can't be passed out of the page. The size goes in as an argument because the inner
 * function can't see variables of the test.
 */
const drawnPhoto = async ({ page }: Device, width: number, height: number) =>
  Buffer.from(
    await page.evaluate(
      ([width, height]) => {
        const canvas = Object.assign(document.createElement('canvas'), { width, height });
        canvas.getContext('2d')!.fillText('答案', 20, 20);
        return canvas.toDataURL('image/jpeg').split(',')[1]!;
      },
      [width, height] as const,
    ),
    'base64',
  );

/**
 * Sets what the album returns at the next choice, so it has to come before the press on 从手机相册选择.
 * The pictures keep the order of the arguments.
 */
const pick = ({ page }: Device, ...pictures: Buffer[]) =>
  page.evaluate(
    (all) => phone.pick(all.map((base64, index) => ({ name: `${index}.jpg`, type: 'image/jpeg', base64 }))),
    pictures.map((bytes) => bytes.toString('base64')),
  );

test('photos are handed in upright, of a fitting size, and tell nothing but the answer', async ({ device, school }) => {
  await device.openAsParent('13900000001', { child: '小明' });
  await device.pressOn(quiz, '无笔提交');
  await answer(device);
  const photo = takenByPhone(await drawnPhoto(device, 600, 400));
  // Makes sure that the place can be found in the file to begin with; otherwise its absence at the
  // end would prove nothing.
  expect(photo.includes(place)).toBe(true);

  // An empty file, one cut off halfway, and a mere HEIC header. Each is picked together with a
  // good photo, and then neither is added.
  for (const broken of [Buffer.alloc(0), photo.subarray(0, photo.length / 2), Buffer.from('\0\0\0\x18ftypheic')]) {
    await pick(device, photo, broken);
    await device.press('添加照片', '从手机相册选择');
    await device.sees('无法打开这张图片，请选择其他图片');
    await expect(device.button('删除照片1')).toBeHidden();
    await device.rest();
  }

  await pick(device, photo, await drawnPhoto(device, 1080, 16000));
  await device.press('添加照片', '从手机相册选择');
  await device.sees('提交');
  await device.button('删除照片2').waitFor();
  await device.press('提交');
  await device.sees('提交成功');
  const { qbrPhotoDomains } = await school.body(secondStep);
  const stored = await Promise.all(
    (qbrPhotoDomains as { photoUrl: string }[]).map(async ({ photoUrl }) =>
      Buffer.from(await (await fetch(photoUrl)).arrayBuffer()),
    ),
  );
  // The first picture was 600 × 400 and is stored as 400 × 600, turned in its pixels, so it no
  // longer depends on the orientation entry. The second shrinks from 17,280,000 pixels to 1064 ×
  // 15765 = 16,773,960, just under 4096 × 4096, and keeps its proportions.
  expect(stored.map(bitmapOf)).toMatchObject([
    { type: 'jpeg', width: 400, height: 600 },
    { type: 'jpeg', width: 1064, height: 15765 },
  ]);
  expect(stored.some((bytes) => bytes.includes(place))).toBe(false);
  // The original must not linger in the app's storage either, where a draft could have kept it.
  expect(JSON.stringify(await storedOnDevice(device.page))).not.toContain(place);
});
