// Declares `phone`, the door to the phone that a page plays.
import type {} from '@/platform/device/phone.web';
import { test as base, expect, type BrowserContext, type Locator, type Page } from '@playwright/test';
import {
  STORAGE_USER_LOGIN_INFO_KEY,
  STORAGE_USER_LOGIN_ORGAN_INFO_KEY,
  STORAGE_USER_LOGIN_STUDENT_INFO_KEY,
  STORAGE_USER_LOGIN_TOKEN_KEY,
} from '@/config/storageKeys';
import type { Desk } from '../school/pens/desk';
import { BundleFiles } from '../school/server/bundle/bundleFiles';
import type { readyLogin, WantedLogin } from '../school/server/control/readyLogin';
import { startSchool } from '../school/server/startSchool';
import type { Strokes } from '../school/stores/strokes';
import { Faults } from './faults';

type Client = 'teacher' | 'student' | 'dev';
type Presets = NonNullable<typeof globalThis.phonePresets>;

interface Asked {
  path: string;
  body: Record<string, unknown>;
  headers: Record<string, string>;
}

/** What a device has stored that was used before: no notice, no explanation of permissions. */
const usedDevice: Presets['storage'] = {
  verty_privacy_show_key_7: '1',
  first_verty_check_location_permission_key_10: '1',
};

/** The stand-in school of one worker, held by its control door. */
export class School {
  constructor(readonly address: string) {}

  async control<T>(call: string, body?: object): Promise<T> {
    const reply = await fetch(`${this.address}/control/${call}`, {
      method: body ? 'POST' : 'GET',
      body: body && JSON.stringify(body),
    });
    if (!reply.ok) throw new Error(`/control/${call}: ${reply.status}`);
    return (await reply.json()) as T;
  }
  reset = () => this.control('reset', {});
  /** What the coming calls of a path get. */
  next = (order: { path: string; [field: string]: unknown }) => this.control('next', order);
  /** The next call of a path is refused with "服务繁忙". */
  refuse = (path: string) => this.next({ path, reply: { status: 1, errMsg: '服务繁忙' } });
  push = (user: string, message: { method: string; [field: string]: unknown }) =>
    this.control('push', { user, message });

  /** A session with school and child chosen; it leaves no trace among the requests. */
  login = (wanted: WantedLogin) => this.control<ReturnType<typeof readyLogin>>('login', wanted);

  pens = () => this.control<ReturnType<Desk['report']>>('pen');
  /** The pages on which somebody has written. */
  strokes = () => this.control<ReturnType<Strokes['report']>>('strokes');

  /** Whoever signs in has a pen, and isn't asked to add one. */
  givePens = () =>
    this.next({ path: '/qbms/smartPenUsingRest/havenSmartPenUsing', times: 99, reply: { status: 0, data: true } });

  /** The calls whose path ends so, since the test began; all of them without an ending. */
  async asked(ending = ''): Promise<Asked[]> {
    const all = await this.control<Asked[]>('requests');
    return all.filter(({ path }) => path.endsWith(ending));
  }
  /** Waits for the first such call and gives its body. */
  async body(ending: string): Promise<Asked['body']> {
    await expect.poll(async () => (await this.asked(ending)).length, `a call of ${ending}`).toBeGreaterThan(0);
    return (await this.asked(ending)).at(-1)!.body;
  }
}

/** A device with one of the clients open. */
export class Device {
  constructor(
    readonly page: Page,
    private readonly school: School,
  ) {}

  async open(client: Client | '', presets: Presets = {}) {
    const all = { ...presets, storage: { ...usedDevice, ...presets.storage } };
    await this.page.addInitScript((given) => (globalThis.phonePresets = given), all);
    await this.page.goto(`${this.school.address}/${client && `${client}/`}`);
  }

  /** Opens the teachers' client on the home page of somebody who signed in earlier: by name or number. */
  openAsTeacher = (user = '王芳', { organ, ...presets }: Presets & Pick<WantedLogin, 'organ'> = {}) =>
    this.openSignedIn('teacher', { realm: 'teacher', user, organ }, presets);
  /** The same for the families' client. */
  openAsParent = (user = '陈建华', { child, ...presets }: Presets & Pick<WantedLogin, 'child'> = {}) =>
    this.openSignedIn('student', { realm: 'parent', user, child }, presets);

  /** The same for 王芳 in the development build, whose own toasts cover that of a login. */
  openAsDeveloper = () => this.openSignedIn('dev', { realm: 'teacher', user: '王芳' }, {});

