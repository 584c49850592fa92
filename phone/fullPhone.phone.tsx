/*
 * Runs the app on a phone whose database has no room left and checks that a pen's writing is still
 * shown, cleared and uploaded. A test drives the simulated pen with `act`, fills the phone with
 * `setRoom`, and then measures the ink on show or the points that arrived at the school. The pen
 * is connected before the phone is full, and `afterEach` gives the room back, as the setting would
 * otherwise reach the next test.
 */
import { packPoints } from '@/domain/pens/stroke';
import { homework, penOf, pupil } from '../e2e/shared/seeded';
import type { PaperPoint } from '../school/drawings/paperPoint';
import type { PenAction } from '../school/pens/order';
import { device } from './shared/device';
import { school } from './shared/school';
import { setOnline } from './system/network';
import { setRoom } from './system/sqlite';

const mac = penOf.陈晨;
/**
 * Orders go to the one pen of 陈晨, which the school's simulation plays.
 */
const act = (action: PenAction) => school.control('pen', { mac, ...action });
const pen = async () => (await school.pens()).find((each) => each.mac === mac);
const connected = () => device.until(async () => (await pen())?.isConnected, 'the pen');

/** The length of all paths on show: some letters for each point. */
const ink = () =>
  device.all(({ type }) => type === 'RNSVGPath').reduce((length, { props }) => length + String(props.d).length, 0);
/**
 * Ink is measured in letters of path data, so `least` is a rough bound and not a number of points.
 */
const showsInk = (least: number) => device.until(() => ink() > least, `ink beyond ${least}`, 200);

afterEach(() => setRoom('free'));

test('a full phone shows what a pen writes from the first stroke on, and the answers that the school has', async () => {
  await device.openAsParent();
  await connected();
  setRoom('full');
  // Forty points in a level line, from x = 20 to 59.
  const points = Array.from({ length: 40 }, (_, x): PaperPoint => [20 + x, 50]);
  await act({ do: 'write', writing: { pi: 1101, pt: 5, points } });
  await device.sees('1101');
  await showsInk(500);
  await act({ do: 'write', writing: { pi: 1207, pt: 5, points } });
  await device.sees('1207');
  // One such line makes fewer than 1500 letters, as the next test shows; more than 50,000 can only
  // come with the answers from the school.
  await showsInk(50_000);
});

test('on a full phone a page is cleared of what was written before and since, and shows what follows', async () => {
  await device.openAsParent();
  await connected();
  const write = (y: number) =>
    act({
      do: 'write',
      writing: { pi: 1101, pt: 5, points: Array.from({ length: 40 }, (_, x): PaperPoint => [20 + x, y]) },
    });
  // Gives undefined when the school has no writing for the page, which is what clearing must lead
  // to.
  const atSchool = async () => (await school.strokes()).find(({ page }) => page === '1101-5')?.points;
  // A line that is just being stored may be drawn twice for a moment.
  const showsOneLine = () => device.until(() => ink() > 500 && ink() < 1500, 'one line', 200);
  await write(50);
  await device.sees('1101');
  await showsOneLine();
  // The first line is written with room to store it and the second without, so that clearing has
  // to remove both kinds. Together they make 80 points.
  setRoom('full');
  await write(60);
  await showsInk(1500);
  await device.until(async () => (await atSchool()) === 80, 'both lines at the school');
  await device.tap('展开工具', '清除笔迹', '暂不', '确定');
  await device.sees('清除成功');
  await device.until(() => ink() === 0, 'an empty page');
  expect(await atSchool()).toBeUndefined();
  // The pen goes on offering what isn't stored.
  await device.wait(2500);
  // Still no ink after the wait: strokes that the pen offers again must not bring the cleared page
  // back.
  expect(ink()).toBe(0);
  await write(70);
  await showsOneLine();
});

test('a full phone’s board draws live writing', async () => {
  await device.openAsTeacher();
  await device.tap('作业管理', '作业');
  await device.tapOn(homework, '师生笔迹');
  await device.tap('选择学生', '35班', '07陈晨', '下一页');
  // The school of this test never gets the strokes: an answer that comes after them would take them away.
  const isRead = async () => (await school.asked('/queryComplexStrokeV3s')).some(({ body }) => body.pageId === 1202);
  await device.until(isRead, 'the page from the school');
  await device.wait(500);
  setRoom('full');
  for (let stroke = 1; stroke <= 3; stroke++) {
    // Coordinates are laid out flat as x, y, x, y before packing. The first stroke runs from x =
    // 2000 to 5900 at y = 5800, and each further one lies 800 lower.
    const points = packPoints(Array.from({ length: 40 }, (_, x) => [2000 + 100 * x, 5000 + 800 * stroke]).flat());
    const place = { num: 100 * stroke, stroke: 100 * stroke, time: Date.now(), pi: 1202, pt: 5, pw: 210, ph: 297 };
    const studentStrokes = [{ ...place, mac, tk: 1, fc: 1, ig: 0, points }];
    await school.push('王芳', { method: 'clientqueryNowOneMarkStorke', userOrStudentId: pupil(7), studentStrokes });
    // The bound rises by 500 with each stroke, so the earlier ones must stay on show while the new
    // one is added.
    await showsInk(500 * stroke);
  }
});

test('what a pen hands in to a full phone reaches the school', async () => {
  await device.openAsParent();
  await connected();
  setRoom('full');
  // The pen holds these 600 points itself and hands them in, instead of writing them live.
  await act({ do: 'remember', pi: 1203, pt: 5, points: 600 });
  const arrived = async () => (await school.strokes()).find(({ page }) => page === '1203-5')?.points;
  await device.until(async () => (await arrived()) === 600, 'all points', 300);
});

test('what was stored before the phone was full reaches the school, once', async () => {
  await device.openAsParent();
  await connected();
  // Offline, the points can get no further than the phone. Once the pen has nothing waiting they
  // are all stored there, and only then is the room taken away.
  setOnline(false);
  await act({ do: 'remember', pi: 1203, pt: 5, points: 6000 });
  await device.until(async () => (await pen())?.waiting === 0, 'an empty pen');
  setRoom('full');
  setOnline(true);
  const arrived = async () => (await school.strokes()).find(({ page }) => page === '1203-5')?.points;
  await device.until(async () => (await arrived()) === 6000, 'all points');
  const uploads = async () => (await school.asked('/addStudentStrokes')).length;
  // A full phone may be unable to note what was sent. The count is taken when all points have
  // arrived and must not grow in the next seven seconds, or the same strokes would be going up
  // again and again.
  const before = await uploads();
  await device.wait(7000);
  expect(await uploads()).toBe(before);
});
