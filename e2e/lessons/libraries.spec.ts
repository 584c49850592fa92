/*
 * Goes through the libraries of lessons as a family and as a teacher: finding, filtering, saving,
 * playing, sharing, renaming and deleting. Lessons are found by their title, so a renamed one has
 * to be looked up by its new name from then on. Where a filter matters, the last request for
 * lessons is compared as well as the list on the page.
 */
import { idOf } from '../../school/records/database';
import { organIds } from '../../school/seed/organs';
import { teacherId } from '../../school/seed/teachers';
import { buttonIn, expect, test, type Device } from '../fixtures';
import { exam, pupil } from '../shared/seeded';
import { rowOf } from '../student/family';

const lessonsPath = 'queryMicroLessonsWithTeacher';

async function openFromMe(device: Device, entry: string) {
  await device.page.getByLabel('我的', { exact: true }).click();
  await device.tap(entry);
}

test('a family finds, saves and plays lessons @main', async ({ device, school, page }) => {
  await device.openAsParent();
  await openFromMe(device, '助学微课');
  await expect(device.group('第8题点评视频')).toBeVisible();
  await expect(device.text('请选择老师')).toBeHidden();

  await device.tap('本校微课');
  // Puts the pointer over the list, which the wheel then scrolls.
  await device.group('配方法求最小值').hover();
  // A single turn of the wheel may come before the next lessons are laid out, so it is repeated.
  // The short timeout inside keeps each try brief.
  await expect(async () => {
    await page.mouse.wheel(0, 2000);
    await expect(device.text('没有更多数据了')).toBeVisible({ timeout: 500 });
  }).toPass();
  expect(await school.body(lessonsPath)).toMatchObject({ pageNumber: 2 });
  await expect(device.text(/undefined/)).toBeHidden();

  await device.tap('请选择老师');
  // Waits for the list of teachers first: on a list not yet loaded, the check that 高翔 is hidden
  // would pass at once.
  await expect(device.button(/黄建国/)).toBeVisible();
  await expect(device.button(/高翔/)).toBeHidden();
  await device.button(/王芳/).click();
  await expect
    .poll(() => school.body(lessonsPath))
    .toMatchObject({ teacherId: teacherId('王芳'), organId: organIds.first, isPublish: 2, status: 1 });

  const saved = page.waitForEvent('download');
  await device.pressOn('阶段检测试卷讲评', '下载');
  await expect(device.text('已经保存到相册')).toBeVisible();
  // The file is named after the id of the lesson, not after its title.
  expect((await saved).suggestedFilename()).toBe(`${idOf('lesson 阶段检测试卷讲评')}.mp4`);

  await device.pressOn('配方法求最小值', '播放');
  const time = () => page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime);
  await expect.poll(time, { intervals: [50] }).toBeGreaterThan(0);
  // Paused, the video stays where the click on the bar puts it, and the time can be compared.
  await device.button('暂停').click();
  await page.getByLabel('播放进度').click();
  // A click lands in the middle of the bar, so this is about half the length. With 0 digits the
  // time may differ by less than 0.5 s.
  await expect.poll(time).toBeCloseTo(2.2, 0);
  await device.button('分享').click();
  await device.tap('分享到微信');
  await expect
    .poll(() => page.evaluate(() => phone.handedOver('sendVideo')))
    .toMatchObject([
      [{ title: expect.stringMatching(/^\d{4}\.\d\d\.\d\d \d\d:\d\d$/), thumbnail: expect.stringMatching(/\.png/) }],
    ]);
});

test('a teacher renames, links, shares, filters and deletes her lessons', async ({ device, school }) => {
  await device.openAsTeacher();
  await openFromMe(device, '微课视频');
  await device.tap('未通过');
  await expect(device.text('声音不清晰，请重新录制')).toBeVisible();
  await expect(device.group('配方法求最小值')).toContainText('《二次函数的图象与性质》 P1 4题');

  await device.pressOn('第8题点评视频', '分享');
  await device.tap('所有学生');
  await device.button('确定').click();
  expect(await school.body('updateMicroLessons')).toMatchObject({ isPublish: 2 });

  await device.pressOn('阶段检测试卷讲评', '重命名');
  await device.field('请输入名称').fill('试卷讲评');
  await device.button('确定').click();
  // From here on the lesson goes by its new title.
  await device.pressOn('试卷讲评', '关联知识点');
  await device.tap('九年级');
  await device.tap('第二十三章 旋转');
  await device.tap('23.1 图形的旋转');
  await device.button('确定').click();
  await expect(buttonIn(device.group('试卷讲评'), '修改知识点')).toBeVisible();

  await device.tap('请选择知识点');
  await device.tap('第十一章 三角形');
  await device.tap('九年级');
  // The chapter was chosen before the grade was changed, and it doesn't hold for the new grade: a
  // chapter has to be chosen again.
  await expect(device.button('确定')).toBeDisabled();
  await device.tap('第二十三章 旋转');
  await device.button('确定').click();
  // The lesson was linked to 23.1, and the filter by its whole chapter finds it.
  await expect(device.button('播放微课')).toHaveCount(1);
  await expect(device.text('选择知识点')).toBeHidden();
  await device.swipeLeft(device.group('试卷讲评'));
  await device.button('删除').click();
  await device.button('确定').click();
  // The filter still holds after the deletion, so its list is empty; clearing it brings back the
  // other lessons.
  await expect(device.text('暂无微课数据')).toBeVisible();
  await device.button('清除知识点').click();
  await expect(device.group('配方法求最小值')).toBeVisible();
});

test('who may see a comment video is asked the same way in the list of its question', async ({ device }) => {
  await device.openAsTeacher();
  await device.tap('录制微课');
  await device.tap('考卷');
  await device.pressOn(exam, '按题录制');
  await device.pressOn('8.', '查看微课');
  await device.pressOn('第8题点评视频', '分享');
  await device.sees('该视频将发送给', '当前学生');
});

test('a child’s report leads to the lessons of the work and of a question', async ({ device, school }) => {
  await device.openAsParent();
  await device.tap('作业列表');
  await device.button('数学').click();
  await device.button('考卷').click();
  await device.pressOn(exam, '答题报告');
  await device.button('播放微课').click();
  await expect(device.group('阶段检测试卷讲评')).toContainText('整卷');
  await device.tap('我的微课');
  await expect(device.text('暂无微课视频')).toBeVisible();
  // The library opened from a report is narrowed to the child, and the request carries the
  // student's id.
  expect(await school.body(lessonsPath)).toMatchObject({ studentId: pupil(7), isQbt: 1 });

  await device.button('返回').click();
  await buttonIn(rowOf(device, 8), '微课').click();
  await expect(device.group('第8题点评视频')).toBeVisible();
  await device.tap('公共微课');
  // Waits for the public list before looking for what must be missing from it.
  await expect(device.button('下载')).toHaveCount(1);
  await expect(device.group('第8题点评视频')).toBeHidden();
});
