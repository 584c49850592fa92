/*
 * Measures the teacher's board and a face-to-face lesson while made strokes stream in. runOf
 * shapes a run of points, strokeOf wraps it in a message, and writing pushes such messages to the
 * watchers while frames are timed. The measurements share one page and build on each other:
 * onBoard opens the board, doodling draws on it, and faceToFace reloads the page and adds a
 * family's.
 */
import { packPoints } from '@/domain/pens/stroke';
import { delay } from '@/domain/time/time';
import { chooseOnBoard, openBoard, openFaceToFace, tick } from '../classroom/classroom';
import { Device, type School } from '../fixtures';
import { canvasesOf } from '../shared/ink';
import { pupil } from '../shared/seeded';
import { frameDuring } from './tools/frames';
import { onDevice } from './tools/onDevice';
import { quickerThan } from './tools/result';

/**
 * place decides both position and number: twenty runs to a line, fifty lines, then from the top
 * again. Place 43 with 20 points starts at 4200 across and 3960 down with num 861, just after the
 * 841 to 860 of place 42, so runs of one pen and length never share numbers.
 */
function runOf(writer: number, pi: number, place: number, length: number) {
  const left = 1500 + (place % 20) * 900;
  const top = 3000 + (Math.floor(place / 20) % 50) * 480;
  const points = Array.from({ length }, (_, step) => [left + step * 8, Math.round(top + Math.sin(step / 3) * 200)]);
  const num = place * length + 1;
  const pen = { mac: `AA:BB:CC:00:98:${String(writer).padStart(2, '0')}`, num, stroke: num, time: Date.now() };
  return { ...pen, pi, pt: 5, pw: 210, ph: 297, tk: 1, fc: 1, ig: 0, points: packPoints(points.flat()) };
}

/**
 * Counts on through all the measurements, since a place used again would repeat a stroke's number
 * and position.
 */
let lastPlace = 0;

const strokeOf = (writer: number, pi: number) => ({
  method: 'clientqueryNowOneMarkStorke',
  userOrStudentId: pupil(writer),
  studentStrokes: [runOf(writer, pi, ++lastPlace, 20)],
});

/** For four seconds, 100 points a second from each writer, as the school passes them on. */
async function writing(school: School, watchers: string[], pages: [writer: number, pi: number][]) {
  for (let round = 0; round < 20; round++) {
    // Made once a round and sent to all watchers, so teacher and family get the same strokes.
    const strokes = pages.map((page) => strokeOf(...page));
    await Promise.all([delay(200), ...watchers.flatMap((user) => strokes.map((stroke) => school.push(user, stroke)))]);
  }
}

/**
 * Evaluated in the page as text. ??= keeps the first moment at which 1202 is there, and Date.now()
 * is used because the time is compared with one taken in the test's process.
 */
const noteTurn = `new MutationObserver(() => {
  if (document.body.textContent.includes('1202')) globalThis.turned ??= Date.now();
}).observe(document.body, { childList: true, subtree: true, characterData: true })`;

async function onBoard(device: Device, school: School) {
  const { page } = device;
  await openBoard(device);
  await chooseOnBoard(device, '07陈晨');
  for (const arrow of ['下一页', '上一页']) await device.button(arrow).click();
  // Set only after both turns, so that a page shown in passing is not taken for the turn that is
  // measured.
  await page.evaluate(noteTurn);
  const others = Array.from({ length: 42 }, (_, place): [number, number] => [place + 1, 1201]);
  const frame = await frameDuring(page, () => writing(school, ['王芳'], others));
  // Writer 7 is left out here, so his single stroke on 1202 comes without others of his on 1201
  // around it.
  const rest = writing(
    school,
    ['王芳'],
    others.filter(([writer]) => writer !== 7),
  );
  await delay(1000);
  const sent = Date.now();
  await Promise.all([school.push('王芳', strokeOf(7, 1202)), rest]);
  return [
    quickerThan(
      200,
      '42 students write: from the chosen one’s stroke to its page',
      (await page.evaluate<number>('turned')) - sent,
    ),
    quickerThan(50, '42 students write: 95 of 100 frames of the board', frame),
  ];
}

async function doodling(device: Device) {
  await chooseOnBoard(device, '13李四');
  await device.button('展开工具').click();
  await device.button('画笔').click();
  for (let place = 0; place < 200; place++) await device.drag([60, 120 + place * 2], [300, 140 + place * 2], 2);
  const frame = await frameDuring(device.page, () => device.drag([60, 200], [320, 480], 300));
  return quickerThan(50, 'Doodling over 100,000 points and 200 doodles: 95 of 100 frames', frame);
}

async function faceToFace(device: Device, school: School) {
  // A context of its own keeps the family's sign-in apart from the teacher's.
  const context = await device.page.context().browser()!.newContext({ viewport: device.page.viewportSize() });
  const parent = new Device(await context.newPage(), school);
  await Promise.all([device.page.reload(), parent.openAsParent()]);
  await openFaceToFace(device);
  await tick(device, '实时笔迹', '切换底图');
  await device.text(/^02 /).click();
  await tick(device, '确定', '次屏幕', '添加学生', '12 张三', '13 李四', '确定');
  await tick(parent, '智能面批', '进行中');
  await canvasesOf(parent).nth(2).waitFor();
  // Not awaited here: both frame measurements wait for this one promise and so cover the same
  // strokes.
  const written = writing(
    school,
    ['王芳', '陈建华'],
    [
      [2, 1121],
      [12, 1123],
      [13, 1122],
    ],
  );
  const [own, family] = await Promise.all([device, parent].map(({ page }) => frameDuring(page, () => written)));
  return [
    quickerThan(50, 'Face to face with three writers: 95 of 100 frames of the teacher', own!),
    quickerThan(50, 'Face to face with three writers: 95 of 100 frames of a family', family!),
  ];
}

export const benchClassroom = onDevice(async (device, school) => {
  const fang = await school.asTeacher();
  // 1000 runs of 100 points make the 100,000 over which doodling draws; they are stored before the
  // app opens.
  const studentStrokes = Array.from({ length: 1000 }, (_, place) => runOf(99, 1202, place, 100));
  await fang.get('/qbms/strokeRest/addTeacherStrokes', { userOrStudentId: pupil(13), studentStrokes });
  await device.openAsTeacher();
  return [...(await onBoard(device, school)), await doodling(device), ...(await faceToFace(device, school))];
});
