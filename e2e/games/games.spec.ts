/*
 * Plays the number games online and reads the reports, rankings and marked pages of runs on paper.
 * A timed journey installs the page's clock before it opens the games, stops it before 开始训练, steps
 * through the countdown with countIn and lets time run again later. What was saved is checked
 * against the requests the school received, which shows that lost, stopped or doubled runs add
 * nothing. The other journeys run in real time.
 */
import jsQR from 'jsqr';
import { expect, test, type Device } from '../fixtures';
import { cardAction, cells, openGames, tab } from './gamesHome';

/**
 * Written as getComputedStyle reports a colour, because it is compared with that as a string.
 */
const red = 'rgb(255, 4, 0)';

test.beforeEach(({ school }) => school.givePens());

/** From here on the page's time passes only when the journey says so. */
const stopClock = async ({ page }: Device) => page.clock.pauseAt((await page.evaluate(() => Date.now())) + 2000);

/**
 * Needs the stopped clock. The text is checked before each step: 3 at the start, 2 after 1000 ms,
 * 1 after 2000 ms, and the running game after 3000 ms.
 */
async function countIn(device: Device) {
  for (const count of ['3', '2', '1']) {
    await expect(device.page.getByRole('timer')).toHaveText(count);
    await device.page.clock.runFor(1000);
  }
  await expect(device.button('结束训练')).toBeVisible();
}

test('a Schulte table is played against the clock, and the run is the child’s @main', async ({
  device,
  school,
  page,
  anotherDevice,
}) => {
  // Must come before the page loads, so that the game takes its time and timers from this clock.
  await page.clock.install();
  await openGames(device);
  await expect(tab(device, '纸上')).toHaveAttribute('aria-selected', 'true');
  await tab(device, '线上').click();
  await cardAction(device, '标准舒尔特', '线上练');
  await device.sees('在10s内按顺序点击1-9', '倒计时：10', '剩余数：9', '错误数：0');
  await expect(cells(device)).toHaveCount(9);
  await stopClock(device);
  await device.button('开始训练').click();
  await countIn(device);

  // Time that passed without ticks, as in a hidden tab, counts before the next tap does.
  await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + 10_000);
  // The right first number, yet the run is lost: setSystemTime moved the date on by the 10 s of
  // the game without firing a timer.
  await device.button('1').click();
  // From here the second run, with its own countdown, goes on in real time.
  await page.clock.resume();
  await device.sees('挑战失败！再接再厉');
  await device.tap('再来一局');
  await expect(device.button('结束训练')).toBeVisible();
  // 2 before 1 is a mistake, and the 9 shows that the clock of the new run is going.
  await device.button('2').click();
  await device.sees('错误数：1', '倒计时：9');
  // All within one frame, the last one twice.
  await cells(device).evaluateAll((all: HTMLElement[]) => {
    // The order must be numeric, as the cells lie shuffled. The extra click on the last cell comes
    // before the page can draw the end of the run.
    const ordered = all.sort((a, b) => Number(a.textContent) - Number(b.textContent));
    for (const cell of [...ordered, ordered.at(-1)!]) cell.click();
  });
  // The match turns into a number by way of its text: '用时4s' gives 4.
  const seconds = Number(/\d+/.exec(await device.text(/^训练成功，用时\ds$/).innerText()));
  expect(seconds).toBeGreaterThan(0);
  await device.tap('取消');
  await device.button('返回').click();
  await cardAction(device, '标准舒尔特', '看报告');
  await device.sees(`我的最佳:${seconds}.00s`, '训练时间', '用时(s)', `${seconds}.00`);
  // These columns belong to the runs on paper only.
  await expect(device.text(/^(页码|状态)$/)).toHaveCount(0);
  expect(await school.body('queryMyGameRecordsByGameId')).toEqual({
    pageNumber: 1,
    pageSize: 10,
    gameId: '11',
    useType: '1',
  });
  const saved = await school.asked('addMyGameRecordApp');
  // Exactly one run, in milliseconds: 4 s are saved as 4000. Neither the lost run nor the second
  // click on the last cell has added another.
  expect(saved.map(({ body }) => body)).toEqual([{ gameId: '11', useTime: seconds * 1000 }]);

  const sister = await anotherDevice();
  await openGames(sister, '小红');
  await tab(sister, '线上').click();
  await cardAction(sister, '标准舒尔特', '看报告');
  await sister.sees('训练后才可查看！');
});

test('pairs of ten are found, and a stopped run is not saved', async ({ device, school, page }) => {
  await page.clock.install();
  await openGames(device);
  await cardAction(device, '找数舒尔特', '线上练');
  await tab(device, '中级').click();
  await expect(cells(device)).toHaveCount(30);
  await stopClock(device);
  await device.button('开始训练').click();
  await countIn(device);
  const pick = async (...positions: number[]) => {
    for (const position of positions) await cells(device).nth(position).tap();
  };
  // The first and third cells aren't neighbours, so they count as a mistake whatever their digits
  // are.
  await pick(0, 2);
  await device.sees('错误数:1');

  const digits = (await cells(device).allInnerTexts()).map(Number);
  const pairs: number[] = [];
  // The 30 cells stand in rows of five: a position with remainder 4 ends its row and has no
  // neighbour to the right. After a pair at 5 and 6 the search goes on at 8, so no cell is in two
  // pairs. That matters, as a found cell loses its digit.
  for (let at = 0; at < 29; at++) {
    if (at % 5 === 4 || digits[at]! + digits[at + 1]! !== 10) continue;
    pairs.push(at, at + 1);
    at += 2;
  }
  // The first pair goes alone, to see its effect; the others then finish the run, which saves it.
  await pick(...pairs.slice(0, 2));
  await device.sees('正确数：1');
  await expect(cells(device).nth(pairs[0]!)).toHaveText('');
  await pick(...pairs.slice(2));
  await page.clock.resume();
  expect(await school.body('addMyGameRecordApp')).toMatchObject({ gameId: '32' });

  await device.tap('再来一局');
  await expect(device.button('结束训练')).toBeVisible();
  await pick(0, 2);
  await device.button('结束训练').click();
  // Stopping sets the counts and the time back to their start, and the number of saved runs stays
  // at one.
  await device.sees('正确数：0', '错误数:0', '倒计时：30');
  expect(await school.asked('addMyGameRecordApp')).toHaveLength(1);
});