  private async openSignedIn(client: Client, wanted: WantedLogin, presets: Presets) {
    const { token, user, organ, student } = await this.school.login(wanted);
    const storage = {
      [STORAGE_USER_LOGIN_TOKEN_KEY]: token,
      [STORAGE_USER_LOGIN_INFO_KEY]: JSON.stringify(user),
      [STORAGE_USER_LOGIN_ORGAN_INFO_KEY + user.id]: JSON.stringify(organ),
      ...(student && { [STORAGE_USER_LOGIN_STUDENT_INFO_KEY + user.id]: JSON.stringify(student) }),
    };
    // The start's last word with the school about who is signed in.
    const confirmed = this.page.waitForResponse(/\/checkWsToken$/);
    await Promise.all([confirmed, this.open(client, { ...presets, storage: { ...storage, ...presets.storage } })]);
  }

  /** By the text that a person sees; the screen on top, not those it covers. */
  text = (text: string | RegExp, exact = true): Locator =>
    this.page.getByText(text, { exact }).filter({ visible: true });
  button = (name: string | RegExp): Locator =>
    this.page.getByRole('button', { name, exact: true }).filter({ visible: true });
  field = (placeholder: string): Locator =>
    this.page.getByPlaceholder(placeholder, { exact: true }).filter({ visible: true });
  tap = (text: string) => this.text(text).last().click();
  /** A second tap on the same button counts only after a while. */
  rest = () => this.page.waitForTimeout(650);

  /** Presses a form's button while the school refuses its write, and again once that is told. */
  async submitAfterRefusal(button: Locator, path: string) {
    await this.school.refuse(path);
    await button.click();
    await expect(this.text('服务繁忙')).toBeVisible();
    await this.rest();
    await button.click({ timeout: 10_000 });
  }

  /** Through the login screens, as a teacher; `organ` for those whom the login asks for their school. */
  async signIn(mobile = '13800000001', password = 'abc123', organ?: string) {
    await this.tap('立即登录');
    await this.field('请输入手机号/账号').fill(mobile);
    await this.field('请输入登录密码').fill(password);
    await this.tap('我已阅读并同意');
    await this.button('登录').click();
    if (organ) await this.tap(organ);
    await expect(this.text('登录成功')).toBeVisible();
  }

  /** On the parents' login screen. */
  async requestCode(mobile: string) {
    await this.field('请输入手机号码').fill(mobile);
    await this.tap('我已阅读并同意');
    await this.button('获取验证码').click();
  }
  /** As a parent. */
  async signInByCode(mobile: string) {
    await this.tap('立即登录');
    await this.requestCode(mobile);
    await this.typeCode();
  }
  /** Types the code into the screen that waits for it; the last digit sends it. */
  async typeCode() {
    await expect(this.page.getByRole('textbox', { name: '验证码', exact: true })).toBeFocused();
    await this.page.keyboard.type('123456');
  }

  /**
   * A finger goes over the middle of something, to the right when `distance` is above 0. Unless it `stops` before it
   * lifts, the browser takes it for a fling, and a tap soon after it only ends that.
   */
  async swipe(target: Locator, distance: number, { stops = false } = {}) {
    const box = (await target.boundingBox())!;
    const fingers = await this.page.context().newCDPSession(this.page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', moved = 0) =>
      fingers.send('Input.dispatchTouchEvent', {
        type,
        touchPoints:
          type === 'touchEnd' ? [] : [{ x: box.x + (box.width - distance) / 2 + moved, y: box.y + box.height / 2 }],
      });
    await touch('touchStart');
    for (let step = 1; step <= 12; step++) await touch('touchMove', (distance * step) / 12);
    if (stops) await this.page.waitForTimeout(150);
    await touch('touchEnd');
  }
  /** Uncovers what stands behind a row. */
  swipeLeft = (row: Locator) => this.swipe(row, -120);
}

interface Fixtures {
  school: School;
  device: Device;
  /** Fails every journey on what it didn't expect. */
  faults: Faults;
  /** One more, with nothing stored on it. */
  anotherDevice: () => Promise<Device>;
}

export const test = base.extend<Fixtures, { running: School }>({
  running: [
    async ({}, use) => {
      const running = await startSchool({ bundle: new BundleFiles(process.env.BUNDLE ?? 'dist') });
      await use(new School(running.address));
      await running.close();
    },
    { scope: 'worker' },
  ],
  school: async ({ running }, use) => {
    await running.reset();
    await use(running);
  },
  device: async ({ page, school }, use) => use(new Device(page, school)),
  faults: [
    async ({ context, school }, use) => {
      const faults = new Faults();
      faults.watch(context);
      await use(faults);
      for (const path of await school.control<string[]>('unknown')) faults.note(`The school has no ${path}`);
      expect(faults.unexpected(), 'faults beside the journey').toEqual([]);
    },
    { auto: true },
  ],
  anotherDevice: async ({ browser, school, faults }, use) => {
    const contexts: BrowserContext[] = [];
    await use(async () => {
      const context = await browser.newContext();
      contexts.push(context);
      faults.watch(context);
      return new Device(await context.newPage(), school);
    });
    // Left open, they would go on running beside all later journeys.
    await Promise.all(contexts.map((context) => context.close()));
  },
});

export { expect };
