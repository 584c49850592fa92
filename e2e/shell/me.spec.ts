/*
 * Browser tests walk through a teacher's own pages: sending feedback, and the settings of a
 * development build. In the first test the app is driven by its visible texts, and the body that
 * reached the school is compared whole, so an extra or missing field fails. The second is one long
 * session whose steps build on each other: the login fills the network log that is then read,
 * copied, cleared and shared, and the switches of server and client come last because they change
 * what the app shows.
 */
import { expect, test } from '../fixtures';

test('feedback goes out with its pictures, and a report with one tap', async ({ device, school }) => {
  await device.openAsTeacher();
  await device.button('我的').click();
  await device.tap('意见反馈');
  await expect(device.button('提交')).toBeDisabled();
  await device.field('请描述您的问题或建议（4-200字），以便 我们提供更好的服务。').fill('希望增加错题导出');
  await device.putPhotoInAlbum();
  await device.button('添加图片').click();
  await device.tap('从手机相册选择');
  await expect(device.text('添加图片（选填） 1/4')).toBeVisible();
  await device.button('提交').click();
  await expect(device.text('提交成功')).toBeVisible();
  expect(await school.body('/addOwnFeedback')).toEqual({
    feedbackMsg: '希望增加错题导出',
    contactWay: '13800000001',
    feedbackUrls: [expect.stringMatching(/^http/)],
  });

  await device.button('举报').click();
  await device.tap('赌博');
  await expect(device.text('意见反馈')).toBeVisible();
  // Polled, because nothing on the screen marks the arrival of this second request. Until it is
  // in, the body of the feedback above doesn't match.
  await expect
    .poll(() => school.body('/addOwnFeedback'))
    .toEqual({ feedbackMsg: '赌博', contactWay: '13800000001', feedbackUrls: [] });
});

test('a development build shows its servers, clients and logs', async ({ device, page, school }) => {
  await device.open('dev');
  await expect(device.text('当前服务器：测试')).toBeVisible();
  await device.signIn();
  const openSettings = async () => {
    await device.button('我的').click();
    await device.button('设置').click();
  };
  await openSettings();
  const rows = ['清理缓存', '笔迹粗细', '切换客户端', '切换服务器', '重置蓝牙', '设备信息', '查看日志', '请求日志'];
  for (const title of rows) await expect(device.text(title)).toBeVisible();

  await device.tap('查看日志');
  await device.text('network_log').click();
  await expect(device.text(/queryLoginUserByUserId/).first()).toBeVisible();
  // The authorization header of the latest such request is the token really in use, so the log can
  // be searched for it.
  const token = (await school.asked('/queryOwnRecentlyQbsV2')).at(-1)!.headers.authorization!;
  await device.tap('复制');
  const [copied] = (await page.evaluate(() => phone.handedOver('copyText'))).at(-1) as [string];
  // The login has to be in the copied text first: an empty log would pass the two negative checks
  // that follow.
  expect(copied).toContain('/upwLogin');
  expect(copied).not.toContain('abc123');
  expect(copied).not.toContain(token);
  await device.tap('清除');
  await expect(device.text('清除成功')).toBeVisible();

  await device.button('返回').click();
  // Holding the press for 700 ms makes it a long press, which shares the log file where a plain
  // click opened it.
  await device.text('network_log').click({ delay: 700 });
  const shared = await page.evaluate(() => phone.handedOver('shareLocalFile'));
  // Exactly one call is expected, with a path, some string and an empty string as its arguments.
  expect(shared).toEqual([[expect.stringMatching(/network_log\.txt$/), expect.any(String), '']]);
  await device.tap('all_point_count');
  await expect(device.text('共有0条数据')).toBeVisible();
  await device.button('返回').click();

  await device.tap('请求日志');
  await device
    .text(/queryLoginUserByUserId/)
    .first()
    .click();
  await expect(device.text(/"Authorization":"\*\*\*"/)).toBeVisible();
  await device.button('返回').click();

  await device.tap('切换服务器');
  await device.tap('正式服务器');
  await expect(device.text(/服务器切换成功/)).toBeVisible();
  await expect(device.text('当前服务器：正式')).toBeVisible();

  await openSettings();
  await device.tap('切换客户端');
  await device.tap('学生端');
  await expect(device.text(/客户端切换成功/)).toBeVisible();
  await expect(device.text('最近作业')).toBeVisible();
});
