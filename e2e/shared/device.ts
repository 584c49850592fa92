// Declares `phone`, the door to the phone that a page plays.
import type {} from '@/platform/device/phone.web';
import { expect, type Locator, type Page } from '@playwright/test';
import {
  STORAGE_USER_LOGIN_INFO_KEY,
  STORAGE_USER_LOGIN_ORGAN_INFO_KEY,
  STORAGE_USER_LOGIN_STUDENT_INFO_KEY,
  STORAGE_USER_LOGIN_TOKEN_KEY,
} from '@/config/storageKeys';
import type { WantedLogin } from '../../school/server/control/readyLogin';
import type { School } from './school';

type Client = 'teacher' | 'student' | 'dev';
type Presets = NonNullable<typeof globalThis.phonePresets>;
type Point = readonly [x: number, y: number];

/** What a device has stored that was used before: no notice, no explanation of permissions. */
const usedDevice: Presets['storage'] = {
  verty_privacy_show_key_7: '1',
  first_verty_check_location_permission_key_10: '1',
};

const onePixel = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

export const buttonIn = (holder: Locator, name: string | RegExp) => holder.getByRole('button', { name, exact: true });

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
  /** What lies below a sheet can be seen, but not pressed. */
  private onTop = (found: Locator): Locator => found.locator('xpath=self::*[not(ancestor::*[@inert])]').last();
  tap = (text: string) => this.onTop(this.text(text)).click();
  /** A card, a row of a form or a part of a screen, by its name. */
  group = (name: string | RegExp): Locator =>
    this.page.getByRole('group', { name, exact: true }).filter({ visible: true });
  /** One button after the other; of two with the same name, that of the sheet on top. */
  press = async (...names: string[]) => {
    for (const name of names) await this.onTop(this.button(name)).click();
  };
  pressOn = (group: string | RegExp, name: string | RegExp) => buttonIn(this.group(group), name).click();
  sees = async (...texts: string[]) => {
    for (const text of texts) await expect(this.text(text)).toBeVisible();
  };
  /** A second tap on the same button counts only after a while. */
  rest = () => this.page.waitForTimeout(650);

  /** Presses a form's button while the school refuses its write, and again once that is told. */
  async submitAfterRefusal(button: Locator, path: string) {
    await this.school.refuse(path);
    await button.click();
    await this.sees('服务繁忙');
    await this.rest();
    await button.click({ timeout: 10_000 });
  }

  /** From the home page, by the list of all functions. */
  openFunction = async (title: string) => {
    await this.tap('查看全部');
    await this.tap(title);
  };

  /** Those of covered screens too. */
  private countArrows = () => this.page.getByRole('button', { name: '返回', exact: true, includeHidden: true }).count();
  /** Leaves the screen on top by its arrow; ends when it has gone. */
  async back() {
    const before = await this.countArrows();
    await this.press('返回');
    await expect.poll(this.countArrows).toBeLessThan(before);
  }
  async goHome() {
    while ((await this.countArrows()) > 0) await this.back();
  }

  /** Holds the school's code whose title begins so before the open scanner. */
  async scan(title: string) {
    const codes = await this.school.control<{ title: string; id: string }[]>('codes');
    const { id } = codes.find((code) => code.title.startsWith(title))!;
    await this.page.evaluate((smQrId) => phone.scan(`https://school/q?smQrId=${smQrId}`), id);
  }

  /** The album gives it when a picture is next picked. */
  putPhotoInAlbum = () =>
    this.page.evaluate((base64) => phone.pick([{ name: 'a.png', type: 'image/png', base64 }]), onePixel);

  async signOut() {
    await this.goHome();
    await this.press('我的', '设置', '退出登录');
    await this.sees('确定退出登录吗？');
    await this.press('确定');
    await this.sees('立即登录');
  }
  async leaveAndReturn() {
    await this.page.evaluate(() => phone.appState.set({ name: 'background' }));
    await this.page.evaluate(() => phone.appState.set({ name: 'active' }));
  }
  /** The school ends the login of this device's user. */
  async loseLogin(user: string) {
    await this.school.push(user, { method: 'clienterror', errCode: 209066, errMsg: '账号已在别处登录' });
    await this.sees('账号已在别处登录');
  }

  /** On the teachers' login screen. */
  async requestLogin(mobile = '13800000001', password = 'abc123') {
    await this.field('请输入手机号/账号').fill(mobile);
    await this.field('请输入登录密码').fill(password);
    await this.tap('我已阅读并同意');
    await this.button('登录').click();
  }
  /** Through the login screens, as a teacher; `organ` for those whom the login asks for their school. */
  async signIn(mobile?: string, password?: string, organ?: string) {
    await this.tap('立即登录');
    await this.requestLogin(mobile, password);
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
  async drag(from: Point, to: Point, steps = 5) {
    const { mouse } = this.page;
    await mouse.move(...from);
    await mouse.down();
    await mouse.move(...to, { steps });
    await mouse.up();
  }
  /** Uncovers what stands behind a row. */
  swipeLeft = (row: Locator) => this.swipe(row, -120);
}
