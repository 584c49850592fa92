/*
 * Measures a manager's screens: sorting and scrolling a board of 300 teachers, then opening a
 * spot-checked record of 60 pages against a short one. The board comes from one made-up reply. The
 * long record is modelled on the first page that the school itself returns, so one plain opening
 * has to precede the comparison. `board` goes back when it is done, because `opening` starts from
 * the entry 听课.
 */
import type { OcMaskPage } from '../../src/domain/research/openCourse';
import type { Device, School } from '../fixtures';
import { openManagement, spotCheck } from '../research/managing';
import { ratio } from './notebooks';
import { frameWhileScrolling, frameWhileScrollingSideways } from './tools/frames';
import { onDevice } from './tools/onDevice';
import { quickerThan, upTo } from './tools/result';

const pagesPath = '/qbms/maskPageRest/queryOneUserOcMaskPageV3';
const strokesPath = 'queryComplexStrokeV3s';

async function board(device: Device, school: School) {
  const { page } = device;
  const kind = { name: '研修', totalCount: 1 };
  const userOcTypeMap = { 1: kind, 2: kind, 3: kind, 4: kind, 7: kind };
  // Counts fall from 300 for 教师0 to 1 for 教师299, so turning the order round brings the last
  // teacher to the top.
  const users = Array.from({ length: 300 }, (_, place) => ({
    tempName: `教师${place}`,
    openCount: 300 - place,
    userOcTypeMap,
  }));
  await school.next({ path: '/qbms/openCourseRest/openCourseReport', reply: { status: 0, data: { users } } });
  await device.tap('数据看板');
  await device.text('教师0').waitFor();
  // Runs inside the page, so that no round trip between test and browser is counted. It relies on
  // 教师299 not being in the document before the click: otherwise the loop ends after its first
  // frame.
  const sorting = await device
    .button('公开课')
    .last()
    .evaluate(async (header: HTMLElement) => {
      const start = performance.now();
      header.click();
      do await new Promise(requestAnimationFrame);
      while (!document.body.textContent.includes('教师299'));
      return performance.now() - start;
    });
  const down = await frameWhileScrolling(page, device.text('教师0'));
  const sideways = await frameWhileScrollingSideways(page, 400);
  await device.back();
  return [
    quickerThan(100, 'Sorting a board of 300 teachers', sorting),
    quickerThan(50, 'Scrolling down that board: 95 of 100 frames', down),
    quickerThan(50, 'Scrolling along it: 95 of 100 frames', sideways),
  ];
}

async function opening(device: Device, school: School) {
  const { page } = device;
  // Times the way from the spot check to the response with the strokes, not to their drawing.
  // Going back and coming to rest happen after the clock is read.
  async function open() {
    const strokes = page.waitForResponse(new RegExp(strokesPath));
    const start = Date.now();
    await spotCheck(device, '勾股定理/逆定理');
    await strokes;
    const took = Date.now() - start;
    await device.back();
    await device.rest();
    return took;
  }
  await device.tap('听课');
  await device.tap('孙国平');
  // Set up before the first opening, whose time is dropped: it warms the app up and supplies the
  // model page.
  const replied = page.waitForResponse(new RegExp(pagesPath));
  await open();
  const [first] = ((await (await replied).json()) as { data: OcMaskPage[] }).data;
  // Page ids count up from the real one, so place 0 keeps the id of the page that the short record
  // opens with.
  const data = Array.from({ length: 60 }, (_, place) => ({
    id: String(place),
    maskPageDomain: { ...first!.maskPageDomain, pageId: first!.maskPageDomain!.pageId + place },
  }));
  const short = [];
  const long = [];
  // Short and long take turns, so that a machine growing slower weighs on both alike.
  for (let round = 0; round < 5; round++) {
    short.push(await open());
    await school.next({ path: pagesPath, reply: { status: 0, data } });
    long.push(await open());
  }
  // Distinct pages over all eleven openings. One is left only if the long record asks for no page
  // but its first.
  const downloaded = new Set((await school.asked(strokesPath)).map(({ body }) => (body as { pageId: number }).pageId))
    .size;
  return [
    ratio(1.2, 'Opening a record of 60 pages, against one of 2', upTo(0.5, long), upTo(0.5, short)),
    { what: 'Pages whose strokes were downloaded', measured: String(downloaded), limit: '1', isKept: downloaded === 1 },
  ];
}

export const benchManagement = onDevice(async (device, school) => {
  await openManagement(device, '王芳');
  return [...(await board(device, school)), ...(await opening(device, school))];
});
