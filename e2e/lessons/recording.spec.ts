/*
 * Records micro-lessons in a real page and checks what comes out at each end: the recorder's clock
 * and preview, the form the school receives, and the finished video's length, ink and sound. A
 * typical test opens the recorder with a connected pen, waits on the clock instead of a fixed
 * time, stops, and carries the seconds shown at the stop over to the later comparisons. Other
 * tests replace browser functions to force a refusal, a missing capture or an unknown length. Such
 * replacements must be in place before the step that uses them, and those made with an init script
 * before the page loads.
 */
import type { Page } from '@playwright/test';
import type { PaperPoint } from '../../school/drawings/paperPoint';
import { seededVideo } from '../../school/seed/lessons';
import { knowledgeId } from '../../school/seed/textbooks';
import { workId } from '../../school/seed/works/workId';
import { buttonIn, expect, test, type Device, type School } from '../fixtures';
import { lose } from '../shared/lose';
import { withRecorder } from '../shared/recording';
import { homework } from '../shared/seeded';
import {
  clockReaches,
  herLessons,
  herPen,
  openQuestions,
  openVideo,
  openWorks,
  pauseAndStop,
  secondPage,
  secondsShown,
} from './recorder';

const uploadPath = '/qbms/microLesson/uploadMicroLesson';

test.use(withRecorder);
test.slow();

const preview = (page: Page) => page.locator('video');
/**
 * Polls because playback starts some time after the element appears. A position above zero shows
 * that the video really runs, which its visibility alone would not.
 */
