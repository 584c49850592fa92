/*
 * Passes a device from one user to the next and looks for what remains of the former. The table
 * holds, for a teacher and for a family, how to open the app, what to do in it, which traces that
 * leaves and how the next user signs in; the loop at the end makes a test of each entry. The
 * traces found must be all of them after use, and none once the next user is in.
 */
import {
  STORAGE_LAST_LOGIN_ORGAN_KEY,
  STORAGE_USER_LOGIN_STUDENT_INFO_KEY,
  STORAGE_USER_LOGIN_TOKEN_KEY,
} from '@/config/storageKeys';
import { expect, test, type Device } from '../fixtures';
import { openMarking } from '../marking/marking';
import { sharedSheet } from '../reports/reports';
import { inked } from '../shared/ink';
import { exam, homework } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';
import { storedOnDevice } from './storedOnDevice';

interface ChangeOfUser {
  who: string;
  open: (device: Device) => Promise<void>;
  use: (device: Device) => Promise<void>;
  /** What that leaves. Each is looked for in the name and the content of whatever is stored. */
  traces: Record<string, RegExp>;
  /** The field of the login screen that takes the number. */
  numberField: string;
  /**
   * Has to end with something that shows the next user is in, because the search for remaining
   * traces starts right after it.
   */
  signInNext: (device: Device) => Promise<void>;
}

/** What went wrong, until the support has it. */
const failures = /^entries .*upload_to_service_log/;

const changes: ChangeOfUser[] = [
  {
    who: 'teacher',
    open: (device) => device.openAsTeacher(),
    // The steps have to leave every kind listed under traces, for the test waits for all of them.
    // A kind added there needs a step here that stores it.
    async use(device) {
      await openMarking(device, '按页');
      await expect.poll(() => inked(device)).toEqual([true]);
      await device.back();
      await device.pressOn(homework, '答题报告');
      await expect(device.text(/^07陈/)).toBeVisible();
      await sharedSheet(device);
    },
    traces: {
      name: /王芳/,
      students: /陈.?晨/,
      work: RegExp(homework),
      handwriting: /^strokes /,
      spreadsheet: /^entries .*\.xlsx/,
      failures,
    },
    numberField: '请输入手机号/账号',
    async signInNext(device) {
      await device.signIn('13800000003');
      await device.sees('周敏');
    },
  },
  {
    who: 'family',
    open: (device) => device.openAsParent(),
    async use(device) {
      await device.tap('作业列表');
      await device.press('数学', '考卷');
      await chooseFromMenu(device, exam, '整页笔迹');
      // Waits for ink on the page, so that the handwriting has come in before the page is left.
      await expect.poll(() => inked(device)).toContain(true);
      await device.back();
      await device.pressOn(exam, '答题报告');
      await device.sees('5分段表');
      await device.goHome();
      await device.press('我的', '意见反馈');
      await device.putPhotoInAlbum();
      await device.press('添加图片', '从手机相册选择');
      // Shows that the photo has been added. The form is then left without being sent, so its
      // picture is still on the device when the user changes.
      await device.sees('添加图片（选填） 1/4');
      await device.press('返回', '确定');
    },
    traces: {
      name: /陈建华/,
      number: /13800000002/,
      child: /陈.?晨/,
      work: RegExp(exam),
      handwriting: /^strokes /,
      photo: /^entries .*\.(png|jpg)/,
      failures,
    },
    numberField: '请输入手机号码',
    async signInNext(device) {
      await device.signInByCode('13900000001');
      for (const choice of ['第二中学', '小红', '确定']) await device.tap(choice);
      await device.sees('登录成功', '陈静');
    },
  },
];

/**
 * So that the next login of the same person needn't ask, the chosen child stays sealed under the parent's id, and the
 * chosen school's id under the login name.
 */
const isKept = (place: string) =>
  [STORAGE_USER_LOGIN_STUDENT_INFO_KEY, STORAGE_LAST_LOGIN_ORGAN_KEY].some((key) => place.startsWith(`key ${key}`));

/**
 * Gives the kinds found in the order of traces, so the result can be compared with its keys. A
 * child's name under a kept key doesn't count, while the same name in another entry or in the text
 * of the page does.
 */
async function tracesOn({ page }: Device, traces: ChangeOfUser['traces']) {
  const stored = Object.entries(await storedOnDevice(page)).filter(([place]) => !isKept(place));
  // The covered screens too.
  const all = [...stored.map((entry) => entry.join(' ')), await page.evaluate(() => document.body.textContent)];
  return Object.keys(traces).filter((kind) => all.some((text) => traces[kind]!.test(text)));
}

for (const { who, open, use, traces, numberField, signInNext } of changes)
  test(`the next ${who} at a device finds nothing of the former one on it`, async ({ device, school }) => {
    await school.givePens();
    // A failure is told, and can't be sent to the support yet.
    await school.refuse('/xqdb/xquserDayVisitRest/addXquserDayVisit');
    await school.next({ path: '/osmdb/appLog/addAppLog', times: 99, reply: { status: 0 } });
    await open(device);
    // Read while the user is signed in, as it is compared with the storage after the change.
    const token = await device.page.evaluate((key) => String(phone.storage.get(key)), STORAGE_USER_LOGIN_TOKEN_KEY);
    await use(device);
    // Proves that the patterns find something at all; a pattern that never matches would pass the
    // final check unnoticed.
    await expect.poll(() => tracesOn(device, traces)).toEqual(Object.keys(traces));

    await device.signOut();
    await device.tap('立即登录');
    // The number of the former user must not be offered to the next one.
    await expect(device.field(numberField)).toBeEmpty();
    await device.button('关闭').click();
    await device.rest();
    await signInNext(device);

    await expect.poll(() => tracesOn(device, traces)).toEqual([]);
    const stored = await storedOnDevice(device.page);
    // The token is none of the traces, so names and contents are searched for it separately.
    expect(JSON.stringify(stored)).not.toContain(token);
    // Here no file may remain at all, even one that none of the patterns would recognise.
    expect(Object.keys(stored).filter((place) => /^entries \/(cache|external)/.test(place))).toEqual([]);
  });
