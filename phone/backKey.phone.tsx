/*
 * Presses Android's back key twice over an unsaved edit and over a running recording: the first
 * press brings up a question, the second only takes the question away.
 */
import { homework } from '../e2e/shared/seeded';
import { device, phone } from './shared/device';

/** Where there is such a key. */
const onAndroid = phone.isIos ? test.skip : test;

onAndroid('two quick presses of the back key lose no edit, and end no recording', async () => {
  await device.openAsTeacher();
  await device.tap('查看全部', '编辑', '移出首页：录制微课');
  await device.pressBack();
  await device.sees('编辑的内容还未保存，是否要保存');
  await device.pressBack();
  await device.until(() => !device.seen().includes('编辑的内容还未保存'), 'the end of the question');
  await device.wait(500);
  await device.sees('按住拖动调整顺序');
  // Asked a third time and declined, the edit is dropped. The tap on 录制微课 further down needs that,
  // as the edit had taken this entry off the home page.
  await device.pressBack();
  await device.tap('取消');
  await device.sees(homework);

  await device.tap('录制微课', '作业');
  await device.tapOn(homework, '按题录制');
  await device.tapOn('1.', '录制微课');
  await device.tap('开始录制');
  await device.sees('00:01');
  await device.pressBack();
  await device.sees('确定要结束当前录制吗？');
  await device.pressBack();
  // The clock has moved on from 00:01, so the dismissed question left the recording running.
  await device.sees('00:03');
  await device.pressBack();
  await device.tap('确定');
  await device.until(() => !/00:\d\d/.test(device.seen()), 'the end of the recording');
});
