/*
 * Ends a teacher's login from the school's side while she has unfinished work, and then signs in
 * again on the same device. The tests first bring that work about: a class being recorded, marks
 * with a comment video, a finished lesson not yet sent. After changeUser they check that its files
 * are gone and that the school was sent nothing of it.
 */
import { chooseOnBoard, openBoard } from '../classroom/classroom';
import { expect, test, type Device } from '../fixtures';
import { clockReaches, herPen, openQuestions } from '../lessons/recorder';
import { boxesOf, boxesShown, openMarking, savePath, tapIn, title, verdicts } from '../marking/marking';
import { withRecorder } from '../shared/recording';
import { storedOnDevice } from './storedOnDevice';

test.use(withRecorder);

/** The school ends 王芳's login, wherever she is, and the next teacher takes the device. */
async function changeUser(device: Device, mobile: string) {
  await device.loseLogin('王芳');
  await expect(device.text('立即登录')).toBeVisible();
  await expect(device.page.getByRole('dialog')).toHaveCount(0);
  await device.signIn(mobile);
}

/**
 * The places come from storedOnDevice as "entries " and a path; only those ending in one of these
 * extensions count, so keys and strokes are left out.
 */
const filesOn = async ({ page }: Device) =>
  Object.keys(await storedOnDevice(page)).filter((place) => /^entries .*\.(png|jpg|pdf|mp4|webm)$/.test(place));

test('a class that is being recorded ends with the login', async ({ device, school }) => {
  await school.givePens();
  await device.openAsTeacher();
  await openBoard(device);
  await chooseOnBoard(device, '07陈晨');
  await device.button('录制课件').click();
  await device.tap('开始');
  await device.button('结束录制课件').waitFor();
  await device.button('下一页').click();
  // Waits until the recording has stored something. Without this the empty list at the end could
  // be true from the start.
  await expect.poll(() => filesOn(device)).not.toEqual([]);

  await changeUser(device, '13800000003');
  await expect(device.page.getByRole('dialog')).toHaveCount(0);
  // Polled, as the files may be removed a little after the next login is through.
  await expect.poll(() => filesOn(device)).toEqual([]);
  expect(await school.asked('addOwnClassRecord')).toEqual([]);
});

test('unsaved marks and a comment video end with the login', async ({ device, school }) => {
  const [box] = await boxesOf(school);
  await device.openAsTeacher();
  await openMarking(device, '按页');
  await boxesShown(device);
  await device.button('录制点评').click();
  await device.tap('全部');
  await clockReaches(device, 1);
  await device.button('正确').click();
  await tapIn(device, box!);
  // One mark is set and not saved, so there is something that could wrongly turn up again.
  await expect(verdicts(device)).toHaveCount(1);

  // She herself, for nobody else has this work.
  await changeUser(device, '13800000001');
  await openMarking(device, '按页');
  await boxesShown(device);
  // The button offers a new recording, which shows that the former one isn't still running.
  await expect(device.button('录制点评')).toBeVisible();
  await expect(verdicts(device)).toHaveCount(0);
  await device.button('返回').click();
  // The page has to be left before the calls are read, so that a save made on leaving would be
  // noticed.
  await expect(title(device)).toHaveCount(0);
  expect([await school.asked(savePath), await filesOn(device)]).toEqual([[], []]);
});

test('a lesson that waits to be sent ends with the login', async ({ device, school }) => {
  await school.givePens();
  await device.openAsTeacher();
  await herPen(school).connected();
  await openQuestions(device);
  await device.pressOn('1.', '录制微课');
  await device.button('开始录制').click();
  await clockReaches(device, 1);
  await device.press('暂停录制', '停止录制', '完成录制');
  // The lesson is recorded and stands before its settings, but nothing has been sent yet.
  await expect(device.text('公开设置')).toBeVisible();

  await changeUser(device, '13800000003');
  await expect.poll(() => filesOn(device)).toEqual([]);
  expect(await school.asked('uploadMicroLesson')).toEqual([]);
});