test('runs on paper have their report, ranking and marked pages', async ({ device, school, page }) => {
  await openGames(device);
  await cardAction(device, '标准舒尔特', '看报告');
  await device.sees('页码', '状态');
  await expect(device.text('12.40')).toHaveCSS('color', red);
  await expect(device.button(/12\.40/)).toContainText('失败');
  // The wheel turns whatever lies under the pointer, so the pointer must be over the list first.
  await device.text('失败').first().hover();
  await page.mouse.wheel(0, 2000);
  await device.sees('没有更多数据了');
  // More runs than the ten of one page, so the second page has been read too.
  await expect(device.text(/^(成功|失败)$/)).toHaveCount(12);
  await device.text('失败').first().click();
  await device.sees('查看详情');
  // The function runs in the page and can't see the constant above, so the colour is handed to it.
  const reds = await device
    .text(/^\d$/)
    .evaluateAll((all, red) => all.filter((one) => getComputedStyle(one).color === red).length, red);
  expect(reds).toBe(2);
  await device.button('关闭').last().click();

  // The level chosen on the ranking holds for the report that is open below it.
  await device.tap('查看排行榜');
  await device.sees('专注力榜');
  await tab(device, '中级').click();
  await device.sees('没名次');
  await device.tap('我的报告');
  await device.sees('训练后才可查看！');
  await device.button('返回').click();

  await cardAction(device, '数趣坊书写赛', '排行榜');
  await expect(device.text(/^第\d期$/)).toHaveText(['第1期', '第2期']);
  await device.tap('第1期');
  await device.sees('速算能力排行榜');
  await expect(page.getByLabel(/奖牌$/)).toHaveCount(3);
  await expect(tab(device, '初级')).toHaveCount(0);
  // toEqual tells a number from a text: gameId is 44 here, while the ranking of the next test asks
  // with '61' and without otherId.
  expect(await school.body('queryGameRecordsRankingByGameId')).toEqual({
    gameId: 44,
    useType: 2,
    otherId: expect.any(String),
  });
  await device.tap('我的报告');
  const marked = page.waitForResponse(/\/games\/[\w-]+\.svg/);
  await device
    .button(/\d\d\/\d\d/)
    .first()
    .click();
  expect(await (await marked).text()).toContain('数趣坊');
});

test('without the list of games, a ranking offers to read it again', async ({ device, school }) => {
  await openGames(device);
  // Set only after the games are open, so that the failure meets the read that the ranking needs.
  await school.next({ path: '/xqpy/gameRecordRest/queryGames', reply: { status: 1, errMsg: '服务繁忙' } });
  await cardAction(device, '大家来找茬', '排行榜');
  await device.tap('重新加载');
  await expect(device.text(/^第\d+名$/)).toBeVisible();
  expect(await school.body('queryGameRecordsRankingByGameId')).toEqual({ gameId: '61', useType: 2 });
});

test('the code for buying pen and paper is saved, and can be read', async ({ device, page }) => {
  await openGames(device);
  await cardAction(device, '大家来找茬', '纸上练');
  await device.tap('购买数趣坊笔，马上训练！');
  // The long press brings up the choice to save the picture.
  await page.getByLabel('公众号二维码').click({ delay: 800 });
  const download = page.waitForEvent('download');
  await device.tap('保存到手机相册');
  await device.sees('已保存到相册');
  // Only plain values can be handed into the page, so the file travels as base64 text. The page
  // decodes the picture, and its pixels come back as an array of numbers.
  const base64 = Buffer.concat(await (await (await download).createReadStream()).toArray()).toString('base64');
  const { pixels, width, height } = await page.evaluate(async (base64) => {
    const picture = await createImageBitmap(new Blob([Uint8Array.from(atob(base64), (byte) => byte.charCodeAt(0))]));
    const { width, height } = picture;
    const canvas = new OffscreenCanvas(width, height).getContext('2d')!;
    canvas.drawImage(picture, 0, 0);
    return { pixels: [...canvas.getImageData(0, 0, width, height).data], width, height };
  }, base64);
  // Where no code is found the result is undefined, and the comparison fails instead of throwing.
  expect(jsQR(Uint8ClampedArray.from(pixels), width, height)?.data).toBe('http://localhost:8080/site');
});

test('on a phone held sideways every cell of a game can be tapped', async ({ device, page }) => {
  await page.setViewportSize({ width: 740, height: 360 });
  await openGames(device);
  await tab(device, '线上').click();
  await cardAction(device, '标准舒尔特', '线上练');
  await expect(cells(device)).toHaveCount(9);
  // A trial click does all the checks of a real one but doesn't press, so a cell that is covered
  // or out of reach fails without a game being played.
  for (const cell of await cells(device).all()) await cell.click({ trial: true, timeout: 5000 });
  await expect(device.button('开始训练')).toBeInViewport({ ratio: 1 });
});
