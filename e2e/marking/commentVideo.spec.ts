/*
 * Browser tests that record a comment video on a student's answer, upload it and play it. They
 * work the recorder through its own buttons and read the fields of the upload to see which
 * question and student it goes to. They also leave the screen during a recording, which asks for
 * confirmation, and during an upload, which carries on.
 */
import { expect, test } from '../fixtures';
import { withRecorder } from '../shared/recording';
import { pupil } from '../shared/seeded';
import { openByQuestion, shows, title } from './marking';

test.use(withRecorder);

test('a comment video is recorded for one student and played', async ({ device, school }) => {
  const { button, text, page } = device;
  const box = await openByQuestion(device, school);
  await button('录制点评').click();
  // The pattern waits until the timer shows between two and nine seconds, so there is something to
  // send.
  await expect(page.getByRole('timer')).toHaveText(/00:0[2-9]/);
  for (const control of ['暂停', '继续', '暂停', '停止']) await button(control).click();
  await expect(text('该视频将发送给')).toBeVisible();
  // Cancelling the sending keeps the recording, which can then be continued and stopped a second
  // time.
  await button('取消').click();
  await device.rest();
  await button('继续').click();
  await button('停止').click();
  await button('确定').click();
  const upload = await school.body('uploadMicroLesson');
  expect(upload.fields).toMatchObject({
    name: expect.stringMatching(/.点评视频$/),
    qbtId: box(5).yqId,
    studentId: pupil(1),
    type: '1',
    isPublish: '1',
    isStudent: '0',
    isQbt: '0',
    chapterKnowledgeId: expect.any(String),
  });
  await expect(text('上传成功').first()).toBeVisible();
  await button('返回').last().click();

  await expect(button('播放点评')).toHaveCSS('background-color', 'rgb(0, 0, 0)');
  await button('播放点评').click();
  // videoWidth stays 0 until the browser has read the video's metadata, so a larger value shows
  // that a real picture was loaded.
  await expect
    .poll(() => page.locator('video').evaluate((video: HTMLVideoElement) => video.videoWidth))
    .toBeGreaterThan(0);
  await page.goBack();
  // Question 6 has no video of its own, so the same button must give a notice there and not play
  // the one of question 5.
  await button('下一题').click();
  await shows(device, school, box(6));
  await device.rest();
  await button('播放点评').click();
  await expect(text('该题目暂无视频')).toBeVisible();

  await button('录制点评').click();
  await expect(page.getByRole('timer')).toBeVisible();
  await page.goBack();
  await expect(text('确定要结束当前录制吗？')).toBeVisible();
  await button('确定').click();
  await expect(title(device)).toHaveCount(0);
});

test('a video that is sent later goes to the student and question that it shows', async ({ device, school }) => {
  const { button, page } = device;
  const box = await openByQuestion(device, school);
  await button('录制点评').click();
  await expect(page.getByRole('timer')).toHaveText(/00:0[2-9]/);
  // While the recording is paused, the marking moves on to question 6 and the second student. The
  // upload must still name question 5 and the first student, where the recording began.
  await button('暂停').click();
  await button('下一题').click();
  await shows(device, school, box(6));
  await title(device).click();
  await button(/^02赵子轩/).click();
  await expect(title(device)).toHaveText('35班 02赵子轩');
  await button('停止').click();
  await button('确定').click();
  expect((await school.body('uploadMicroLesson')).fields).toMatchObject({ qbtId: box(5).yqId, studentId: pupil(1) });
});

test('whoever goes back during the upload hears of its end', async ({ device, school }) => {
  const { button, text, page } = device;
  await openByQuestion(device, school);
  await button('录制点评').click();
  await expect(page.getByRole('timer')).toHaveText(/00:0[1-9]/);
  let letThrough = () => {};
  // The promise runs its function at once, so letThrough holds the real resolver before the route
  // is set up.
  const hasLeft = new Promise<void>((go) => (letThrough = go));
  // Without this gate a quick upload could end before the page is left, and the test would prove
  // nothing.
  await page.route(/uploadMicroLesson$/, (route) => hasLeft.then(() => route.continue()));
  for (const control of ['暂停', '停止', '确定']) await button(control).click();
  await expect(text(/上传中/)).toBeVisible();
  await page.goBack();
  await expect(text(/上传中/)).toBeHidden();
  letThrough();
  await expect(page.getByRole('status').getByText('上传成功')).toBeVisible();
});
