/*
 * Lets teachers create, appraise, merge, split, link and delete research records, and checks both
 * the screen and what the school was sent. Most tests begin with openResearch on one list and then
 * work on a single card, found by its title. Ink is judged by counting it on the canvas, and
 * pictures are measured inside the page. Where a situation would be long to build by hand, it is
 * prepared by direct requests before the page opens. Waits for rest or for a running check to end
 * stand between steps that would otherwise overtake each other.
 */
import { PDFDocument } from 'pdf-lib/cjs';
import type { OpenCourse } from '@/domain/research/openCourse';
import { png } from '../../school/drawings/png';
import { organIds } from '../../school/seed/organs';
import { recordId } from '../../school/seed/research/records';
import { teacherId } from '../../school/seed/teachers';
import { buttonIn, Device, expect, test } from '../fixtures';
import { handedOver } from '../shared/files';
import { handWith } from '../shared/hand';
import { canvasesOf, inkOn } from '../shared/ink';
import { penOf } from '../shared/seeded';
import { openResearch } from './research';

/**
 * The last part of the path alone is enough to look up a request; submitting needs the full path
 * around it.
 */
const savePath = 'addAndUpdateUserScoreItemV3s';

/**
 * Draws one finger down the screen by protocol events, which need a Chromium browser. It starts at
 * y = 200 and goes 25 lower with each step, reaching 500 at step 12.
 */
