/*
 * Runs three popups through a real `PopupHost`: the captcha, the app update and the maintenance
 * notice. The network is replaced by a mock that answers from the shared `answers` table, which a
 * test fills before it opens its popup. Each test then taps what is on the screen and checks what
 * the popup shows or hands back.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { delay } from '@/domain/time/time';
import { files } from '@/platform/files/files';
import { imageSize } from '@/platform/media/imageSize';
import { request } from '@/platform/net/http';
import { PopupHost } from '@/popup/host/PopupHost';
import { handlerGraphicVerification } from './login/captcha';
import { showServiceUpgrade } from './notices/ServiceUpgrade';
import { handlerUpdateApp } from './notices/UpdateAlert';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));
jest.mock('@/platform/media/imageSize');

// jsdom lays nothing out and reports 0 for both lengths. The resize event makes listeners read the
// new ones.
Object.defineProperties(document.documentElement, { clientWidth: { value: 375 }, clientHeight: { value: 812 } });
window.dispatchEvent(new Event('resize'));

/** The server's data by the end of the path. */
const answers: Record<string, unknown> = {};

beforeEach(() => {
  jest.mocked(request).mockImplementation(async ({ address }) => {
    // The last part of the address picks the answer: one that ends in `/getOnePtv` gets
    // `answers.getOnePtv`. For a name without an entry `data` is undefined, which `JSON.stringify`
    // leaves out, so the reply is a bare status 0.
    const data = answers[address.slice(address.lastIndexOf('/') + 1)];
    return { status: 200, text: JSON.stringify({ status: 0, data }), header: () => null };
  });
  render(<PopupHost />);
});

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

test('a captcha is answered in the picture’s own pixels, one tap a word', async () => {
  // The expected points are twice the tapped ones, so the picture counts as shown at half this
  // size, 323 by 200.
  jest.mocked(imageSize).mockResolvedValue({ width: 646, height: 400 });
  Object.assign(answers, {
    isSmsCaptcha: true,
    getOnePtv: { id: 'p1', url: 'http://school/p1.png', words: ['天', '地'] },
    checkPtvV2: true,
  });
  const go = jest.fn();
  await handlerGraphicVerification('13800000002', go);
  await screen.findByText('请依次点击：天 地');
  // What a tap does follows what is shown a moment later.
  await act(() => delay(50));
  const picture = screen.getByLabelText('验证图片');
  // Three taps for two words: the third, which would become 120, 160, must not appear in the
  // answer.
  for (const [clientX, clientY] of [
    [100, 50],
    [20, 30],
    [60, 80],
  ]) {
    fireEvent.mouseDown(picture, { clientX, clientY, button: 0 });
    fireEvent.mouseUp(picture, { clientX, clientY, button: 0 });
  }
  // Tapping enough words sends nothing by itself; the answer waits for the confirm button.
  expect(go).not.toHaveBeenCalled();
  press('确定');
  await waitFor(() => expect(go).toHaveBeenCalled());
  expect(go.mock.lastCall[0]).toEqual({
    id: 'p1',
    ptvWordDomains: [
      { x: 200, y: 100 },
      { x: 40, y: 60 },
    ],
  });
});

test('the progress of an update never goes back, and a failed one is offered again', async () => {
  let report: (written: number, length: number) => void = () => undefined;
  let fail: (reason: Error) => void = () => undefined;
  // The download stays pending and hands its progress callback and its reject to the test, which
  // decides when each happens.
  jest.spyOn(files, 'download').mockImplementation((_from, _to, progress) => {
    report = progress!;
    return new Promise((_, reject) => (fail = reject));
  });
  handlerUpdateApp({
    appUpgrade: true,
    appUpdateType: 3,
    hint: '修复问题。',
    localDownloadUrl: 'https://school/app.apk',
  });
  await screen.findByText('版本更新啦！');
  press('立即升级');
  // 20 and 25 arrive after 30 and must leave 30% standing; 40 moves it on. Each report has its own
  // `act`, so the text is read after that report has been rendered.
  const shown = [10, 30, 20, 25, 40].map((written) => {
    act(() => report(written, 100));
    return screen.getByRole('progressbar').textContent;
  });
  expect(shown).toEqual(['10%', '30%', '30%', '30%', '40%']);
  // The async `act` lets the handlers of the rejected promise run before the screen is searched.
  await act(async () => fail(new Error('Status 404')));
  expect(await screen.findByText('下载失败,请重试')).toBeTruthy();
  expect(screen.getByRole('button', { name: '立即升级' })).toBeTruthy();
});

test('only quick taps on its period open a maintenance notice that can’t be closed', async () => {
  const beginTime = Date.now();
  const data = { title: '系统维护', info: '', allowClose: 1, beginTime, endTime: beginTime + 3600000 };
  showServiceUpgrade({ data });
  const period = await screen.findByText(/ — /);
  const now = jest.spyOn(Date, 'now');
  // Each tap sets the clock to its last value plus the pause, without any real waiting. Six taps
  // at 1100 span 5.5 seconds from first to last, at 200 just one second.
  const tapEvery = (pause: number) => {
    for (let tap = 1; tap <= 6; tap++) {
      now.mockReturnValue(Date.now() + pause);
      fireEvent.click(period);
    }
  };
  // The slow series goes first, since the quick one brings up the close button and would leave
  // nothing to show here.
  tapEvery(1100);
  expect(screen.queryByRole('button', { name: '关闭' })).toBeNull();
  tapEvery(200);
  expect(screen.getByRole('button', { name: '关闭' })).toBeTruthy();
});
