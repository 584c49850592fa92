/*
 * Lets a parent answer a quiz with photos and breaks the hand-in in several ways: a lost reply, an
 * app ended at the camera and one ended during the upload. Both tests begin with `fillForm` and
 * end with `passOn`, which signs in another family and looks for traces. Files are counted on the
 * phone, requests at the school.
 */
import { device, phone } from './shared/device';
import { school } from './shared/school';
import { whitePng } from './system/pictures';

const quiz = '《背影》随堂检测';
const names = ['第 1 页.png', '第 2 页.png'];
const handIns = () => school.asked('addOwnQbtRedisToDb');
const left = () => phone.filesIn('.');
/**
 * Counts only cached files whose names begin with `picture`, and waits for the exact number, so
 * one too many fails as well.
 */
const pages = (count: number) =>
  device.until(
    () => phone.filesIn('cache').filter((name) => name.startsWith('picture')).length === count,
    `${count} photos on the phone`,
  );

async function fillForm() {
  await device.openAsParent('陈静', '小明');
  await device.tapOn(quiz, '无笔提交');
  await device.sees('按页拍照上传你的答案');
  for (const [question, answer] of Object.entries({ '1.': 'B', '2.': 'A', '3.': '错', '4.': 'C' }))
    await device.tapOn(question, answer);
  // The photos are queued before the tap that opens the album, which then hands them over.
  phone.pick(...names.map((name) => ({ name, type: 'image/png', bytes: whitePng(1200, 1600) })));
  await device.tap('添加照片', '从手机相册选择');
  await device.sees('[删除照片2]');
}

async function passOn() {
  await device.signOut();
  // Deleting may go on after the logout, so the next user signs in once the phone is empty.
  await device.until(() => left().length === 0, 'a phone without files');
  await device.openAsParent('陈建华');
  await device.sees('陈晨', '二次函数的图象与性质');
  expect(device.seen()).not.toMatch(/小明|背影/);
}

test('a family hands in photos, and the next user finds nothing of it', async () => {
  await fillForm();
  // The photos get through, but the hand-in that follows them is cut off.
  await school.next({ path: '/qbms/qbRest/addOwnQbtRedisToDb', drop: true });
  await device.tap('提交');
  await device.sees('请检查网络后重试');
  // The school has them by now, and the form has heard so.
  const photo = `${school.address}/files/`;
  // The form now shows the photos from the school's address, so the second try needn't send them
  // again. The two uploads counted below cover both tries.
  await device.until(() => device.all(({ props }) => !!JSON.stringify(props.source)?.includes(photo))[0], 'photos');
  expect(device.seen()).not.toContain('删除照片3');
  await device.tap('提交');
  await device.sees('提交成功');
  await device.until(() => left().length === 0, 'a phone that keeps nothing of it');
  expect((await school.asked('uploadPics')).flatMap(({ body }) => body.files)).toMatchObject(
    names.map((name) => ({ name, size: expect.any(Number) })),
  );
  expect((await handIns()).flatMap(({ body }) => body.qbrPhotoDomains)).toHaveLength(2);
  await passOn();
});

test('answers are there again after the system ended the app, but for the next user', async () => {
  await fillForm();
  phone.isSmall = true;
  phone.pick({ name: '第 3 页.png', type: 'image/png', bytes: whitePng(1200, 1600) });
  await device.tap('添加照片', '相机拍摄');
  await device.until(() => phone.handedOver('camera').length > 0, 'the camera');
  // The system ends the app while the camera is open. Android still delivers the third photo after
  // the restart, to be confirmed with 完成; an iPhone comes back with the first two.
  await device.endWhileAway('student');
  phone.isSmall = false;
  await device.tapOn(quiz, '无笔提交');
  if (!phone.isIos) await device.tap('完成');
  await device.sees(phone.isIos ? '[删除照片2]' : '[删除照片3]');

  await school.next({ path: '/zuul/osmdb/fileRest/uploadPics', delay: 60_000 });
  await device.tap('提交');
  // Waits until the upload has reached the school, whose reply is held back for a minute, so that
  // the restart falls in the middle of it.
  await school.body('uploadPics');
  await device.start('student');
  await device.tapOn(quiz, '无笔提交');
  await device.sees('[删除照片2]');
  await device.tap('删除照片2');
  // Android had three photos and keeps two, an iPhone had two and keeps one.
  await pages(phone.isIos ? 1 : 2);
  await device.tap('返回', '确定');
  await device.sees('小明');
  // Leaving the form for good deletes its photos, and the broken upload must not have led to a
  // hand-in.
  await pages(0);
  expect(await handIns()).toEqual([]);

  await device.tapOn(quiz, '无笔提交');
  await device.sees('按页拍照上传你的答案');
  expect(device.seen()).not.toContain('删除照片');
  await device.tap('提交');
  await device.sees('按页拍照上传答案后才能提交');
  await device.tap('返回');
  // Something must be left here, or the empty phone that `passOn` waits for would prove nothing.
  expect(left()).not.toEqual([]);
  await passOn();
});
