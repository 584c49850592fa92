import { setTimeout as pause } from 'node:timers/promises';
import type * as Library from '@testing-library/react-native';
import type { ComponentType } from 'react';
import type { TestInstance } from 'test-renderer';
import type { GivenBuild } from '@/config/build';
import {
  STORAGE_USER_LOGIN_INFO_KEY,
  STORAGE_USER_LOGIN_ORGAN_INFO_KEY,
  STORAGE_USER_LOGIN_STUDENT_INFO_KEY,
  STORAGE_USER_LOGIN_TOKEN_KEY,
} from '@/config/storageKeys';
import type { WantedLogin } from '../../school/server/control/readyLogin';
import { endLife } from '../system/life';
import { phone } from '../system/phone';
import { closeDatabases, loadSqlite } from '../system/sqlite';
import { school } from './school';

type Client = 'teacher' | 'student';
type Words = string | RegExp;

/** Expo's own, which each start of the app brings, needs a native half. The journeys call their school by Node's. */
const nodeFetch = globalThis.fetch;

/** Loaded with each start of the app, which it must draw with the same React. */
let library: typeof Library;
let isRunning = false;

const buildOf = (client: Client): GivenBuild => {
  const appType = client === 'teacher' ? 'xqteacher' : 'xq';
  return { package: { appType, nativeType: appType }, localSchool: new URL(school.address).host };
};

/** Time passes for the app, which draws when it likes. */
const wait = (time: number) => pause(time);

const told = new WeakSet<object>();
const firstTime = (element: TestInstance) => {
  const view = (element as { unstable_fiber?: { stateNode?: object } }).unstable_fiber?.stateNode ?? element;
  if (told.has(view)) return false;
  told.add(view);
  return true;
};
const numberOr = (value: unknown, other: number) => (typeof value === 'number' ? value : other);

/** Nothing is laid out or loaded here: each view is told once what a phone would tell it. */
async function layOut() {
  for (let round = 0; round < 6; round++) {
    const views = library.screen.container.queryAll(({ props }) => Boolean(props.onLayout)).filter(firstTime);
    const pictures = library.screen.container
      .queryAll(({ type, props }) => /^Image$|ExpoImage$/.test(type) && Boolean(props.onLoad))
      .filter(firstTime);
    if (views.length + pictures.length === 0) return;
    await library.act(async () => {
      for (const { props } of pictures)
        props.onLoad({ nativeEvent: { source: { width: 320, height: 240, uri: props.source?.uri } } });
      for (const view of views) {
        const style = Object.assign({}, ...[view.props.style].flat(9).filter(Boolean)) as Record<string, unknown>;
        const layout = { x: 0, y: 0, width: numberOr(style.width, 390), height: numberOr(style.height, 552) };
        view.props.onLayout({ nativeEvent: { layout }, target: view, currentTarget: view, persist: () => undefined });
      }
    });
  }
}

type Drawn = ReturnType<typeof Library.screen.toJSON>;
type Node = NonNullable<Drawn>;

function textsIn(node: Node | string | (Node | string)[] | null): string[] {
  if (!node) return [];
  if (typeof node === 'string') return [node];
  if (Array.isArray(node)) return node.flatMap(textsIn);
  const { props, children } = node as {
    props: Record<string, unknown> & { style?: { display?: string } };
    children: (Node | string)[];
  };
  if (props.accessibilityElementsHidden || props.importantForAccessibility === 'no-hide-descendants') return [];
  if (props['aria-hidden'] || props.style?.display === 'none') return [];
  return [...(props.accessibilityLabel ? [`[${props.accessibilityLabel}]`] : []), ...textsIn(children)];
}

const named = (what: Words) => [...library.screen.queryAllByText(what), ...library.screen.queryAllByLabelText(what)];

let pressedAt = 0;

