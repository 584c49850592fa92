/*
 * Cuts the socket of a classroom device around a choice and then polls the school's own state to
 * see which choice it ends with. In each test the socket is taken with socketOf before the device
 * signs in, so that it can be cut later in the same journey. The table of features gives the first
 * test its way to open, to choose and to read back, and the later tests go through single cases by
 * hand. What is on show is compared as a question number such as '3.' or as names, both read from
 * the school and not from the page.
 */
import type { ScreenDomain } from '@/domain/lessons/screen';
import { workId } from '../../school/seed/works/workId';
import { expect, test, type Device, type School } from '../fixtures';
import { hold } from '../shared/hold';
import {
  castNames,
  choose,
  chooseOnBoard,
  onShow,
  openBoard,
  openFaceToFace,
  openLecture,
  socketOf,
} from './classroom';

/**
 * Serves twice: as the period the lecture opens and, through workId, as the work in which numberOf
 * looks for question ids. Both must stay the same work.
 */
const period = '21.2 解一元二次方程';
/** The read of the school's record. */
const monitor = /queryOwnMonitorScreenMsgs$/;

/**
 * Gives undefined for an id that the work doesn't have, so a poll simply goes on until a known
 * question is on show.
 */
async function numberOf(school: School, qbtId: unknown) {
  const { dataList } = await school.ask<{ dataList: { id: string; questionNumber: string }[] }>(
    '/qbms/bbbRest/queryScreenQbts',
    { qbId: workId(period) },
  );
  return dataList.find(({ id }) => id === qbtId)?.questionNumber;
}

async function questionOnShow(school: School) {
  const [screen] = await school.control<ScreenDomain[]>('screens');
  return numberOf(school, screen?.qbtId);
}

/**
 * The keys are also the choices, in this order; the values keep their leading zero because they
 * are part of the button's text, as in '07陈晨'.
 */
const numbers: Record<string, string> = { 陈晨: '07', 张三: '12', 李四: '13' };
const members = Object.keys(numbers);

/**
 * What shown returns must be the very string from choices, as the test compares the two with toBe.
 */
interface Feature {
  open: (device: Device) => Promise<unknown>;
  choices: string[];
  choose: (device: Device, choice: string) => Promise<unknown>;
  shown: (school: School) => Promise<string | undefined>;
}

const features: Record<string, Feature> = {
  lecture: {
    // An opened lecture shows '1.' by itself, so choosing '2.' is already a change.
    open: (device) => openLecture(device, period),
    choices: ['2.', '3.', '4.'],
    choose: (device, question) => device.press(question),
    shown: questionOnShow,
  },
  board: {
    open: openBoard,
    choices: members,
    choose: (device, name) => chooseOnBoard(device, numbers[name] + name),
    // Joined, two members on show give '陈晨,张三', which equals no single name: one left over from
    // before fails the poll.
    shown: async (school) => (await castNames(school))?.join(),
  },
  marking: {
    open: (device) => openFaceToFace(device).then(() => device.tap('实时笔迹')),
    choices: members,
    choose: (device, name) => choose(device, `${numbers[name]} ${name}`),
    shown: async (school) => (await onShow(school))?.name,
  },
};

for (const [name, { open, choices, choose, shown }] of Object.entries(features))
  test(`the class sees what was chosen last in a ${name}, whenever the socket drops`, async ({ device, school }) => {
    test.slow();
    const socket = await socketOf(device);
    await device.openAsTeacher();
    await open(device);
    // The doubled list lets the last round wrap around. For the lecture the rounds choose '2.'
    // then '3.', '3.' then '4.', and '4.' then '2.'.
    for (const [place, drop] of ['before the echo', 'after the echo', 'before the message'].entries()) {
      const [first, last] = [...choices, ...choices].slice(place);
      // The first choice must still reach the school, as the poll below waits for it there.
      if (drop === 'before the echo') socket.deafen();
      if (drop === 'before the message') await socket.cut();
      await choose(device, first!);
      // Without a socket the first choice isn't waited for: in that round only the last one has to
      // arrive.
      if (drop !== 'before the message') await expect.poll(() => shown(school), drop).toBe(first);
      // In the last round the socket is cut already, so cutting it twice must do no harm.
      await socket.cut();
      await choose(device, last!);
      socket.restore();
      await expect.poll(() => shown(school), drop).toBe(last);
    }
  });

