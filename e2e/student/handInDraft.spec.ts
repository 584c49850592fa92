/*
 * Looks at the draft that a device keeps of a hand-in, and at how it is joined with what the
 * server knows. A draft can be overtaken by a hand-in from another device, outlive a reload, or
 * meet a form that is read again while a photo is being added. The first test takes one draft
 * through the first two and ends with the work being over. The table after it drives the third,
 * once for each reason to read the form again.
 */
import type { Route } from '@playwright/test';
import { organIds } from '../../school/seed/organs';
import { workId } from '../../school/seed/works/workId';
import { buttonIn, expect, test, type Device } from '../fixtures';
import { hold } from '../shared/hold';
import { lose } from '../shared/lose';
import { addPhoto, quiz, rowOf } from './family';

const chosenIn = (device: Device, number: number) => rowOf(device, number).getByRole('button', { pressed: true });

/**
 * The first answer goes to question 1, the second to question 2, and so on, with one tap each.
 */
async function choose(device: Device, ...answers: string[]) {
  for (const [index, answer] of answers.entries()) await buttonIn(rowOf(device, index + 1), answer).click();
}
const showsAnswers = async (device: Device, ...answers: string[]) => {
  for (const [index, answer] of answers.entries())
    await expect(chosenIn(device, index + 1)).toHaveAccessibleName(answer);
};

test.beforeEach(({ school }) => school.givePens());

test("an old try gives way to what was handed in on the father's phone", async ({ device, school, anotherDevice }) => {
  await device.openAsParent('13900000001', { child: '小明' });
  await device.pressOn(quiz, '无笔提交');
  await choose(device, 'A', 'A', '对', 'A');
  await addPhoto(device);
  // Fails late on purpose: the child has to leave the form while the upload is still running, and
  // the error has to reach the screen after that.
  const loseLate = async (route: Route) => {
    await device.page.waitForTimeout(1500);
    await route.abort();
  };
  await device.page.route(/uploadPics$/, loseLate, { times: 1 });
  await device.press('提交');
  // The photo stays in the draft: whoever leaves while it goes up isn't asked.
  await device.press('返回');
  await device.sees('请检查网络后重试');

  const father = await anotherDevice();
  await father.openAsParent('13900000001', { child: '小明' });
  await father.pressOn(quiz, '无笔提交');
  await choose(father, 'B', 'C', '错', 'B');
  await addPhoto(father);
  await father.press('提交');
  await father.sees('提交成功');

  await device.pressOn(quiz, '无笔提交');
  // The father's choices replace the older ones of this device. His photo is the only one left;
  // the photo whose upload failed must not appear as a second.
  await showsAnswers(device, 'B', 'C', '错', 'B');
  await expect(device.button('删除照片1')).toBeVisible();
  await expect(device.button('删除照片2')).toBeHidden();

  // What is begun after that stands, until the work is over.
  await device.putPhotoInAlbum();
  await device.press('添加照片', '从手机相册选择');
  await device.button('删除照片2').waitFor();
  await device.page.reload();
  await device.pressOn(quiz, '无笔提交');
  await expect(device.button('删除照片2')).toBeVisible();
  const teacher = await school.asTeacher('13800000013', organIds.second);
  const [link] = await teacher.get<{ classId: string; qbrClassSet: object }[]>(
    '/qbms/qbrClassRest/queryOwnOneQbrClassDetails',
    { qbId: workId(quiz), isQbOrQbr: 2 },
  );
  // Both times are milliseconds after 1970, so the work ended long ago, whatever the clock says.
  const ended = { ...link!.qbrClassSet, classId: link!.classId, startTime: 1, finishTime: 60_001 };
  await teacher.get('/qbms/qbrClassRest/updateQbAndClassV2s', {
    qbId: workId(quiz),
    isQbOrQbr: 2,
    qbrClassSets: [ended],
  });
  await device.page.reload();
  await device.pressOn(quiz, '无笔提交');
  // Once the work is over, the photo that was added but never submitted is dropped, and what the
  // father handed in remains.
  await showsAnswers(device, 'B', 'C', '错', 'B');
  await expect(device.group(/^照片/)).toHaveCount(1);
});

/**
 * The count is the number that the new photo will have. Waiting for its delete button makes sure
 * that the page was taken in before the test goes on.
 */
async function addAnother(device: Device, count: number) {
  await device.putPhotoInAlbum();
  await device.press('添加照片', '从手机相册选择');
  await device.button(`删除照片${count}`).waitFor();
}

/**
 * change prepares a case and returns the step that makes the form read again. The two are apart so
 * that the test can hold that reading in between; unsent tells how many photos the last hand-in
 * has to carry.
 */
const rereads = [
  {
    after: 'an old page was replaced',
    async change(device: Device) {
      await device.press('提交');
      await device.sees('提交成功');
      await device.pressOn(quiz, '无笔提交');
      // Pages 1 and 2 are handed in by now, and page 3 is new. Deleting page 2 leaves one old and
      // one new page; with the late page two are unsent.
      await addAnother(device, 3);
      return () => device.press('删除照片2');
    },
    unsent: 2,
  },
  {
    after: 'the reply to a hand-in was lost',
    // Both pages have reached the server, though the device was told of a failure. After the
    // reading it must know them as handed in, which leaves only the late page to send.
    async change(device: Device) {
      await lose(device.page, /addOwnQbtRedisToDb$/);
      return async () => {
        await device.press('提交');
        await device.sees('请检查网络后重试');
      };
    },
    unsent: 1,
  },
];

for (const { after, change, unsent } of rereads)
  test(`a page that comes once the form is read again joins the others after ${after}`, async ({ device, school }) => {
    await device.openAsParent('13900000001', { child: '小明' });
    await device.pressOn(quiz, '无笔提交');
    await choose(device, 'B', 'A', '错', 'A');
    await addPhoto(device);
    await addAnother(device, 2);
    const makeChange = await change(device);
    const release = await hold(device.page, /queryQuestionRegroupToJobCheck$/, 1);
    await makeChange();
    await device.rest();
    await device.putPhotoInAlbum();
    // The choice of source is opened before the reading ends and used after it. A form that
    // replaced its photos with an outdated list would lose a page here.
    await device.press('添加照片');
    // Waiting begins before the release, or the reply could come unobserved.
    const isRead = device.page.waitForResponse(/queryQuestionRegroupToJobCheck$/);
    release();
    await isRead;
    await expect(device.group(/^照片/)).toHaveCount(2);
    await device.press('从手机相册选择');
    await expect(device.group(/^照片/)).toHaveCount(3);

    await device.press('提交');
    await device.sees('提交成功');
    expect((await school.body('addOwnQbtRedisToDb')).qbrPhotoDomains).toHaveLength(unsent);
  });
