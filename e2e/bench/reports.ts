/*
 * Times the teacher's reports on made-up replies of a chosen size: class tables, a question list
 * with formulas, and the export to PDF. Each measurement first queues the reply it needs, opens
 * the report, and starts a waiting script in the page before the tap that sets things going. The
 * script subtracts `replied` or `tapped`, two globals that `noteMoments` keeps up to date in the
 * page. `benchReports` runs the measurements in turn, each on a school and device of its own.
 */
import type { Device, School } from '../fixtures';
import { chartsOf, chooseNinthGrade, openClassReport, openLearnReport } from '../reports/reports';
import { exam } from '../shared/seeded';
import { frameWhileScrolling } from './tools/frames';
import { onDevice } from './tools/onDevice';
import { quickerThan, upTo } from './tools/result';

/**
 * Counts from 1, not 0, so the number can serve directly as a question or student number.
 */
const many = <Item>(count: number, item: (number: number) => Item) =>
  Array.from({ length: count }, (_, place) => item(place + 1));
const answer = (school: School, name: string, data: object) =>
  school.next({ path: `/qbms/qbRest/${name}`, reply: { status: 0, data } });

/** To the first frame with this text, from the end of a reply or from the last tap. As a text, like `noteFrames`. */
const timeUntil = (text: string, since: string) => `(async () => {
  while (!document.body.textContent.includes('${text}')) await new Promise(requestAnimationFrame);
  await new Promise((next) => requestAnimationFrame(() => setTimeout(next)));
  return performance.now() - ${since};
})()`;
/**
 * `tapped` and `replied` become globals of the page, on the same clock as `performance.now()`.
 * Each new tap overwrites the first; only requests ending in `StudentsReport` set the second. The
 * tap is heard in the capture phase, so a handler further down can't hide it by stopping the
 * event.
 */
const noteMoments = `
  addEventListener('pointerup', ({ timeStamp }) => (tapped = timeStamp), true);
  new PerformanceObserver((list) => {
    for (const { name, responseEnd } of list.getEntries()) if (name.endsWith('StudentsReport')) replied = responseEnd;
  }).observe({ type: 'resource' })`;

async function scrollingSideways({ page }: Device) {
  // Not awaited yet, so that the page collects frame times while the gesture below runs. The 90
  // time stamps give 89 differences between neighbours.
  const frames = page.evaluate<number[]>(`(async () => {
    const times = [];
    while (times.length < 90) times.push(await new Promise(requestAnimationFrame));
    return times.slice(1).map((time, place) => time - times[place]);
  })()`);
  const wheel = await page.context().newCDPSession(page);
  // 1800 pixels at 1200 a second take 1.5 seconds, which is as long as 90 frames last at 60 a
  // second.
  await wheel.send('Input.synthesizeScrollGesture', {
    x: 150,
    y: 400,
    xDistance: -1800,
    speed: 1200,
    gestureSourceType: 'mouse',
  });
  return upTo(0.95, await frames);
}

/**
 * The listeners live in the loaded page, so they are installed after the app has opened; another
 * full page load would lose them.
 */
async function open(device: Device, school: School) {
  await school.givePens();
  await device.openAsTeacher();
  await device.page.evaluate(noteMoments);
}

const table = (students: number, questions: number) =>
  onDevice(async (device, school) => {
    await open(device, school);
    await answer(school, 'queryOneQbStudentsReport', {
      questionBankTopicDomains: many(questions, (n) => ({
        questionNumber: `${n}.`,
        qbTypeId: '107',
        score: 5,
        avgScore: 3,
      })),
      baseReports: many(students, (n) => ({
        name: `学生${n}号`,
        userTotalScore: n,
        questionBankTopicDomains: many(questions, (m) => ({
          studentFlawSweeperDomain: { userScore: (n + m) % 6, isCorrect: m % 2 },
        })),
      })),
    });
    // Starts before the report is opened, so the first frame with the row can't be missed. The
    // text includes the closing `号`, which keeps student 11 from passing for student 1.
    const shown = device.page.evaluate<number>(timeUntil('学生1号', 'replied'));
    await openClassReport(device, exam);
    const size = `${students} students with ${questions} questions`;
    return [
      quickerThan(500, `From the reply to the table of ${size}`, await shown),
      quickerThan(50, 'Scrolling it sideways: 95 of 100 frames', await scrollingSideways(device)),
      quickerThan(
        50,
        'Scrolling it down: 95 of 100 frames',
        await frameWhileScrolling(device.page, device.text(`学生${students}号`)),
      ),
    ];
  });

const questionList = onDevice(async (device, school) => {
  await open(device, school);
  // The rate rises with the number, from 1 to 80, so sorting by it has a definite outcome. Each
  // question has formulas with its own number in them, so no two are alike.
  const detailList = many(80, (n) => ({
    isTitle: 1,
    questionNumber: `${n}.`,
    qbTypeId: '102',
    answerContent: 'A',
    score: 3,
    correctRate: n,
    showQbtContent: `<p>第${n}问：已知 \\(x^2-${n}x+\\frac{1}{${n}}=0\\)，求 \\(\\sqrt{x_1^2+x_2^2}\\)。</p>`,
  }));
  await answer(school, 'queryOneQbQbtsReport', { detailList });
  await openClassReport(device, exam);
  await device.text(/^共42人/).waitFor();
  await device.button('按题查看').click();
  await device.pressOn('1.', /^A /);
  // This relies on question 80 not being in the document before the order changes; otherwise the
  // wait would end at once and measure from an earlier tap.
  const reordered = device.page.evaluate<number>(timeUntil('第80问', 'tapped'));
  await device.tap('按正确率');
  return [
    quickerThan(200, 'A change of order among 80 questions with formulas', await reordered),
    quickerThan(50, 'Scrolling them: 95 of 100 frames', await frameWhileScrolling(device.page, device.group('1.'))),
  ];
});

const pdf = onDevice(async (device, school) => {
  await open(device, school);
  await openLearnReport(device);
  await device.tap('历次报告');
  await device.tap('请选择作业');
  await chooseNinthGrade(device);
  await device.text('数学周测12').waitFor();
  await device.button('全选').click();
  await device.button('确定').click();
  await chartsOf(device).nth(2).waitFor();
  // Waits for the text of the share sheet, measured from the lifting of the pointer on the export
  // button pressed next.
  const shared = device.page.evaluate<number>(timeUntil('分享笔迹', 'tapped'));
  await device.button('导出PDF').click();
  return [quickerThan(3000, 'From "导出PDF" to the share sheet with ten works', await shared)];
});

export async function benchReports() {
  const results = [];
  // One after another, as benchmarks running side by side would slow each other's frames.
  for (const bench of [table(60, 80), table(200, 30), questionList, pdf]) results.push(...(await bench()));
  return results;
}
