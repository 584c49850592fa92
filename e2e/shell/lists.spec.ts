/*
 * Puts the lists under trouble: replies that fail, a browser that is never idle, jumps by the
 * scroll bar, and records that are empty. Failures and empty entries are made by routes that step
 * in between page and school, while long lists come from queued replies or from works really added
 * at the school. In each case the test looks for what a user would see, such as the offer to load
 * again or the last row.
 */
import { expect, test, type Device } from '../fixtures';
import { homework } from '../shared/seeded';

test('a list that could not be read says so, not that it is empty, and can be read again', async ({
  device,
  school,
  page,
}) => {
  const { text, button, tap } = device;
  let broken = 'queryManagedClasses';
  // `broken` is read anew for each request, so assigning another name to it moves the failure to
  // another list without a new route.
  await page.route(
    (address) => address.pathname.endsWith(`/${broken}`),
    (route) => route.fulfill({ status: 502 }),
  );
  await school.givePens();
  await device.open('teacher');
  await device.signIn();
  await tap('班级管理');
  await expect(button('创建学习小组')).toBeVisible();
  await expect(button('重新加载')).toBeVisible();
  await expect(text('您还没有班级', false)).toBeHidden();

  // Changed before the press, so the classes load this time and the list of students is the next
  // to fail.
  broken = 'queryOneManagerClassStudentV2s';
  await button('重新加载').click();
  await button('进入班级').first().click();
  await expect(button('重新加载')).toBeVisible();
  await expect(text('还没有学生', false)).toBeHidden();
  broken = 'nothing';
  await button('重新加载').click();
  await expect(text('新建学生')).toBeVisible();
});

test('a long list can be run through to its last row while the browser is busy', async ({ device, school, page }) => {
  // The replacement takes the callback and never runs it, as if the browser had no idle moment.
  // Work that waits for one alone would never be done.
  await page.addInitScript('requestIdleCallback = () => 1');
  const { text, button, tap } = device;
  const published = { userPublishDomains: [{ organClass: { name: '35班' } }] };
  const work = (place: number) => ({ ...published, id: `w${place}`, name: `练习${place}` });
  // Eleven replies are queued: ten with ten works each, 练习0 to 练习99, and an empty one that marks
  // the end of the list.
  for (let first = 0; first <= 100; first += 10) {
    const data = first < 100 ? Array.from({ length: 10 }, (_, place) => work(first + place)) : [];
    await school.next({ path: '/qbms/questionRegroupRest/queryOwnQuestionRegroupsV2', reply: { status: 0, data } });
  }
  await device.openAsTeacher();
  await tap('作业管理');
  await button('作业').click();
  await text('练习0').hover();
  // One turn of the wheel reaches only the end of the rows loaded so far, so it is repeated until
  // the closing line comes into view.
  await expect(async () => {
    await page.mouse.wheel(0, 100_000);
    await expect(text('没有更多数据了')).toBeInViewport({ timeout: 100 });
  }).toPass({ timeout: 20_000, intervals: [100] });
});

test('a jump to the end of a long list brings its next rows, also while it is read again', async ({
  device,
  school,
}) => {
  const { text } = device;
  const path = '/qbms/questionRegroupRest/queryOwnQuestionRegroupsV2';
  const fang = await school.asTeacher();
  // Counted down, since the newest work stands first: 练习1 is added last and comes out on top, 练习70
  // at the bottom.
  for (let place = 70; place > 0; place--)
    await fang.get('/qbms/appQbRest/addOwnAppQbr', { name: `练习${place}`, subjectId: '2', gradeId: '109' });
  await device.openAsTeacher();
  await device.tap('作业管理');
  await device.button('作业').click();
  const list = await text('练习1').evaluateHandle((card) => {
    let view = card as HTMLElement;
    // An element that cannot scroll keeps `scrollTop` at 0 whatever is assigned, so the loop
    // climbs until the 1 sticks. That ancestor is the one that scrolls the list.
    while (view.scrollTop === 0) {
      view = view.parentElement!;
      view.scrollTop = 1;
    }
    return view;
  });
  /** As the scroll bar does it: in one step. */
  const jump = (place: number) => list.evaluate((view, top) => (view.scrollTop = top), place);
  // Each jump brings ten more rows, and the next one waits for them, as the end of the list has
  // moved on by then.
  for (let last = 20; last <= 50; last += 10) {
    await jump(1e6);
    await expect(text(`练习${last}`)).toBeVisible();
  }
  await jump(0);
  await expect(text('练习1')).toBeInViewport();
  await expect(text('练习50')).toBeHidden();
  await jump(1e6);
  await expect(text('练习60')).toBeVisible();

  // Slowed replies leave time for the jump to fall into the re-reading that the pushed message
  // sets off.
  await school.next({ path, delay: 200, times: 6 });
  const isReadAgain = device.page.waitForResponse(/queryOwnQuestionRegroupsV2$/);
  await school.push('王芳', { method: 'clientrefreshRest', rest: path });
  await isReadAgain;
  await jump(1e6);
  await expect(text('练习70')).toBeVisible();
});

/** The same with an empty entry in each list of records. */
function holed(data: unknown): unknown {
  // For example, `[{ a: [] }]` becomes `[null, { a: [null] }]`, while `['x']` stays as it is,
  // because lists of plain values are not lists of records. An empty list also gets its null.
  if (typeof data !== 'object' || !data) return data;
  if (!Array.isArray(data))
    return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, holed(value)]));
  return data.some((entry) => typeof entry !== 'object') ? data : [null, ...data.map(holed)];
}

for (const { who, open, seen } of [
  { who: 'a teacher', open: (device: Device) => device.openAsTeacher(), seen: ['第一中学', homework] },
  { who: 'a family', open: (device: Device) => device.openAsParent(), seen: ['陈晨', homework] },
])
  test(`an empty entry in a list closes nothing of the home page of ${who}`, async ({ device, school, page }) => {
    await page.route('**/oew/api/*/*/query*', async (route) => {
      const reply = await route.fetch();
      const envelope = (await reply.json()) as { data: unknown };
      await route.fulfill({ response: reply, json: { ...envelope, data: holed(envelope.data) } });
    });
    await school.givePens();
    await open(device);
    await device.sees(...seen);
    await device.signOut();
  });
