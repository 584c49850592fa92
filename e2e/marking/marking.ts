import type { BoxesByPage } from '@/domain/marking/boxes';
import type { QuestionBox } from '@/domain/marking/mark';
import type { UserMarkCanvasData, UserMarkDomain } from '@/domain/marking/userMark';
import { workId } from '../../school/seed/works/workId';
import { expect, type Device, type School } from '../fixtures';
import { homework, pupil } from '../shared/seeded';
import { chooseFromMenu } from '../works/homework';

export const savePath = '/qbms/userMarkRest/addAndUpdateUserMarkV2s';
export const pageWidth = 2480;

/** 王芳 opens the marking of her homework for 35班. */
export async function openMarking(device: Device, way: '按页' | '按题') {
  await device.tap('作业管理');
  await device.button('35班').click();
  await device.button('作业').click();
  await chooseFromMenu(device, homework, '批改点评');
  await device.tap(way);
  await expect(title(device)).toHaveText('35班 01王雨涵');
}

export const title = (device: Device) => device.text(/^35班 \d\d/);
export const sheet = ({ page }: Device) => page.getByTestId('marked-page');
export const regions = ({ page }: Device) => page.getByTestId('marked-region');
export const verdicts = ({ page }: Device, name: string | RegExp = /^(对|错|半对)号$/) =>
  page.getByRole('img', { name, exact: true }).filter({ visible: true });

/** A student's boxes in the homework, in their order: those of questions 1 to 9, then the two of question 10. */
export async function boxesOf(school: School, student = pupil(1)): Promise<QuestionBox[]> {
  const body = { qbId: workId(homework), isQbOrQbr: 2, studentId: student };
  return Object.values(await school.ask<BoxesByPage>('/qbms/bbbRest/queryOneStudentQbMarks', body)).flat();
}

/** A point of a box on the page on show, by shares of its width and height. */
export async function pointIn(device: Device, box: QuestionBox, across = 0.5, down = 0.5) {
  const { x, y, width } = (await sheet(device).boundingBox())!;
  const scale = width / pageWidth;
  const left = box.topx + (box.bottomx - box.topx) * across;
  const top = box.topy + (box.bottomy - box.topy) * down;
  return [x + left * scale, y + top * scale] as const;
}

export const tapIn = async (device: Device, box: QuestionBox, across?: number, down?: number) =>
  device.page.touchscreen.tap(...(await pointIn(device, box, across, down)));

/** A page takes marks once its boxes have come. */
export const boxesShown = (device: Device) => sheet(device).getByTestId('question-box').first().waitFor();

/** Waits until there have been so many saves, and gives the last. */
export async function save(school: School, count = 1) {
  await expect.poll(async () => (await school.asked(savePath)).length).toBe(count);
  return (await school.body(savePath)) as unknown as UserMarkDomain[];
}

export const kinds = (marks: UserMarkCanvasData[]) => marks.map(({ className }) => className);

/** The question is on show once its boxes are. */
export async function shows(device: Device, school: School, ...boxes: QuestionBox[]) {
  const askedFor = async () => (await school.asked('queryOneQbtMaskPages')).at(-1)?.body.qbtId;
  await expect.poll(askedFor).toBe(boxes.at(-1)!.yqId);
  await expect(regions(device)).toHaveCount(boxes.length);
  for (const [place, { topx, topy, bottomx, bottomy }] of boxes.entries()) {
    const height = async () => (await regions(device).nth(place).boundingBox())?.height;
    await expect.poll(height).toBeCloseTo((390 * (bottomy - topy)) / (bottomx - topx), 0);
  }
}

/** On question 5; gives the boxes by their numbers. */
export async function openByQuestion(device: Device, school: School) {
  const boxes = await boxesOf(school);
  await device.openAsTeacher();
  await openMarking(device, '按题');
  await shows(device, school, boxes[4]!);
  return (number: number) => boxes[number - 1]!;
}
