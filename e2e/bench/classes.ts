/*
 * Times the scrolling of two class lists, one of 200 students and one of 1000. The long one is a
 * made reply, queued just before its class is opened.
 */
import { frameWhileScrolling } from './tools/frames';
import { onDevice } from './tools/onDevice';
import { quickerThan, type Result } from './tools/result';

/** A class larger than any school has: as long as the app's longest lists. */
const longClass = Array.from({ length: 1000 }, (_, place) => ({
  id: `student-${place}`,
  classId: 'long-class',
  name: '林晓',
  studentNum: place + 1,
  username: `yz${10000 + place}`,
  bind: place % 3 === 0,
}));

export const benchClasses = onDevice(async (device, school) => {
  await device.openAsTeacher();
  await device.tap('班级管理');

  const results: Result[] = [];
  for (const [name, count] of [
    ['合唱团', 200],
    ['35班', longClass.length],
  ] as const) {
    // The count also tells which class gets the made reply; queued sooner, it could be spent on
    // 合唱团.
    if (count === longClass.length) {
      const reply = { status: 0, data: { dateList: longClass, course: [] } };
      await school.next({ path: '/qbms/qbRest/queryOneManagerClassStudentV2s', reply });
    }
    await device.tap(name);
    // Rows begin with the two-digit number, so this one shows that the list is drawn before frames
    // are counted.
    await device.text(/^01 /).first().waitFor();
    const frame = await frameWhileScrolling(device.page, device.button('新建学生'));
    results.push(quickerThan(50, `Scrolling a list of ${count} students: 95 of 100 frames`, frame));
    // Back to the classes, where the next name can be tapped.
    await device.button('返回').click();
  }
  return results;
});
