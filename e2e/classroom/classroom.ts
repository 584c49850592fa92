import type { Locator } from '@playwright/test';
import type { ScreenDomain } from '@/domain/lessons/screen';
import { decodeForm } from '@/domain/text/formCodec';
import { studentId } from '../../school/seed/classes';
import { organIds } from '../../school/seed/organs';
import type { Device, School } from '../fixtures';

export const pupil = (number: number) => studentId(organIds.first, 35, number);
export const pens = { 王芳: 'AA:BB:CC:00:12:01', 陈晨: 'AA:BB:CC:00:12:07', 李四: 'AA:BB:CC:00:11:22' };

/** The frames that changed a live record so far; every value in them is a text. */
export async function screenFrames(school: School) {
  const frames = (await school.asked('/wsMessage/')).map(({ body }) => decodeForm(body as unknown as string));
  return frames.filter((frame) => frame.screenDomain) as unknown as { method: string; screenDomain: ScreenDomain }[];
}

/** Of each writer on the page on show, whether anything is drawn. */
export const inked = (canvases: Locator) =>
  canvases.evaluateAll((all: HTMLCanvasElement[]) =>
    all.map((canvas) => canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height).data.some(Boolean)),
  );
export const canvasesOf = ({ page }: Device) => page.locator('canvas').filter({ visible: true });

export async function openFunction(device: Device, title: string) {
  await device.tap('查看全部');
  await device.tap(title);
}

export async function openBoard(device: Device) {
  await device.tap('作业管理');
  await device.tap('作业');
  await device.page.getByRole('group', { name: '二次函数的图象与性质' }).getByText('师生笔迹').click();
  await device.text('老师').waitFor();
}

export async function chooseOnBoard(device: Device, member: string) {
  await device.rest();
  await device.button('选择学生').click();
  await device.tap('35班');
  await device.tap(member);
}

export async function drag({ page }: Device, [x, y]: [number, number], [toX, toY]: [number, number], steps = 5) {
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(toX, toY, { steps });
  await page.mouse.up();
}

export async function openMarking(device: Device) {
  await openFunction(device, '在线面批');
  await device.button(/^35班.*共42人/).click();
  await device.text('成员(1/42)').waitFor();
}

export async function tick(device: Device, ...members: string[]) {
  for (const member of members) await device.tap(member);
}
