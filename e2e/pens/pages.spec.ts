/*
 * Follows an open page of the parent's app while a simulated pen writes. Most tests connect the
 * pen, order a stroke on a page and watch which page is shown and what colour its canvas holds.
 * They cover following the pen, clearing here and on another device, marked homework and wide
 * pages. The order matters in the long first test, where later steps rely on pages and ink left by
 * earlier ones.
 */
import type { PaperPoint } from '../../school/drawings/paperPoint';
import { expect, test, type Device, type School } from '../fixtures';
import { homework, penOf, pupil } from '../shared/seeded';

const mac = penOf.陈晨;
const child = { userOrStudentId: pupil(7), name: '陈晨' };
const notebookPage = 1101;
/** The second and third page of a homework. */
const secondPage = 1202;
const thirdPage = 1203;
const markedPage = 1207;

/**
 * A level line of 50 points from x 30 to 128. Another `y` keeps a second line off the first.
 */
const write = (school: School, pi: number, y = 60) =>
  school.control('pen', {
    mac,
    do: 'write',
    writing: { pi, pt: 5, points: Array.from({ length: 50 }, (_, x): PaperPoint => [30 + x * 2, y]) },
  });

/** What the strokes on the page are drawn with. */
const ink = ({ page }: Device) =>
  page.evaluate(() => {
    const canvas = document.querySelector('canvas');
    const { data } = canvas?.getContext('2d')?.getImageData(0, 0, canvas.width, canvas.height) ?? { data: [] };
    // With -1 the first comparison falls back to 0, so fully transparent pixels are never chosen
    // and an empty or missing canvas gives 'none'.
    let strongest = -1;
    for (let alpha = 3; alpha < data.length; alpha += 4) if (data[alpha]! > (data[strongest] ?? 0)) strongest = alpha;
    if (strongest < 0) return 'none';
    // Three bytes before the opacity lies the red value of the same pixel. The most opaque pixel
    // is used because faint edges show the colour less exactly.
    return data[strongest - 3]! > 128 ? 'red' : 'black';
  });

const penIsConnected = ({ text }: Device) => expect(text('已连接')).toBeVisible();

/**
 * The total is fixed at three, so this works only within a work of three pages.
 */
async function jumpTo({ text, button }: Device, page: number) {
  await button('输入页码').click();
  await expect(text('请输入页码')).toBeVisible();
  await button(String(page)).click();
  await expect(text(`${page}/3`)).toBeVisible();
}

async function openWithPen(device: Device) {
  await device.openAsParent();
  await penIsConnected(device);
}

test('a page follows the pen that writes on it, into its work, and is cleared', async ({ device, school }) => {
  const { text, button } = device;
  await openWithPen(device);
  await write(school, notebookPage);
  await expect(text(String(notebookPage))).toBeVisible();
  await expect.poll(() => ink(device)).toBe('black');

  await write(school, secondPage);
  await expect(text(homework)).toBeVisible();
  await expect(text('2/3')).toBeVisible();
  // Turns back to the first page by hand, so that the next stroke on the second has to bring the
  // app forward again.
  await device.swipe(device.page.locator('canvas'), 120);
  await expect(text('1/3')).toBeVisible();
  await write(school, secondPage);
  await expect(text('2/3')).toBeVisible();

  await jumpTo(device, 3);
  // Nothing was written on the third page yet, so ink carried over from the second would show
  // here.
  await expect.poll(() => ink(device)).toBe('none');

  await button('笔迹颜色').click();
  await button('红色').click();
  await write(school, thirdPage);
  await expect.poll(() => ink(device)).toBe('red');
  await button('清除笔迹').click();
  await expect(text('是否需要保存历史记录?')).toBeVisible();
  await device.tap('需要');
  await expect(text('您确定清除本页所有笔迹以及错题吗？')).toBeVisible();
  const confirmedAt = Date.now();
  await button('确定').click();
  await expect(text('清除成功')).toBeVisible();
  const [request] = await school
    .control<{ path: string; time: number; body: object }[]>('requests')
    .then((all) => all.filter(({ path }) => path.endsWith('/cleanStrokeFileV3')));
  // Confirming does not clear at once: the request leaves at least two seconds later. The time is
  // taken before the click, so the measured gap includes the click itself.
  expect(request!.time - confirmedAt).toBeGreaterThanOrEqual(2000);
  // `isHistory` is true because the history was to be kept, and the page is named by both its id
  // and its number in the work.
  expect(request!.body).toEqual({
    paperType: 'Paper_A4P',
    userOrStudentDomains: [child],
    maskPageDomains: [{ pageId: thirdPage, pageNumber: 3, paperType: 'Paper_A4P', userType: 4 }],
    userType: 4,
    isCleanSfs: 0,
    isHistory: true,
  });
  await expect.poll(() => ink(device)).toBe('none');

  await device.page.reload();
  await penIsConnected(device);
  await write(school, secondPage);
  await expect(text('2/3')).toBeVisible();
  // The ink that was chosen last outlasts the restart.
  await expect.poll(() => ink(device)).toBe('red');
  await jumpTo(device, 3);
  // What the school still has would come with the page's download.
  await expect.poll(async () => (await school.asked('/queryComplexStrokeV3s')).at(-1)?.body.pageId).toBe(thirdPage);
  // An empty canvas before the download would prove nothing. So the test first sees the page being
  // asked for, then gives a reply time to be drawn.
  await device.page.waitForTimeout(500);
  expect(await ink(device)).toBe('none');
});