async function pullDown({ page }: Device) {
  const fingers = await page.context().newCDPSession(page);
  for (let step = 0; step <= 12; step++) {
    const touchPoints = [{ x: 200, y: 200 + step * 25 }];
    // Step 0 is falsy and so puts the finger down; the later steps move it.
    await fingers.send('Input.dispatchTouchEvent', { type: step ? 'touchMove' : 'touchStart', touchPoints });
  }
  // The end of a touch is sent with an empty list, as no finger is left on the screen.
  await fingers.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test("a teacher enters a colleague's course, observes and appraises it @main", async ({ device, school }) => {
  const { text, tap, field, button } = device;
  await openResearch(device, school, '孙国平', '听课');
  await tap('创建听课');
  await field('请输入课题名称').fill('观摩数学课');
  await expect(device.group('年级')).toContainText('九年级');
  await expect(device.group('学科')).toContainText('化学');
  await tap('请选择公开课');
  await expect(device.group('现在完成时复习')).toBeVisible();
  await expect(text('质量守恒定律')).toBeHidden();
  expect(await school.body('queryOpenCourseDetailV3s')).toMatchObject({
    type: 1,
    isOwnQuery: 1,
    organId: organIds.first,
  });
  await device.press('确定');
  // Confirming without a choice is allowed and leaves the prompt standing in both places.
  await expect(text('请选择公开课')).toHaveCount(2);

  await tap('新建');
  // Pressed too early on purpose: whether a period is free depends on the lecturer, so the
  // lecturer has to be chosen first. The same press is repeated further down and then sends the
  // check.
  await device.pressOn('节次', '3');
  await expect(text('请先选择主讲老师')).toBeVisible();
  await tap('请选择公开课老师');
  await field('输入老师姓名').fill('黄');
  await tap('黄建国');
  await expect(device.group('主讲')).toContainText('黄建国');
  // Two title fields are open now, the observation's and the new course's; the last one belongs to
  // the course.
  await field('请输入课题名称').last().fill('有理数的乘法');
  await field('请输入公开课开课地点').fill('七年级1班');
  await device.rest();
  await device.pressOn('节次', '3');
  expect(await school.body('checkDateNumOpenCourse')).toMatchObject({ userId: teacherId('黄建国'), dateNum: 3 });
  // The course can be completed only after the check of the period has come back.
  await expect(text('正在校验')).toBeHidden();
  await device.press('完成');
  await expect(text('创建成功')).toBeVisible();
  await expect(device.group('有理数的乘法')).toContainText('删除修改');
  await tap('有理数的乘法');
  await device.press('确定');
  await expect(device.group('公开课')).toContainText('有理数的乘法');
  await device.submitAfterRefusal(button('完成'), '/qbms/openCourseRest/addOpenCourseV3');
  const card = device.group('观摩数学课');
  await expect(card).toContainText('公开课：有理数的乘法');
  const created = await school.body('addOpenCourseV3');
  // The observation is type 2, whereas the courses queried above were type 1. Grade and subject
  // are the ones the form had filled in by itself.
  expect(created).toMatchObject({ type: 2, gradeId: '109', subjectId: '9', isListenOutOc: 1 });
  expect(created).not.toHaveProperty('mergeOpenCourseIds');

  await buttonIn(card, '评价老师').click();
  await tap('评价细则');
  for (const shown of ['评价表', '本项共10分', '1/2']) await expect(text(shown)).toBeVisible();
  // The item is worth 10 points, so 12 is refused and the field is emptied, not cut down to 10.
  await field('请输入分数').fill('12');
  await expect(text('分数不可超过权重值')).toBeVisible();
  await expect(field('请输入分数')).toHaveValue('');
  await button('8').click();
  await tap('下一个');
  // The second of two items: 8 + 10 = 18, the total expected on the form and later on the card.
  await button('10').click();
  await device.rest();
  await device.press('确定');
  await expect(text('18分')).toBeVisible();
  await device.group('优点').getByRole('textbox').pressSequentially('板书清晰');
  await device.submitAfterRefusal(button('完成'), `/qbms/userScoreItemRest/${savePath}`);
  // An array is matched in its full length and order: two scores, then two comments. The comment
  // left blank must be sent too, as an empty one.
  expect(await school.body(savePath)).toMatchObject({
    classify: 1,
    openCourseId: expect.any(String),
    publicOpenCourseId: created.openCourseId,
    userScoreItemDomains: [{ score: 8 }, { score: 10 }, { appraiserContent: '板书清晰' }, { appraiserContent: '' }],
  });
  await expect(card.getByText('18', { exact: true })).toBeVisible();
  await expect(card).toContainText('修改评价');
  // Once appraised, an observation is bound to its course; the button answers with a notice.
  await buttonIn(card, '切换公开课').click();
  await expect(text('您已评价,不可切换公开课')).toBeVisible();
});

test('writing makes a record, and what stands in its box becomes a comment', async ({ device, school }) => {
  await openResearch(device, school, '王芳', '听课');
  const hand = handWith(school, penOf.王芳);
  await hand.connected();
  await hand.write(1138, 100);
  // Waits until the school has assigned the strokes to an owner; refreshing the list earlier could
  // find no record yet.
  await expect.poll(() => hand.owners(1138)).not.toEqual({});
  await pullDown(device);
  const card = device.group(/^听课记录 \d\d-\d\d$/);
  await expect(card).toContainText('听课记录本 7/8');
  await buttonIn(card, '评价老师').click();
  await device.tap('现在完成时复习');
  await device.tap('下一步');

  const praise = device.group('优点');
  const advice = device.group('建议');
  // Looked up afresh at each use, so it serves for the first picture, the saved one and the one
  // extracted again.
  const picture = praise.getByRole('textbox').locator('img');
  const placeholder = '请输入您的反馈和建议';
  await expect(picture).toBeVisible();
  await expect(advice).toContainText(placeholder);
  const cut = await picture.evaluate(async (image: HTMLImageElement) => {
    // Until the image is decoded, its natural size could still be 0 and the drawing below would be
    // empty.
    await image.decode();
    const { naturalWidth: width, naturalHeight: height } = image;
    const drawing = new OffscreenCanvas(width, height).getContext('2d')!;
    drawing.drawImage(image, 0, 0);
    // Inside the box's own frame.
    const { data } = drawing.getImageData(width * 0.03, height * 0.05, width * 0.94, height * 0.9);
    // Pixels come as four values each; taking every fourth keeps red alone, and a value under 90
    // counts as dark. An image of 400 by 200 is examined from (12, 10) over 376 by 180.
    return { shape: width / height, ink: data.filter((value, place) => place % 4 === 0 && value < 90).length };
  });
  // Much wider than high means that the box was cut out, not the upright page around it.
  expect(cut.shape).toBeGreaterThan(1.5);
  expect(cut.ink).toBeGreaterThan(50);
  await device.press('完成');
  // The picture is stored inside the comment itself as data, and the box without writing gives an
  // empty comment.
  expect((await school.body(savePath)).userScoreItemDomains).toMatchObject([
    { appraiserContent: expect.stringMatching(/^<p><img src="data:image\/png;base64,iVBOR/) },
    { appraiserContent: '' },
  ]);

  await buttonIn(card, '修改评价').click();
  await expect(picture).toBeVisible();
  await expect(advice).toContainText(placeholder);
  await buttonIn(praise, '删除图片').click();
  await expect(praise).toContainText(placeholder);
  // Extracting from the paper again brings back the picture that was just removed from the form.
  await device.tap('提取纸上评价');
  await expect(picture).toBeVisible();
});

test("a record's pages are praised, get a photo and are shared", async ({ device, school }) => {
  const { page, text, tap, button } = device;
  await openResearch(device, school, '孙国平', '听课');
  await device.pressOn('勾股定理/逆定理', '听课笔迹');
  await expect(text('1/2')).toBeVisible();
  await expect.poll(() => inkOn(device)).toBeGreaterThan(0);
  await expect(text('删除')).toBeHidden();
  await device.swipe(canvasesOf(device), -200);
  await expect(text('2/2')).toBeVisible();
  // Counts how often strokes were fetched, to see that each of the two pages costs one request.
  const downloads = async () => (await school.asked('queryComplexStrokeV3s')).length;
  await expect.poll(downloads).toBe(2);
  await expect.poll(() => inkOn(device)).toBeGreaterThan(0);
  await button('点赞').click();
  await expect(button('取消点赞')).toBeVisible();
  expect(await school.body('addUserOcPraise')).toEqual({
    ocId: recordId('勾股定理/逆定理'),
    userId: teacherId('孙国平'),
  });
  // Not polled, unlike before: praising must leave the ink standing and cause no new download.
  expect(await inkOn(device)).toBeGreaterThan(0);
  expect(await downloads()).toBe(2);

  // Shifting by 5 divides by 32, so the colour changes whenever x + y passes a multiple of 32: 31
  // gives white, 32 blue. The result is a striped picture of 300 by 400.
  const photo = png(300, 400, ['#ffffff', '#3366cc'], (x, y) => ((x + y) >> 5) % 2).toString('base64');
  await page.evaluate((base64) => phone.pick([{ name: 'a.png', type: 'image/png', base64 }]), photo);
  await tap('拍照上传');
  await tap('从手机相册选择');
  await expect(text('上传成功')).toBeVisible();
  expect(await school.body('addOcSf')).toMatchObject({ fields: { type: '6' }, files: [{ part: 'file' }] });
  await expect(text('3/3')).toBeVisible();

  await tap('分享笔迹');
  await expect(text('微信')).toBeVisible({ timeout: 30_000 });
  const { name, bytes } = await handedOver(device, () => tap('微信'));
  // The slash in the record's title cannot stand in a file name and appears as a comma.
  expect(name).toBe('孙国平勾股定理,逆定理的听课记录.pdf');
  const sizes = (await PDFDocument.load(new Uint8Array(bytes))).getPages().map((each) => each.getSize());
  // The two written pages share one shape, while the photo keeps its own: 300 / 400 = 0.75.
  expect(sizes.map(({ width, height }) => (width / height).toFixed(2))).toEqual(['0.71', '0.71', '0.75']);

  await tap('删除');
  await expect(text('确定要删除此页笔迹吗？')).toBeVisible();
  await tap('确定');
  // The photo was the page on show, so deleting it brings back two pages.
  await expect(text('2/2')).toBeVisible();
});

test('a page keeps its ink while another window of the browser opens the same record', async ({ device, school }) => {
  async function openRecord(window: Device) {
    await openResearch(window, school, '孙国平', '听课');
    await window.pressOn('勾股定理/逆定理', '听课笔迹');
    await expect.poll(() => inkOn(window)).toBeGreaterThan(0);
  }
  await openRecord(device);
  await device.swipe(canvasesOf(device), -200);
  await expect(device.text('2/2')).toBeVisible();
  await expect.poll(() => inkOn(device)).toBeGreaterThan(0);
  await device.rest();
  const before = await inkOn(device);
  // A page of the same browser context shares its storage with the first window, which is the
  // situation under test. Another context would have storage of its own and prove nothing.
  await openRecord(new Device(await device.page.context().newPage(), school));
  await device.rest();
  // Compared with the exact amount from before; asking for more than 0 would overlook a partial
  // loss.
  expect(await inkOn(device)).toBe(before);
});

test('a record stays praised when its only photo is replaced', async ({ device, school }) => {
  const { page, text, tap, button } = device;
  const photo = png(300, 400, ['#ffffff', '#3366cc'], (x, y) => ((x + y) >> 5) % 2).toString('base64');
  // Used twice, since each photo must be laid ready again before the phone's album is opened.
  async function addPhoto() {
    await page.evaluate((base64) => phone.pick([{ name: 'a.png', type: 'image/png', base64 }]), photo);
    await tap('拍照上传');
    await tap('从手机相册选择');
    await expect(text('删除')).toBeVisible();
  }
  await openResearch(device, school, '王芳', '备课');
  await device.pressOn('实际问题与一元二次方程', '备课笔迹');
  // With no page there is nothing to praise, so the button is missing until a photo is added.
  await expect(button('点赞')).toBeHidden();
  await addPhoto();
  await button('点赞').click();
  await expect(button('取消点赞')).toBeVisible();
  await tap('删除');
  await tap('确定');
  await expect(button('取消点赞')).toBeHidden();
  await addPhoto();
  // The praise belongs to the record and not to the page: it returns with the new photo without
  // being given again.
  await expect(button('取消点赞')).toBeVisible();
});

test('preparations are merged, split, tied to a course and deleted', async ({ device, school }) => {
  const { text, tap } = device;
  await openResearch(device, school, '孙国平', '备课');
  const card = device.group('备课记录 化学方程式');
  await buttonIn(card, '添加').click();
  await device.page.getByRole('checkbox').click();
  // Ticking a record that has links first raises a warning, and the box is checked only after it
  // is confirmed. The next confirmation then carries out the merge.
  await expect(text('会导致关联的章节、作业', false)).toBeVisible();
  await device.press('确定');
  await expect(device.page.getByRole('checkbox')).toBeChecked();
  await device.press('确定');
  await expect(card).toContainText('备课记录本 1/2/3/4');

  await buttonIn(card, '拆分').click();
  // The first box stands for pages 1/2, which move to a record of their own named after the day;
  // 3/4 stay behind.
  await device.page.getByRole('checkbox').first().click();
  await device.press('确定');
  await expect(device.group(/^备课记录 \d\d-\d\d$/)).toContainText('备课记录本 1/2');

  await buttonIn(card, '关联公开课').click();
  await tap('质量守恒定律');
  await device.submitAfterRefusal(device.button('确定'), '/qbms/ocSfRest/addOcSf');
  await expect(card).toContainText('公开课：质量守恒定律');

  await device.swipeLeft(card);
  await tap('删除');
  // The message names pages 3/4 alone, so the split has really reduced this record.
  await expect(text('您确定要删除此记录吗？删除以后备课记录本 3/4页将不会自动生成备课记录')).toBeVisible();
  await tap('确定');
  await expect(card).toBeHidden();
});

test('an observation goes into the one that its new course has already, once', async ({ device, school }) => {
  const { button, page } = device;
  await openResearch(device, school, '孙国平', '听课');
  await device.pressOn('勾股定理/逆定理', '切换公开课');
  await device.tap('《背影》第二课时');
  await device.press('确定');
  await device.sees('当前公开课已有听课记录关联，是否合并该听课记录？');
  // A delay of a second and a half keeps the merge under way long enough to see the button
  // disabled; without it the dialog could close first. Disabled, it cannot send the merge twice.
  await school.next({ path: '/qbms/openCourseRest/mergeOpenCourse', delay: 1500 });
  await device.press('确定');
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await expect(button('确定')).toBeDisabled();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(device.group('勾股定理/逆定理')).toBeHidden();
  // The record that the course had already is kept as id, and the one just moved is listed as
  // merged into it.
  expect(await school.body('/mergeOpenCourse')).toEqual({
    id: recordId('听《背影》'),
    mergeOpenCourseIds: [recordId('勾股定理/逆定理')],
  });
});

test('pages of an appraised observation are offered only to one of the same course', async ({ device, school }) => {
  const [id, other] = ['听《背影》', '勾股定理/逆定理'].map(recordId) as [string, string];
  const teacher = await school.asTeacher('孙国平', '第一中学');
  const ask = <T>(call: string, body: object) => teacher.get<T>(`/qbms/openCourseRest/${call}`, body);
  // Merging and then splitting off one page leaves a loose record that stems from an appraised
  // observation. Tied to a course afterwards, its page can be offered for that course.
  await ask('mergeOpenCourse', { id, mergeOpenCourseIds: [other] });
  const { hwMps } = await ask<OpenCourse>('queryOpenCourseSplitPageIds', { type: 2, id });
  await ask('splitOpenCourse', { id, hwMps: hwMps!.slice(0, 1) });
  const [record] = await ask<OpenCourse[]>('queryMergeOpenCourseDetailV3s', { type: 2 });
  const course = '《背影》第二课时';
  await ask('updateOpenCourseV3', { id: record!.id, openCourseId: recordId(course) });

  await openResearch(device, school, '孙国平', '听课');
  await device.tap('创建听课');
  await device.field('请输入课题名称').fill('观摩');
  // Waits for rest first, because the form may still be busy with the previous choice when the
  // chooser is opened again.
  const choose = async (name: string) => {
    await device.rest();
    await device.group('公开课').getByRole('button').click();
    await device.tap(name);
    await device.press('确定');
  };
  await expect(device.group('页码')).toBeHidden();
  await choose(course);
  // The page is ticked and then the course is changed. The tick must not survive unseen, which the
  // last check confirms: nothing to merge is sent.
  await device.group('页码').getByRole('checkbox').click();
  await choose('现在完成时复习');
  await expect(device.group('页码')).toBeHidden();
  await device.press('完成');
  await device.sees('创建成功');
  expect(await school.body('addOpenCourseV3')).not.toHaveProperty('mergeOpenCourseIds');
});

test('a course that was entered by mistake is no longer chosen once it is deleted', async ({ device, school }) => {
  const name = '误建的公开课';
  const lesson = { name, place: '教室', startTime: Date.now(), dateNum: 7 };
  const creator = await school.asTeacher('孙国平', '第一中学');
  // Entered by one teacher with another as lecturer; as its creator, the first may delete it in
  // the chooser.
  await creator.get('/qbms/openCourseRest/addOpenCourseV3', { ...lesson, type: 1, userId: teacherId('黄建国') });
  await openResearch(device, school, '孙国平', '听课');
  await device.tap('创建听课');
  await device.tap('请选择公开课');
  await device.tap(name);
  // Deleted while it is the current choice, so confirming afterwards must not bring it back into
  // the form.
  await device.pressOn(name, '删除');
  await device.sees('确定删除此记录吗？');
  await device.press('确定');
  await expect(device.group(name)).toBeHidden();
  await device.rest();
  await device.press('确定');
  await expect(device.text('请选择公开课')).toHaveCount(2);
});

test('a chapter of the second semester is found again, in a new course and in one made of a preparation', async ({
  device,
  school,
}) => {
  const { page, tap, group, press } = device;
  const name = '第二十六章 反比例函数';
  async function saveAgain() {
    await device.rest();
    await group('章节').getByText(name).click();
    // The name is found twice although the second semester is not opened here: the chooser has to
    // turn to the chapter's semester by itself.
    await expect(device.button(name)).toHaveCount(2);
    await press('保存');
    // Saving closes the chooser alone; the form beneath is the one dialog left.
    await expect(page.getByRole('dialog')).toHaveCount(1);
    await expect(group('章节')).toContainText(name);
  }
  await openResearch(device, school, '王芳', '备课');
  await device.pressOn('根与系数的关系', '关联章节');
  await tap('下学期');
  await device.button(name).waitFor();
  await press('保存');
  await expect(group('根与系数的关系')).toContainText(name);
  // The new course takes its chapter over from the preparation, and the chooser must find it there
  // as well.
  await device.pressOn('根与系数的关系', '设置为公开课');
  await saveAgain();
  await press('关闭', '确定');

  await tap('公开课');
  await tap('创建公开课');
  await tap('请选择章节');
  await tap('下学期');
  await device.button(name).waitFor();
  // On this second way the chapter is chosen by hand first, then looked for again by the same
  // steps.
  await press('保存');
  await saveAgain();
});

test('the table shows without pictures when the page is slow, and nothing in it acts', async ({ device, school }) => {
  const { page } = device;
  // Carries a link that would run script and an image whose error handler would change the title.
  // Its single visible character is all that may reach the editor.
  const hostile = '<a href="javascript:void 0">看</a><img src="data:," onerror="document.title=\'acted\'">';
  const scoreItemDomains = [{ id: 'comment', name: '优点', type: 2, itemContent: hostile }];
  await school.next({
    path: '/qbms/userScoreItemRest/queryOwnToTeacherScoreItemDetailV3s',
    reply: { status: 0, data: { scoreItemDomains } },
  });
  // Set before the page opens, so that ten seconds of waiting can be skipped below.
  await page.clock.install();
  await openResearch(device, school, '孙国平', '听课');
  // A handler that does nothing leaves the request open for good, so the strokes never arrive.
  await page.route('**/queryComplexStrokeV3s', () => undefined);
  // Listening starts together with the press; begun afterwards, it could miss the request. The
  // clock moves on only once the request is known to be out.
  await Promise.all([page.waitForRequest(/queryComplexStrokeV3s/), device.pressOn('勾股定理/逆定理', '评价老师')]);
  await page.clock.fastForward(10_000);
  const editor = device.group('优点').getByRole('textbox');
  await expect(editor).toHaveText('看');
  await editor.click();
  // The event is made by hand, so the browser inserts nothing of its own accord. A second
  // character in the box can come only from the editor's handling of the paste.
  await editor.evaluate((field, html) => {
    const clipboardData = new DataTransfer();
    clipboardData.setData('text/html', html);
    field.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
  }, hostile);
  await expect(editor).toHaveText('看看');
  await expect(editor.locator('[href], [onerror]')).toHaveCount(0);
  await device.tap('评价细则');
  // The table served above holds one comment and no item to score, so the details ask for items to
  // be set up first.
  await expect(device.text('先去维护评价项目哦')).toBeVisible();
});

test('a course is rearranged and moved to another chapter, and the lists follow their filters', async ({
  device,
  school,
}) => {
  const { button, field, group, press, pressOn, tap, text } = device;
  await openResearch(device, school, '王芳', '公开课');
  const course = group('二次函数的图象（二）');
  await pressOn('二次函数的图象（二）', '修改公开课');
  await field('请输入公开课开课地点').fill('阶梯教室');
  await pressOn('节次', '9');
  await expect(text('正在校验')).toBeHidden();
  await press('完成');
  await expect(course).toContainText('地点：阶梯教室');
  await expect(course).toContainText('节次：9');

  await pressOn('二次函数的图象（二）', '修改章节');
  // Moves the course into a chapter of its own choosing, which the filter below relies on to tell
  // the two courses apart.
  await button('第二十三章 旋转').click();
  await press('保存');
  await expect(course).toContainText('章节 ：第二十三章 旋转');

  await tap('全部');
  await button('第二十三章 旋转').click();
  await press('保存');
  // The filter keeps the moved course and hides its neighbour; clearing it must bring the
  // neighbour back.
  await expect(group('二次函数的图象（一）')).toBeHidden();
  await expect(course).toBeVisible();
  await device.rest();
  await text('第二十三章 旋转').first().click();
  await press('清空');
  await expect(group('二次函数的图象（一）')).toBeVisible();

  await tap('会议');
  await expect(group('期中质量分析会')).toBeVisible();
  await tap('开始时间');
  // Saved just as it is offered, the start time leaves no meeting, and the list shows its empty
  // text.
  await press('保存');
  await expect(text('暂无内容， 您可以创建会议')).toBeVisible();
});