/** The phone in a person's hand. */
export const device = {
  /** All that can be seen, with the names of controls in brackets. */
  seen: () => textsIn(library.screen.toJSON() as Node).join('|'),
  wait,
  /** Its patience is counted in looks: a first run translates each screen that it opens, and may see nothing for a minute. */
  async until<T>(find: () => T | Promise<T>, what: string, looks = 400): Promise<NonNullable<T>> {
    for (let look = 0; look < looks; look++, await wait(50)) {
      await layOut();
      const found = await find();
      if (found) return found;
    }
    throw new Error(`Never came: ${what}\nOn the screen: ${device.seen().slice(0, 3000)}`);
  },
  async sees(...texts: Words[]) {
    for (const text of texts)
      await device.until(
        () => (typeof text === 'string' ? device.seen().includes(text) : text.test(device.seen())),
        String(text),
      );
  },
  async press(find: () => TestInstance | undefined, what: string) {
    await device.until(find, what);
    // A button ignores a second press that comes at once.
    await wait(Math.max(0, pressedAt + 650 - Date.now()));
    await library.fireEvent.press(await device.until(find, what));
    pressedAt = Date.now();
    await layOut();
  },
  /** By their texts or names, one after the other; of several that of the sheet on top. */
  async tap(...names: Words[]) {
    for (const name of names) await device.press(() => named(name).at(-1), `to tap: ${name}`);
  },
  /** A control of the card that bears the text. */
  tapOn: (card: Words, name: Words) =>
    device.press(() => {
      const all = named(name);
      for (let holder: TestInstance | null | undefined = library.screen.queryAllByText(card)[0]; holder;) {
        const inside = holder;
        const found = all.find((each) => inside.queryAll((one) => one === each).length > 0);
        if (found) return found;
        holder = holder.parent;
      }
      return undefined;
    }, `${name} on ${card}`),
  /** Types into a field, by its placeholder or name, and leaves it. */
  async fill(field: Words, text: string) {
    const find = () =>
      [...library.screen.queryAllByLabelText(field), ...library.screen.queryAllByPlaceholderText(field)].at(-1);
    await library.fireEvent.changeText(await device.until(find, `field ${field}`), text);
    await library.fireEvent(await device.until(find, `field ${field}`), 'blur');
  },
  /** From the home page. */
  async signOut() {
    await device.tap('我的', /^设置$/, '退出登录', '确定');
    await device.sees('立即登录');
  },
  /** Android's key. */
  async pressBack() {
    const { DeviceEventEmitter } = jest.requireActual<typeof import('react-native')>('react-native');
    await library.act(async () => void DeviceEventEmitter.emit('hardwareBackPress'));
  },
  /** A finger touches a place of something that takes touches itself, as a page does on which one draws. */
  async touch(testId: string, x: number, y: number) {
    const find = () =>
      library.screen
        .queryAllByTestId(testId)
        .at(-1)
        ?.queryAll(({ props }) => Boolean(props.onResponderGrant))[0];
    const { props } = await device.until(find, `to touch: ${testId}`);
    const at = { nativeEvent: { locationX: x, locationY: y, pageX: x, pageY: y }, persist: () => undefined };
    for (const handler of ['onResponderGrant', 'onResponderRelease'])
      await library.act(async () => (props[handler] as (event: object) => void)(at));
  },
  /** Everything that is drawn, also what has no text. */
  all: (matches: (element: TestInstance) => boolean) => library.screen.container.queryAll(matches),
  act: (run: () => Promise<void>) => library.act(run),

  /** The app's next start; what the phone has stored stays. */
  async start(client: Client = 'teacher', stored: Record<string, string> = {}) {
    await device.end();
    jest.resetModules();
    globalThis.appBuild = buildOf(client);
    await loadSqlite();
    library = jest.requireActual<typeof Library>('@testing-library/react-native/pure');
    const { default: native } = jest.requireActual<{ default: Record<string, jest.Mock> }>(
      '@react-native/jest-preset/jest/MockNativeMethods',
    );
    native.measureInWindow!.mockImplementation((tell: (...place: number[]) => void) => tell(10, 100, 200, 40));
    native.measure!.mockImplementation((tell: (...place: number[]) => void) => tell(0, 0, 200, 40, 10, 100));
    if (Object.keys(stored).length > 0) {
      const { openStorage, storage } =
        jest.requireActual<typeof import('@/platform/storage/storage')>('@/platform/storage/storage');
      await openStorage();
      for (const [key, value] of Object.entries(stored)) storage.set(key, value);
    }
    jest.requireActual('../../index');
    Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
    globalThis.fetch = nodeFetch;
    const { rootOf } = jest.requireActual<typeof import('@/platform/roots')>('@/platform/roots');
    const { createElement } = jest.requireActual<typeof import('react')>('react');
    await library.render(createElement(rootOf('main') as ComponentType));
    isRunning = true;
  },
  /** The phone shows something else, and the system ends the app behind it. */
  async endWhileAway(client: Client) {
    const { AppState } = jest.requireActual<typeof import('react-native')>('react-native');
    const listeners = jest.mocked(AppState.addEventListener).mock.calls;
    await library.act(async () => listeners.forEach(([, tell]) => (tell as (state: string) => void)('background')));
    await device.start(client);
  },
  /** The system ends the app. */
  async end() {
    if (!isRunning) return;
    isRunning = false;
    endLife();
    await library.cleanup();
    // What the screens asked for as they were taken away.
    endLife();
    closeDatabases();
  },

  /** Starts the teachers' client for somebody who signed in earlier: by name or number. */
  openAsTeacher: (user = '王芳', organ?: string) => openSignedIn('teacher', { realm: 'teacher', user, organ }),
  /** The same for the families' client. */
  openAsParent: (user = '陈建华', child?: string) => openSignedIn('student', { realm: 'parent', user, child }),
};

async function openSignedIn(client: Client, wanted: WantedLogin) {
  const { token, user, organ, student } = await school.login(wanted);
  await device.start(client, {
    verty_privacy_show_key_7: '1',
    first_verty_check_location_permission_key_10: '1',
    [STORAGE_USER_LOGIN_TOKEN_KEY]: token,
    [STORAGE_USER_LOGIN_INFO_KEY]: JSON.stringify(user),
    [STORAGE_USER_LOGIN_ORGAN_INFO_KEY + user.id]: JSON.stringify(organ),
    ...(student && { [STORAGE_USER_LOGIN_STUDENT_INFO_KEY + user.id]: JSON.stringify(student) }),
  });
}

afterAll(() => device.end());

export { phone };
