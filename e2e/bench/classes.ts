import { chromium } from '@playwright/test';
import { BundleFiles } from '../../school/server/bundleFiles';
import { startSchool } from '../../school/server/startSchool';
import { chromiumPath } from '../chromium';
import { Device, School } from '../fixtures';
import { frameWhileScrolling } from './frames';
import type { Result } from './result';

/** A class larger than any school has: as long as the app's longest lists. */
const longClass = Array.from({ length: 1000 }, (_, place) => ({
  id: `student-${place}`,
  classId: 'long-class',
  name: '林晓',
  studentNum: place + 1,
  username: `yz${10000 + place}`,
  bind: place % 3 === 0,
}));

export async function benchClasses(): Promise<Result[]> {
  const running = await startSchool({ bundle: new BundleFiles(process.env.BUNDLE ?? 'dist') });
  const school = new School(running.address);
  const browser = await chromium.launch({ executablePath: chromiumPath() });
  try {
    const context = await browser.newContext({ viewport: { width: 390, height: 844 }, deviceScaleFactor: 2 });
    const page = await context.newPage();
    const device = new Device(page, school);
    await device.open('teacher');
    await device.signIn();
    await device.tap('班级管理');

    const results: Result[] = [];
    for (const [name, count] of [
      ['合唱团', 200],
      ['35班', longClass.length],
    ] as const) {
      if (count === longClass.length) {
        const reply = { status: 0, data: { dateList: longClass, course: [] } };
        await school.next({ path: '/qbms/qbRest/queryOneManagerClassStudentV2s', reply });
      }
      await device.tap(name);
      await device.text(/^01 /).first().waitFor();
      const frame = await frameWhileScrolling(page, device.button('新建学生'));
      results.push({
        what: `Scrolling a list of ${count} students: 95 of 100 frames`,
        measured: `${frame.toFixed(0)} ms`,
        limit: '50 ms',
        isKept: frame < 50,
      });
      await device.button('返回').click();
    }
    return results;
  } finally {
    await browser.close();
    await running.close();
  }
}
