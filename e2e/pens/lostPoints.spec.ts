/*
 * Puts three pens under load while uploads lose their replies, pages reload and users change, then
 * compares two accounts of the writing. One is what the pens say they wrote, the other what the
 * school has stored. Each turn orders strokes from all the pens and then causes an incident or
 * waits briefly. The comparison covers owner, page, number of points and stroke numbers, so a
 * lost, doubled or misattributed stroke shows.
 */
import type { PaperPoint } from '../../school/drawings/paperPoint';
import type { PenOrder } from '../../school/pens/order';
import { teacherId } from '../../school/seed/teachers';
import { expect, test, type Device } from '../fixtures';
import { penOf, pupil } from '../shared/seeded';

/** Whose pens these are. */
const owners: Record<string, string> = {
  [penOf.王芳]: teacherId('王芳'),
  [penOf.刘洋]: teacherId('刘洋'),
  [penOf.陈晨]: pupil(7),
};
const macs = Object.keys(owners);

/**
 * 50 points, 8 strokes, 17 turns and 3 pens make 20,400 points, just above the least total
 * demanded at the end.
 */
const pointsPerStroke = 50;
const strokesPerTurn = 8;
const turns = 17;
/** Once, the pen was filled far from any phone. */
const remembered = 200;

/**
 * A level stroke from x 20 to 167. The place sets its height, so with at most 136 places every
 * stroke of a pen has its own.
 */
const line = (place: number): PaperPoint[] =>
  Array.from({ length: pointsPerStroke }, (_, point) => [20 + point * 3, 20 + (place % 250)]);

test('no point is lost or doubled by lost replies, reloads and a change of users', async ({
  school,
  anotherDevice,
}) => {
  test.setTimeout(180_000);
  await school.givePens();
  // For each of the two upload paths every third reply is dropped. The app then cannot tell
  // whether its points were stored and has to send them again. The high count keeps this going for
  // the whole test.
  for (const path of ['addTeacherStrokes', 'addStudentStrokes'])
    await school.next({ path: `/qbms/strokeRest/${path}`, drop: true, every: 3, times: 10_000 });

  const fang = await anotherDevice();
  const yang = await anotherDevice();
  const jianhua = await anotherDevice();
  const signInYang = () => yang.signIn('13800000002', 'abc123', '第一中学');
  await Promise.all([fang.openAsTeacher(), yang.openAsTeacher('刘洋'), jianhua.openAsParent()]);

  const pens = async () => (await school.pens()).filter(({ mac }) => macs.includes(mac));
  const connected = (count = macs.length) =>
    expect
      .poll(async () => (await pens()).filter(({ isConnected }) => isConnected).length, {
        message: `${count} pens are connected`,
        timeout: 30_000,
      })
      .toBe(count);
  // Waits for all three pens, not just those of the reloaded device, before the next turn starts.
  const reload = async (device: Device) => {
    await device.page.reload();
    await connected();
  };
  // The keys are turns, counted from 0. A turn without an entry only waits 200 ms.
  const incidents: Record<number, () => Promise<unknown>> = {
    1: () => reload(fang),
    3: () => reload(jianhua),
    5: () => yang.loseLogin('刘洋'),
    // Somebody else uses the device, near the pen of the one who left.
    7: () => yang.signIn('13800000005'),
    9: () => yang.loseLogin('陈立新'),
    // 刘洋 comes back after two other states of this device: signed out since turn 5, and used by
    // 陈立新 from turn 7 to 9. What her pen wrote meanwhile must still end up as hers.
    10: () => signInYang().then(() => connected()),
    12: () => Promise.all([fang, yang, jianhua].map(reload)),
  };
  await connected();
  await school.control(
    'pen',
    macs.map((mac): PenOrder => ({ mac, do: 'remember', pi: 1202, pt: 5, points: remembered })),
  );
  for (let turn = 0; turn < turns; turn++) {
    const orders = macs.flatMap((mac) =>
      Array.from({ length: strokesPerTurn }, (_, place): PenOrder => {
        // The running number sets the height: turn 2, place 3 gives 19 and so y 39. The turns go
        // round pages 1201, 1202 and 1203, so each page is returned to after others were written
        // on.
        const writing = { pi: 1201 + (turn % 3), pt: 5, points: line(turn * strokesPerTurn + place) };
        return { mac, do: 'write', writing };
      }),
    );
    await school.control('pen', orders);
    // Incidents happen while the writing is on its way from the pens to the store.
    await (incidents[turn]?.() ?? fang.page.waitForTimeout(200));
  }

  // Brings the pens' own records into the shape of the stored pages, with the owner taken from the
  // table above. Whoever was signed in at the time does not matter.
  const expected = (await pens()).flatMap(({ mac, written }) =>
    written.map(({ page, points, numbers }) => ({ ownerId: owners[mac]!, page, points, numbers: { [mac]: numbers } })),
  );
  // Guards against passing on an empty or short run, where both sides would agree without having
  // tested much.
  expect(expected.reduce((sum, { points }) => sum + points, 0)).toBeGreaterThanOrEqual(20_000);
  // The comparison of lists depends on order, so both sides are sorted by owner and page.
  const sorted = <Stored extends { ownerId: string; page: string }>(pages: Stored[]) =>
    pages.toSorted((a, b) => (a.ownerId + a.page).localeCompare(b.ownerId + b.page));
  const stored = async () =>
    sorted((await school.strokes()).filter(({ numbers }) => macs.some((mac) => mac in numbers)));
  await expect.poll(stored, { timeout: 60_000 }).toEqual(sorted(expected));
  // The school may have the points before the pen hears that they are safe.
  await expect.poll(async () => (await pens()).map(({ waiting }) => waiting)).toEqual([0, 0, 0]);
});
