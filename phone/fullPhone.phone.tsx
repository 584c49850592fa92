import { packPoints } from '@/domain/pens/stroke';
import { homework, penOf, pupil } from '../e2e/shared/seeded';
import type { PaperPoint } from '../school/drawings/paperPoint';
import type { PenAction } from '../school/pens/order';
import { device } from './shared/device';
import { school } from './shared/school';
import { setOnline } from './system/network';
import { setRoom } from './system/sqlite';

const mac = penOf.陈晨;
const act = (action: PenAction) => school.control('pen', { mac, ...action });
const pen = async () => (await school.pens()).find((each) => each.mac === mac);
const connected = () => device.until(async () => (await pen())?.isConnected, 'the pen');

/** The length of all paths on show: some letters for each point. */
const ink = () =>
  device.all(({ type }) => type === 'RNSVGPath').reduce((length, { props }) => length + String(props.d).length, 0);
const showsInk = (least: number) => device.until(() => ink() > least, `ink beyond ${least}`, 200);

afterEach(() => setRoom('free'));

test('a full phone shows what a pen writes from the first stroke on, and the answers that the school has', async () => {
  await device.openAsParent();
  await connected();
  setRoom('full');
  const points = Array.from({ length: 40 }, (_, x): PaperPoint => [20 + x, 50]);
  await act({ do: 'write', writing: { pi: 1101, pt: 5, points } });
  await device.sees('1101');
  await showsInk(500);
  await act({ do: 'write', writing: { pi: 1207, pt: 5, points } });
  await device.sees('1207');
  await showsInk(50_000);
});

test('a full phone’s board draws live writing', async () => {
  await device.openAsTeacher();
  await device.tap('作业管理', '作业');
  await device.tapOn(homework, '师生笔迹');
  await device.tap('选择学生', '35班', '07陈晨');
  setRoom('full');
  for (let stroke = 1; stroke <= 3; stroke++) {
    const points = packPoints(Array.from({ length: 40 }, (_, x) => [2000 + 100 * x, 5000 + 800 * stroke]).flat());
    const place = { num: 100 * stroke, stroke: 100 * stroke, time: Date.now(), pi: 1202, pt: 5, pw: 210, ph: 297 };
    const studentStrokes = [{ ...place, mac, tk: 1, fc: 1, ig: 0, points }];
    await school.push('王芳', { method: 'clientqueryNowOneMarkStorke', userOrStudentId: pupil(7), studentStrokes });
    await showsInk(500 * stroke);
  }
});

test('what was stored before the phone was full reaches the school, once', async () => {
  await device.openAsParent();
  await connected();
  setOnline(false);
  await act({ do: 'remember', pi: 1203, pt: 5, points: 6000 });
  await device.until(async () => (await pen())?.waiting === 0, 'an empty pen');
  setRoom('full');
  setOnline(true);
  const arrived = async () => (await school.strokes()).find(({ page }) => page === '1203-5')?.points;
  await device.until(async () => (await arrived()) === 6000, 'all points');
  const uploads = async () => (await school.asked('/addStudentStrokes')).length;
  const before = await uploads();
  await device.wait(7000);
  expect(await uploads()).toBe(before);
});
