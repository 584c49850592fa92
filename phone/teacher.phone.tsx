/*
 * Plays a teacher's journeys through the whole app, each from a fresh start or sign-in. `device`
 * taps and types by the texts on the screen, and waits until something shows. The outcome is then
 * checked where it arrives: on the screen, in the request that `school` received, or in what
 * `phone` noted as handed to the system.
 */
import { Workbook } from 'exceljs/dist/exceljs.bare.min.js';
import { StyleSheet, type ViewStyle } from 'react-native';
import type { UserMarkDomain } from '@/domain/marking/userMark';
import { homework } from '../e2e/shared/seeded';
import { device, phone } from './shared/device';
import { school } from './shared/school';

/**
 * Ink is drawn as SVG paths, so the first path shows that a child's strokes have arrived.
 */
const strokes = () => device.all(({ type }) => type === 'RNSVGPath');

test('a teacher signs in, and sees what a child has written', async () => {
  await device.start();
  await device.tap('同意', '立即登录');
  await device.fill(/手机号/, '13800000001');
  await device.fill('请输入登录密码', 'abc123');
  await device.tap(/我已阅读并同意/, '登录', '允许');
  await device.sees('王芳');
  await device.tapOn(homework, '师生笔迹');
  await device.tap(/^老师$/, '35班', /^25林/);
  await device.until(() => strokes().length > 0, 'ink');
});

test('she marks an answer', async () => {
  await device.openAsTeacher();
  await device.tapOn(homework, '更多操作');
  await device.tap('批改点评', '按页', /^35班 \d\d/, /^25林/);
  await device.sees('35班 25林');
  await device.until(() => strokes().length > 0, 'ink');
  await device.tap('正确');
  // `until` asks again as long as it gets undefined. The second box is the one used, so a single
  // box is not yet enough.
  const [, box] = await device.until(() => {
    const boxes = device.all(({ props }) => props.testID === 'question-box');
    return boxes.length > 1 ? boxes : undefined;
  }, 'boxes');
  // The touch goes to the box's middle, in the page's own measure: a box with left 40 and width
  // 100 is touched at x 90.
  const { left, top, width, height } = StyleSheet.flatten(box!.props.style as ViewStyle) as Record<string, number>;
  await device.touch('marked-page', left! + width! / 2, top! + height! / 2);
  await device.tap('保存批改');
  await device.sees('保存成功');
  const saved = (await school.body('addAndUpdateUserMarkV2s')) as unknown as UserMarkDomain[];
  // For a mark whose type begins with 'right', `isCorrect` is 0: the number is a code, not a truth
  // value.
  expect(saved.flatMap(({ canvasDatas }) => canvasDatas)).toContainEqual(
    expect.objectContaining({ type: expect.stringMatching(/^right/), isCorrect: 0 }),
  );
});

test('she exports a class as a spreadsheet', async () => {
  await device.openAsTeacher();
  await device.tap('班级管理', '35班', '更多', '下载表格', '分享到微信');
  // `shareAsync` notes the address first and its options second; until it has run, there is no
  // first entry.
  const [address] = await device.until(() => phone.handedOver('share')[0], 'a shared file');
  const book = new Workbook();
  await book.xlsx.load(phone.readFile(address as string) as never);
  expect(book.worksheets[0]!.getRow(8).values).toContain('07陈晨');
});

test('she records a lesson', async () => {
  await device.openAsTeacher();
  await device.tap('录制微课', '作业');
  await device.tapOn(homework, '按题录制');
  await device.tapOn('1.', '录制微课');
  await device.tap('开始录制');
  // Lets the clock reach two seconds, so that the recording has some length before it is stopped.
  await device.sees('00:02');
  await device.tap('停止录制', '确定');
  await device.sees('上传成功');
  expect(await school.body('uploadMicroLesson')).toMatchObject({
    fields: { name: '顶点式微课视频', fileType: 'mp4' },
    files: [{ type: 'video/mp4', size: expect.any(Number) }],
  });
});

test('she attaches a file to her preparation', async () => {
  await device.openAsTeacher();
  await device.tap('我的教研', '备课');
  await device.tapOn('二次函数的图象和性质', '附件');
  // Queued before the taps, as the picker takes its pick on opening and would otherwise report a
  // cancellation.
  phone.pick({ name: '教案.PDF', type: 'application/pdf', bytes: Buffer.from('%PDF-1.4') });
  await device.tap('文件', '添加文件', '教案.PDF');
  // iPhones pass the file on by the share sheet, Androids by an intent. The address may hold the
  // name percent-encoded, so it is decoded before '教案.PDF' is looked for.
  const opened = () => decodeURI(JSON.stringify(phone.handedOver(phone.isIos ? 'share' : 'intent')));
  await device.until(() => opened().includes('/教案.PDF'), 'another app for it');
});

test('as an administrator she finds the pens of a group', async () => {
  await device.openAsTeacher();
  await device.tap('查看全部', '智笔管理', '批量解绑');
  await device.fill('组号', '00012346');
  // The digit right before 号笔 must be 1 to 9, so '0号笔' does not count.
  await device.sees(/王芳.*[1-9]号笔/);
});