const previewPlays = (page: Page) =>
  expect.poll(() => preview(page).evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(0);
/**
 * Form fields arrive as text, so the tests compare with '1' or String(seconds), not with numbers.
 */
const sentForm = async (school: School) => (await school.body(uploadPath)).fields as Record<string, string>;
const uploaded = (device: Device) => expect(device.text('上传成功')).toBeVisible();

/**
 * Connects the pen before the questions are opened. Without that, pressing 开始录制 would bring up the
 * notice about the pen instead of a recording, as the first test shows.
 */
async function openRecorder(device: Device, school: School, presets = {}) {
  await device.openAsTeacher('王芳', presets);
  await herPen(school).connected();
  await openQuestions(device);
  await device.pressOn('1.', '录制微课');
}

/**
 * Accepts whatever publicity is preselected and doesn't wait for an outcome, because the callers
 * expect the upload to fail in different ways.
 */
async function publish(device: Device) {
  await device.button('完成录制').click();
  await device.button('确定').click();
}

test('a lesson on a question is a video of her writing and her voice', async ({ device, school, page }) => {
  const pen = herPen(school);
  // Switched off before the app opens, so that the first press of 开始录制 meets an unconnected pen.
  await pen.act({ do: 'switch', on: false });
  await device.openAsTeacher();
  await openQuestions(device);
  await device.pressOn('4.', '录制微课');
  await expect(device.text('录制次数已达上限')).toBeVisible();
  await expect(buttonIn(device.group('1.'), '查看微课')).toBeHidden();
  await device.pressOn('1.', '录制微课');

  await device.button('开始录制').click();
  await expect(device.text('您的智能笔未连接')).toBeVisible();
  await pen.act({ do: 'switch', on: true });
  await device.button('去连接').click();
  await expect(page.getByRole('heading', { name: '禾川笔' })).toBeVisible();
  await pen.connected();
  await device.back();

  await device.button('开始录制').click();
  await clockReaches(device, 1);
  await expect(device.button('说明')).toBeHidden();
  await device.button('展开题目').click();
  await device.button('原题').click();
  await expect(device.group('原题')).toContainText('顶点坐标');
  // In the margin, where nothing is printed.
  const points = Array.from({ length: 60 }, (_, step): PaperPoint => [5 + (step % 4), 150 + step / 2]);
  // The strokes zigzag between x 5 and 8 while y runs from 150 to 179.5 (step 59 adds 29.5). The
  // ink checks on the finished video look at one small region for them.
  await pen.act({ do: 'write', writing: { pi: secondPage, pt: 5, points } });
  await expect(device.text(String(secondPage))).toBeVisible();

  await device.button('暂停录制').click();
  // 继续录制 appears once the pause has taken effect. Reading the clock earlier could catch it still
  // running and make the comparison after the wait fail.
  await device.button('继续录制').waitFor();
  const paused = await secondsShown(device);
  await page.waitForTimeout(2000);
  expect(await secondsShown(device)).toBe(paused);
  await device.button('继续录制').click();
  // Counts from the paused value, so a clock that started again at zero would need longer, and one
  // that stood still would fail.
  await clockReaches(device, paused + 3);
  const seconds = await pauseAndStop(device);
  await previewPlays(page);

  await device.button('完成录制').click();
  await expect(device.text('公开设置')).toBeVisible();
  await device.button('确定').click();
  await expect(device.text(/上传中\.\.\./)).toBeVisible();
  await uploaded(device);
  // Takes two ids out of the form because their values aren't known beforehand; the set below
  // checks just that they differ.
  const { topicId, qbtId, ...form } = await sentForm(school);
  expect(form).toMatchObject({
    name: '顶点式微课视频',
    type: '1',
    fileType: 'mp4',
    isQbOrQbr: '2',
    qbId: workId(homework),
    isPublish: '2',
    isQbt: '0',
    chapterKnowledgeId: knowledgeId('顶点式'),
    seconds: String(seconds),
  });
  // A set drops duplicates, so a size of three means that topicId, qbtId and qbId are all
  // different. A recording by page, by contrast, sends one id in all three places.
  expect(new Set([topicId, qbtId, form.qbId]).size).toBe(3);

  const [lesson] = await herLessons(school);
  const video = await openVideo(page, lesson!.url);
  expect(Math.abs(video.duration - seconds)).toBeLessThanOrEqual(1);
  // The same region must be empty at the start and inked at the end. This proves that the writing
  // appears in the course of the video and wasn't part of the printed page.
  expect(await video.inkAt(0.01, [4, 270, 16, 70])).toBe(0);
  expect(await video.inkAt(video.duration - 0.1, [4, 270, 16, 70])).toBeGreaterThan(20);
  expect(await video.loudest()).toBeGreaterThan(0.05);

  // Sets the review state before the lesson is looked up again, so that 查看微课 shows it as 审核中 and
  // offers no sharing.
  await school.control('review', { id: lesson!.id, status: 0 });
  await device.button('返回').last().click();
  await expect(device.button('开始录制')).toBeVisible();
  await device.button('返回').click();
  await device.pressOn('1.', '查看微课');
  await expect(device.group('顶点式微课视频')).toContainText('审核中');
  await expect(device.text('分享')).toBeHidden();
});

test('pages are recorded without a pause where the phone has none', async ({ device, school }) => {
  await device.openAsTeacher('王芳', { system: { os: 'ios' } });
  await herPen(school).connected();
  await device.tap('录制微课');
  await device.tap('九年级数学同步练习');
  await device.pressOn('21.2 解一元二次方程', '按页录制');
  await device.button('开始录制').click();
  await clockReaches(device, 2);
  await expect(device.button('展开题目')).toBeHidden();
  await device.button('结束录制').click();
  // Stopping opens the publishing sheet by itself here. It is closed and opened again through
  // 完成录制, to show that closing it loses nothing.
  await expect(device.text('公开设置')).toBeVisible();
  await device.page.getByLabel('关闭').last().click();

  await device.button('完成录制').click();
  // Choosing 自己 sends isPublish '1'; the lesson on a question, where the choice is left alone,
  // sends '2'.
  await device.tap('自己');
  await device.button('确定').click();
  await expect(device.text('第二十一章 一元二次方程')).toBeVisible();
  // Declining the offered chapter must leave chapterKnowledgeId out of the form altogether, not
  // send it empty.
  await device.button('暂不关联').click();
  await uploaded(device);
  const { periodId } = await school.body('queryOwnQbMaskPages');
  const form = await sentForm(school);
  expect(form).toMatchObject({
    qbId: periodId,
    topicId: periodId,
    qbtId: periodId,
    isQbOrQbr: '3',
    isQbt: '1',
    isPublish: '1',
  });
  // With no knowledge point to name the lesson after, its name is the date and time down to the
  // minute.
  expect(form.name).toMatch(/^\d{4}-\d\d-\d\d_\d\d:\d\d$/);
  expect(form).not.toHaveProperty('chapterKnowledgeId');
});

test('a refused microphone or capture starts nothing', async ({ device, school, page }) => {
  const microphone = 'android.permission.RECORD_AUDIO';
  await openRecorder(device, school, { permissions: { [microphone]: 'denied' } });
  // Prepares the answer before the button is pressed, since the press is what asks for the
  // permission.
  await page.evaluate(() => phone.answerPermission('blocked'));
  await device.button('开始录制').click();
  await device.button('取消').click();
  await expect(device.text('暂无权限')).toBeVisible();

  // Grants the microphone so that the second attempt gets past it and fails at the capture.
  // NotAllowedError is what browsers raise when the user declines to share the screen.
  await page.evaluate((name) => {
    phone.permissions.set({ [name]: 'granted' });
    navigator.mediaDevices.getDisplayMedia = () => Promise.reject(new DOMException('', 'NotAllowedError'));
  }, microphone);
  await device.rest();
  await device.button('开始录制').click();
  await expect(device.text('录音初始化失败')).toBeVisible();
});

test('a browser that records no mp4 is told apart from a refusal', async ({ device, school, page }) => {
  // Has to be registered before the recorder is opened, because an init script takes effect with
  // the next page load.
  await page.addInitScript(() => (MediaRecorder.isTypeSupported = () => false));
  await openRecorder(device, school);
  await device.button('开始录制').click();
  await device.sees('当前浏览器无法录制，请换用新版Chrome、Edge或Safari');
});

test('a recording that is discarded or left leaves no file and no live track', async ({ device, school, page }) => {
  await openRecorder(device, school);
  // Keeps the array inside the page and hands back a reference to it. Tracks added by later
  // recordings are therefore visible through the same handle.
  const tracks = await page.evaluateHandle(() => {
    const all: MediaStreamTrack[] = [];
    for (const name of ['getDisplayMedia', 'getUserMedia'] as const) {
      // Bound because these browser methods throw when they are called without their MediaDevices
      // object.
      const ask = navigator.mediaDevices[name].bind(navigator.mediaDevices);
      navigator.mediaDevices[name] = async (wish?: object) => {
        const stream = await ask(wish);
        all.push(...stream.getTracks());
        return stream;
      };
    }
    return all;
  });
  const states = () => tracks.evaluate((all) => all.map(({ readyState }) => readyState));
  const keptVideos = () =>
    page.evaluate(async () => {
      const { name } = (await indexedDB.databases()).find((each) => each.name?.startsWith('files'))!;
      const opening = indexedDB.open(name!);
      // The handler is attached in the same turn as the request, so the success event can't fire
      // before anybody listens.
      await new Promise((opened) => (opening.onsuccess = opened));
      const paths = opening.result.transaction('entries').objectStore('entries').getAllKeys();
      await new Promise((read) => (paths.onsuccess = read));
      return (paths.result as string[]).filter((path) => path.endsWith('.mp4'));
    });

  await device.button('开始录制').click();
  await clockReaches(device, 3);
  const question = page.waitForEvent('dialog');
  // Closing this way runs the page's beforeunload handler, which raises the dialog awaited above.
  // Dismissing it keeps the page, and the recording, alive.
  await page.close({ runBeforeUnload: true });
  await (await question).dismiss();
  await device.button('暂停录制').click();
  await device.button('删除录制').click();
  // One recording takes two tracks, and discarding it must end both, or the browser would go on
  // capturing.
  await expect.poll(states).toEqual(['ended', 'ended']);
  expect(await keptVideos()).toEqual([]);

  await device.button('开始录制').click();
  expect(await secondsShown(device)).toBeLessThan(2);
  await clockReaches(device, 1);
  // As the browser's "stop sharing" does.
  await tracks.evaluate((all) => all[2]!.dispatchEvent(new Event('ended')));
  await previewPlays(page);
  expect(await keptVideos()).toHaveLength(1);
  await device.button('返回').click();
  await device.button('确定').click();
  await expect.poll(keptVideos).toEqual([]);

  await device.pressOn('1.', '录制微课');
  await device.button('开始录制').click();
  await clockReaches(device, 1);
  // Going back during a recording asks first. Going back again closes the question and the clock
  // runs on to 2; the third time asks anew, and 确定 ends it.
  await page.goBack();
  await device.sees('确定要结束当前录制吗？');
  await page.goBack();
  await clockReaches(device, 2);
  await page.goBack();
  await device.press('确定');
  // Three recordings with two tracks each make six, and none may still be live.
  await expect.poll(states).toEqual(Array(6).fill('ended'));
});

test('a refused upload can be sent again, one whose reply was lost is shown to those chosen last, and a video of the album goes with its length', async ({
  device,
  school,
  page,
}) => {
  await openRecorder(device, school);
  const before = (await herLessons(school)).length;
  await device.button('开始录制').click();
  await clockReaches(device, 2);
  await pauseAndStop(device);
  await school.next({ path: uploadPath, reply: { status: 1, errCode: 200400, errMsg: '存储已满' } });
  await publish(device);
  await expect(device.text('系统异常')).toBeVisible();
  await expect(device.text(/^上传失败/)).toBeVisible();
  await device.button('返回').click();
  // Here the school takes the lesson and its reply gets lost, so the app reports a failure
  // although the lesson exists.
  await lose(page, /uploadMicroLesson$/);
  await publish(device);
  await expect(device.text(/^上传失败/)).toBeVisible();
  await device.button('返回').click();
  await device.button('完成录制').click();
  await device.tap('自己');
  await device.button('确定').click();
  await uploaded(device);
  // Three attempts to publish lead to two uploads. The third finds the lesson already accepted and
  // changes its audience, which is why there is no third request, one new lesson, and isPublish 1.
  const [refused, accepted, another] = await school.asked(uploadPath);
  expect(accepted!.body).toEqual(refused!.body);
  expect(another).toBeUndefined();
  const lessons = await herLessons(school);
  expect(lessons).toHaveLength(before + 1);
  expect(lessons[0]).toMatchObject({ isPublish: 1 });

  await device.button('返回').last().click();
  const base64 = seededVideo().toString('base64');
  await page.evaluate((base64) => phone.pick([{ name: '讲题.mp4', type: 'video/mp4', base64 }]), base64);
  await device.button('上传').click();
  await device.button('确定').click();
  await device.tap('第二十二章 二次函数');
  await device.tap('22.1 二次函数的图象和性质');
  await device.tap('对称轴');
  await device.button('确定').click();
  await uploaded(device);
  // The name comes from the knowledge point tapped last, not from the picked file; size is the
  // file's length in bytes.
  expect(await sentForm(school)).toMatchObject({
    name: '对称轴微课视频',
    seconds: '4',
    size: String(seededVideo().length),
  });
});

test('a browser that can’t capture its tab draws the page into the video', async ({ device, school, page }) => {
  // Removed from the prototype before the page loads, so that the app finds no such method when it
  // looks for one.
  await page.addInitScript(() => Reflect.deleteProperty(MediaDevices.prototype, 'getDisplayMedia'));
  await device.openAsTeacher();
  await herPen(school).connected();
  await openWorks(device);
  await device.pressOn(homework, '按页录制');
  await device.button('开始录制').click();
  await clockReaches(device, 5);
  await pauseAndStop(device);
  await previewPlays(page);
  const video = await openVideo(page, (await preview(page).getAttribute('src'))!);
  const dark = await video.inkAt(video.duration - 0.1, [0, 0, 390, 400]);
  // The lower bound shows that the page was drawn at all. The upper one, 39,000, catches a frame
  // that is dark nearly everywhere.
  expect(dark).toBeGreaterThan(200);
  expect(dark).toBeLessThan(390 * 100);
});

test('a recording that doesn’t tell its length is repacked', async ({ device, school, page }) => {
  await openRecorder(device, school);
  // Recorded files can report an infinite duration when no length was written into them. The
  // property is configurable so that it can be deleted again below.
  await page.evaluate(() =>
    Object.defineProperty(HTMLVideoElement.prototype, 'duration', { value: Infinity, configurable: true }),
  );
  await device.button('开始录制').click();
  await clockReaches(device, 2);
  const seconds = await pauseAndStop(device);
  await previewPlays(page);
  // Uncovers the real duration, which is inherited from HTMLMediaElement. The comparison with the
  // clock needs it.
  await page.evaluate(() => Reflect.deleteProperty(HTMLVideoElement.prototype, 'duration'));
  const src = (await preview(page).getAttribute('src'))!;
  // A fragmented MP4 holds a 'moof' box for every fragment. A file without one has been repacked
  // as a whole.
  expect(
    await page.evaluate(async (src) => (await (await fetch(src)).text()).includes('moof'), src),
    'has fragments',
  ).toBe(false);
  const video = await openVideo(page, src);
  expect(Math.abs(video.duration - seconds)).toBeLessThanOrEqual(1);
  expect(await video.loudest()).toBeGreaterThan(0.05);
});

test('panes are dragged, resized and closed, also on the turned screen', async ({ device, page }) => {
  await device.openAsTeacher();
  await openQuestions(device);
  await device.pressOn('2.', '录制微课');
  await device.button('展开题目').click();
  await device.button('学霸答案').click();
  await device.button('学霸答案1').click();
  await expect(device.button('学霸答案1')).toBeHidden();
  const pane = device.group('学霸答案');
  const box = async (of = pane) => (await of.boundingBox())!;
  // Presses at the target's centre, where hover() leaves the mouse, and measures after hovering
  // because that may scroll. The move is split into 20 steps so that the page sees a drag and not
  // a single jump.
  async function drag(target: typeof pane, dx: number, dy: number) {
    await target.hover();
    const { x, y, width, height } = await box(target);
    await page.mouse.down();
    await page.mouse.move(x + width / 2 + dx, y + height / 2 + dy, { steps: 20 });
    await page.mouse.up();
  }

  const upright = await box();
  await drag(pane, 0, 40);
  expect((await box()).y - upright.y).toBeGreaterThan(30);
  await expect(device.button('关闭学霸答案')).toBeHidden();
  await drag(pane.getByLabel('调整高度'), 0, -200);
  // A pull of 200 takes off just 117 - 60 = 57 pixels, so the height stops at a limit.
  expect((await box()).height).toBe(upright.height - 117 + 60);

  await device.button('横屏').click();
  // Polled because turning takes a moment; the box measured next must be the settled one.
  await expect.poll(async () => (await box()).height).toBeGreaterThan(700);
  const turned = await box();
  await device.swipe(pane, -40, { stops: true });
  expect(turned.x - (await box()).x).toBeGreaterThan(15);
  // A tap brings out the close button, which the drags before must not do.
  await pane.tap();
  await device.button('关闭学霸答案').tap();
  await expect(pane).toBeHidden();
});
