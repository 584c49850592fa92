import type { WebSocketRoute } from '@playwright/test';
import { placesOf, type ScreenDomain } from '@/domain/lessons/screen';
import { decodeForm } from '@/domain/text/formCodec';
import type { Device, School } from '../fixtures';
import { homework } from '../shared/seeded';

/** The frames that changed a live record so far; every value in them is a text. */
export async function screenFrames(school: School) {
  const frames = (await school.asked('/wsMessage/')).map(({ body }) => decodeForm(body as unknown as string));
  return frames.filter((frame) => frame.screenDomain) as unknown as { method: string; screenDomain: ScreenDomain }[];
}

/**
 * The device's way to the school's messages: once cut, it stays closed until it is restored. `lag`: milliseconds from a
 * message to its echo.
 */
export async function socketOf({ page }: Device, lag = 0) {
  let isCut = false;
  let latest: { socket: WebSocketRoute; server: WebSocketRoute } | undefined;
  await page.routeWebSocket(/wsMessage/, (socket) => {
    if (isCut) return socket.close();
    const server = socket.connectToServer();
    latest = { socket, server };
    if (lag === 0) return undefined;
    socket.onMessage((message) => void setTimeout(() => server.send(message), lag / 2));
    return server.onMessage((message) => void setTimeout(() => socket.send(message), lag / 2));
  });
  return {
    async cut() {
      isCut = true;
      await latest?.socket.close();
    },
    restore: () => void (isCut = false),
    /** What the device sends still arrives, but it hears nothing any more. */
    deafen: () => latest?.server.onMessage(() => undefined),
    /** It stays open, and nothing comes through it any more. */
    mute() {
      latest?.server.onMessage(() => undefined);
      latest?.socket.onMessage(() => undefined);
    },
  };
}

/** The names of those whose writing the shared screen of the only teacher shows. */
export const castNames = async (school: School) =>
  (await school.control<ScreenDomain[]>('screens'))[0]?.screenStrokeDomains?.map(({ name }) => name);

/** The main member of the only marking. */
export const onShow = async (school: School) =>
  placesOf((await school.control<ScreenDomain[]>('screens'))[0]?.screenStrokeDomains).mainStudent;

export async function openLecture(device: Device, lesson: string) {
  await device.openFunction('同屏讲题');
  await device.tap('我知道了');
  await device.page.getByRole('group', { name: lesson }).getByText(/^打开/).click();
}

export async function openBoard(device: Device) {
  await device.tap('作业管理');
  await device.tap('作业');
  await device.page.getByRole('group', { name: homework }).getByText('师生笔迹').click();
  await device.text('老师').waitFor();
}

export async function chooseOnBoard(device: Device, member: string) {
  await device.rest();
  await device.button('选择学生').click();
  await device.tap('35班');
  await device.tap(member);
}

export async function openFaceToFace(device: Device) {
  await device.openFunction('在线面批');
  await device.button(/^35班.*共42人/).click();
  await device.text('成员(1/42)').waitFor();
}

export async function tick(device: Device, ...members: string[]) {
  for (const member of members) await device.tap(member);
}

/** Puts another member on the main screen, with the panel open. */
export async function choose(device: Device, member: string) {
  await device.rest();
  await device.tap('切换底图');
  await tick(device, member, '确定');
}
