/*
 * Sends documents out of the app by upload, printing, opening, download and sharing, and looks at
 * what the simulated phone was handed and which files it holds. One signed-in session runs through
 * all of it, so the logout at the end has the files of every earlier step to clear away.
 */
import { existsSync } from 'node:fs';
import { device, phone } from './shared/device';
import { school } from './shared/school';

const { filesIn } = phone;

test('documents leave the phone as they should, and none stays for the next user', async () => {
  await device.openAsTeacher();
  await device.sees('王芳');
  // The app's modules are taken with `requireActual` inside the test, once the app is running.
  const { navigate } = jest.requireActual<typeof import('@/nav/navigation')>('@/nav/navigation');

  const name = '教案 50%.pdf';
  phone.pick({ name, type: 'application/pdf', bytes: Buffer.from('%PDF-1.4') });
  // Takes the picked file straight back from the queue, as only its address on the phone is wanted
  // and no picker is opened.
  const { uri } = phone.picks.pop()![0]!;
  const { uploadService } = jest.requireActual<typeof import('@/api/core/uploadService')>('@/api/core/uploadService');
  const fields = { type: '12', simpleName: '教案', ocUseCount: '2' };
  await device.act(
    async () => void (await uploadService.addOwnHandwriting(fields, { uri, name, type: 'application/pdf' })),
  );
  // The name has a space, a percent sign and Chinese letters, and must reach the school unchanged.
  expect((await school.body('/addOwnHandwriting')).files).toEqual([expect.objectContaining({ name })]);

  // A document that can't be fetched ends the whole app when it reaches Android's printing.
  const { handlerPrintFile } = jest.requireActual<typeof import('@/service/share/print')>('@/service/share/print');
  await device.act(() => handlerPrintFile(`${school.address}/nothing.pdf`));
  await device.sees('处理异常');
  // Nothing was handed to printing for the missing file; the one entry expected below comes from
  // the file that exists.
  expect(phone.handedOver('print')).toEqual([]);
  await device.act(() => handlerPrintFile(uri));
  expect(phone.handedOver('print')).toEqual([[{ uri }]]);

  // Only Android is tried here: a phone without a fitting app must lead to a message.
  if (!phone.isIos) {
    const { FileHelpers } =
      jest.requireActual<typeof import('@/service/files/localFiles')>('@/service/files/localFiles');
    phone.isBare = true;
    await device.act(async () => void (await FileHelpers.openFile(uri, 'application/pdf')));
    await device.sees('没有可以打开此文件的应用');
  }

  // Fetched twice, a package stands once where file managers look.
  await device.act(async () => navigate('DownloadZip', { zipUrl: `${school.address}/lesson.png?[35班] 50%` }));
  await device.tap('下载');
  await device.sees('当前文档已保存到文件管理，我的下载文件下');
  await device.tap('重新下载');
  await device.until(() => phone.handedOver('share').length === 2, 'a second share');
  // On iPhones nothing is put into the download folder; there the package is only shared.
  const saved = phone.isIos ? [] : ['lesson.png'];
  expect(filesIn('Download')).toEqual(saved);

  const { MediaRecord } =
    jest.requireActual<typeof import('@/platform/media/mediaRecord')>('@/platform/media/mediaRecord');
  const { captureView } = jest.requireActual<typeof import('@/platform/media/viewShot')>('@/platform/media/viewShot');
  // Stands in for a ref to a mounted view, with no more than the props given here.
  const view = { current: { props: { collapsable: false } } } as never;
  await device.act(async () => {
    await MediaRecord.init();
    await MediaRecord.startRecord();
    await MediaRecord.stopRecord(1);
    await captureView(view);
  });
  // One file is the recording, the other the captured picture.
  expect(filesIn('external', 'tmp')).toHaveLength(2);
  await device.act(async () => navigate('Setting'));
  await device.tap('退出登录', '确定');
  await device.until(() => filesIn('cache', 'documents', 'external', 'tmp').length === 0, 'an empty phone');
  // What the user saved on purpose outlives the logout, unlike the app's own files.
  expect(filesIn('Download')).toEqual(saved);
  // The library makes its folder once in a run.
  expect(existsSync(await captureView(view))).toBe(true);
});