test('what is cleared on another device leaves the open page', async ({ device, school }) => {
  await openWithPen(device);
  // Until the upload is answered the difference below is minus infinity, so the wait cannot end
  // early.
  let uploadedAt = Infinity;
  device.page.on('response', (response) => {
    if (response.url().endsWith('/addStudentStrokes')) uploadedAt = Date.now();
  });
  await write(school, thirdPage);
  await expect.poll(() => ink(device)).toBe('black');
  // What the school still lacks stays on the page.
  await expect.poll(() => Date.now() - uploadedAt).toBeGreaterThan(1500);
  // A second login of the parent clears the page directly at the school, so the open app has to
  // learn of it from there.
  const other = await school.asParent();
  await other.get('/qbms/strokeFileRest/cleanStrokeFileV3', {
    userOrStudentDomains: [child],
    maskPageDomains: [{ pageId: thirdPage, paperType: 'Paper_A4P' }],
    isHistory: false,
  });
  await expect.poll(() => ink(device)).toBe('none');
});

test('a marked homework shows the answers, and over them what the teacher drew', async ({ device, school }) => {
  await openWithPen(device);
  // Near the top of the sheet. Writing on this page opens the marked work at its second page.
  await write(school, markedPage, 20);
  await expect(device.text('2/2')).toBeVisible();
  await expect(device.text('还有两个都是白球的情况')).toBeVisible();
  await expect(device.text('+15')).toBeVisible();
  const points = () =>
    device.page.evaluate(([id, page]) => phone.countPoints(id, page, 5), [child.userOrStudentId, markedPage] as const);
  // The pen's own line has only 50 points, so a count above 5000 must include the stored answers.
  await expect.poll(points, 'the answers come from the school').toBeGreaterThan(5000);
});

test('the screen turns once for a wide page, and back when it is closed; a teaching aid leaves its subject', async ({
  device,
  school,
}) => {
  const { button, page } = device;
  const wide = {
    pageId: notebookPage,
    paperType: 'Paper_A4L',
    paperTypeInt: 5,
    width: 3508,
    height: 2480,
    isJump: 1,
    isQbOrQbr: 1,
    subjectId: '5',
  };
  // Has to be set before the pen writes, since the page's shape is asked for when it opens.
  await school.next({ path: '/qbms/bbbRest/queryOneMaskPage', reply: { status: 0, data: wide } });
  const turns = () => page.evaluate(() => phone.handedOver('lockOrientation').flat());
  await openWithPen(device);
  await write(school, notebookPage);
  await expect.poll(turns).toEqual(['landscape']);
  await button('竖屏').click();
  // The page is open already and was turned upright by hand. Another stroke on it must not turn
  // the screen again.
  await write(school, notebookPage, 90);
  await expect(button('横屏')).toBeVisible();
  await button('关闭').click();
  await expect(device.text('最近作业')).toBeVisible();
  // The first turn comes from opening the page, the second from the button, the third from
  // closing. The whole list is compared, so a surplus turn would fail.
  expect(await turns()).toEqual(['landscape', 'portrait', 'portrait']);
  // The space at the end belongs to the key. The value is the `subjectId` of the reply above.
  expect(await page.evaluate(() => phone.storage.get('save_stu_work_subject '))).toBe('5');
});