// With as const each pair stays a tuple, and meanwhile keeps its function type. The second case
// never releases the read it holds.
for (const [what, meanwhile] of [
  ['all is closed after it', (device: Device) => device.press('一键关闭', '确定')],
  ['the record can’t be read', ({ page }: Device) => hold(page, monitor)],
] as const)
  test(`a question chosen without a socket comes on show also when ${what}`, async ({ device, school }) => {
    const socket = await socketOf(device);
    await device.openAsTeacher();
    await openLecture(device, period);
    // Only when the opening question has arrived is the socket cut, so '3.' can't be mixed up with
    // a late '1.'.
    await expect.poll(() => questionOnShow(school)).toBe('1.');
    await socket.cut();
    await device.press('3.');
    await meanwhile(device);
    socket.restore();
    await expect.poll(() => questionOnShow(school)).toBe('3.');
  });

test('below a question chosen without a socket stands the answer to it', async ({ device, school }) => {
  const socket = await socketOf(device);
  await device.openAsTeacher();
  await openLecture(device, period);
  await device.sees('李四');
  await socket.cut();
  await device.press('3.');
  // The socket stays cut to the end: the marks have to be asked for without it. Until the first
  // such request the body is missing, which gives undefined and another round of the poll.
  await expect
    .poll(async () => {
      const [question] = Object.values((await school.asked('/queryNowMarksStorkess')).at(-1)?.body ?? {});
      return numberOf(school, (question as { qbtId?: string } | undefined)?.qbtId);
    })
    .toBe('3.');
});

test('who is put on show just as the socket returns is there alone after all was closed', async ({
  device,
  school,
}) => {
  const socket = await socketOf(device);
  await device.openAsTeacher();
  await openLecture(device, period);
  await device.press('李四', '投屏');
  await expect.poll(() => castNames(school)).toEqual(['李四']);
  await socket.cut();
  // All is closed and 张三 selected while the socket is gone, so the school still has 李四 on show
  // when it returns.
  await device.press('一键关闭', '确定', '张三');
  await device.rest();
  const release = await hold(device.page, monitor);
  // Must be set up before the socket returns, or the request could pass unnoticed.
  const asked = device.page.waitForRequest(monitor);
  socket.restore();
  await asked;
  // Falls between the request for the record and its answer, which hold keeps back until release.
  await device.press('投屏');
  release();
  await expect.poll(() => castNames(school)).toEqual(['张三']);
});

test('a member whose choice on the board lapsed is shown beside others later', async ({
  device,
  anotherDevice,
  school,
}) => {
  // Only the socket of the first device is cut; the tablet goes on changing what is on show.
  const tablet = await anotherDevice();
  const socket = await socketOf(device);
  await Promise.all([device.openAsTeacher(), tablet.openAsTeacher()]);
  await openLecture(tablet, period);
  await openBoard(device);
  await socket.cut();
  await chooseOnBoard(device, '07陈晨');
  await tablet.press('3.');
  await expect.poll(() => questionOnShow(school)).toBe('3.');
  // Here the answer is awaited, not just the request: the board must have read that the lecture
  // has moved on before the tablet casts anyone.
  const asked = device.page.waitForResponse(monitor);
  socket.restore();
  await asked;
  await tablet.press('张三', '投屏');
  await tablet.rest();
  await tablet.press('陈晨', '投屏');
  await expect(tablet.button('取消投屏陈晨')).toBeVisible();
  // What the board takes off goes at once.
  await tablet.rest();
  // Read once after the rest and not polled, as a poll would be content with a short moment in
  // which both are there.
  expect(await castNames(school)).toEqual(['张三', '陈晨']);
});
