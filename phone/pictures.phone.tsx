/*
 * Takes the feedback form through a file that can't be opened, a pick that brings nothing, a photo
 * taken twice and a large screenshot, then fetches what was uploaded and decodes it. The steps
 * share one form: the two failures must add nothing to it, since the last check expects just the
 * photo and the screenshot, in that order.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { bitmapOf } from '../school/drawings/bitmap';
import { device, phone } from './shared/device';
import { school } from './shared/school';
import { jpeg, whitePng } from './system/pictures';

test('pictures go out whole, as everybody can open them and no larger than they may be', async () => {
  await device.openAsParent();
  await device.tap('我的', '意见反馈');
  const add = () => device.tap('添加图片');

  phone.pick({ name: '1.heic', type: 'image/heic', bytes: Buffer.from('\0\0\0\x18ftypheic') });
  await add();
  await device.tap('从手机相册选择');
  await device.sees('无法打开这张图片，请选择其他图片');

  phone.pick();
  await add();
  await device.tap('从手机相册选择');
  await device.sees('正在处理', '图片获取失败，请重试');

  const takePhoto = async () => {
    phone.pick({ name: 'IMG_1.HEIC', type: 'image/heic', bytes: jpeg });
    await add();
    await device.tap('相机拍摄');
  };
  // The app's own copies in the phone's cache, told by their prefix: one while a photo is being
  // looked at, none after it is declined.
  const pictures = () => readdirSync(join(phone.root, 'cache')).filter((name) => name.startsWith('picture'));
  await takePhoto();
  await device.until(() => pictures().length === 1, 'the photo');
  await device.tap('取消');
  await device.until(() => pictures().length === 0, 'nothing of a photo that was not wanted');
  await takePhoto();
  await device.tap('完成');
  // The system's own editing would cut a square out of a sheet of paper.
  expect(phone.handedOver('camera')).not.toContainEqual([expect.objectContaining({ allowsEditing: true })]);
  await device.sees('[删除图片 IMG_1.jpg]');

  phone.pick({ name: '截图.png', type: 'image/png', bytes: whitePng(6000, 3000) });
  await add();
  await device.tap('从手机相册选择');
  await device.sees('[删除图片 截图.png]');

  await device.fill('请描述您的问题或建议（4-200字），以便 我们提供更好的服务。', '照片发不出去');
  await device.tap('提交');
  const { feedbackUrls } = await school.body('addOwnFeedback');
  const sent = await Promise.all(
    (feedbackUrls as string[]).map(async (url) => bitmapOf(Buffer.from(await (await fetch(url)).arrayBuffer()))),
  );
  // 6000 by 3000 comes down to 5792 by 2896, both sides by the same factor, so the shape stays
  // 2:1.
  expect(sent).toMatchObject([{ type: 'jpeg' }, { type: 'png', width: 5792, height: 2896 }]);
});
