/*
 * Follows typed questions through two ends of the app, one while the camera is open and one after
 * a save. Each time the work is opened anew, saved, and compared with what the school received.
 * `phone.isSmall` makes the camera's answer wait for the next start of the app.
 */
import { device, phone } from './shared/device';
import { school } from './shared/school';
import { whitePng } from './system/pictures';

/**
 * Web views that listen to messages are editors; those without `onMessage` are left out.
 */
const editors = () => device.all(({ type, props }) => type === 'WebView' && Boolean(props.onMessage));

/**
 * No page runs inside the web view here, so this sends the message of its editor. The html is the
 * whole content of the first editor, and replaces what stood there.
 */
async function type(html: string) {
  const [stem] = await device.until(() => (editors().length > 0 ? editors() : undefined), 'an editor');
  const { onMessage } = stem!.props as { onMessage: (event: object) => void };
  const data = JSON.stringify({ type: 'CONTENT_CHANGE', data: html });
  await device.act(async () => onMessage({ nativeEvent: { data } }));
}

test('typed questions outlast an end of the app behind its camera, and stand in their work', async () => {
  await device.openAsTeacher();
  await device.tap('查看全部', '创建作业', '拍照上传');
  await device.fill(/名称/, '手写题');
  await device.tap('下一步');
  await school.body('addOwnAppQbr');
  await type('<p>长方形的面积</p>');
  phone.isSmall = true;
  phone.pick({ name: '图.png', type: 'image/png', bytes: whitePng(120, 160) });
  await device.tap('题干插入图片', '相机拍摄');
  // The camera must have taken its pick before the app ends, or there would be nothing to deliver
  // later.
  await device.until(() => phone.handedOver('camera').length > 0, 'the camera');
  await device.endWhileAway('teacher');
  phone.isSmall = false;

  const openForEditing = async () => {
    await device.tapOn('手写题', '更多操作');
    await device.tap('校本改编');
  };
  await openForEditing();
  // Only Android delivers the picture after the restart, and it has a step to confirm; an iPhone
  // keeps the typed text alone.
  if (!phone.isIos) await device.tap('完成');
  await device.sees('[题干插入图片]');
  await device.tap('保存');
  await device.sees('更新成功');
  const [question] = (await school.body('updateAppQbts')) as unknown as { topicContent: string }[];
  expect(question!.topicContent).toMatch(phone.isIos ? /^<p>长方形的面积/ : /^<p>长方形的面积.*<img src="data:/);

  // What is typed after a save belongs to the question that the school has by now.
  await type('<p>长方形的周长</p>');
  await device.endWhileAway('teacher');
  await openForEditing();
  await device.sees('[题干插入图片]');
  await device.tap('保存');
  await device.sees('更新成功');
  const updates = await school.asked('updateAppQbts');
  // Two saves, one question each: the first has no id as yet, the second names the one that
  // exists, so it is changed and not added again.
  expect(updates.map(({ body }) => body)).toEqual([
    [expect.not.objectContaining({ id: expect.any(String) })],
    [expect.objectContaining({ id: expect.any(String), topicContent: '<p>长方形的周长</p>' })],
  ]);
});
