/*
 * Draws one long stroke with a mouse on the desk and checks that the teacher's board shows it as a
 * single piece, first as it arrives and then after a reload.
 */
import { setTimeout as pause } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { chooseOnBoard, openBoard } from '../classroom/classroom';
import { expect, test } from '../fixtures';
import { handWith } from '../shared/hand';
import { piecesOn } from '../shared/ink';
import { penOf } from '../shared/seeded';

/** One stroke over most of the sheet on the desk, as a hand with a mouse writes it. */
async function writeWave(desk: Page) {
  const { x, y, width, height } = (await desk.locator('#paper canvas').boundingBox())!;
  // Step 0 lies at a tenth of the width and step 250 at nine tenths, which makes the 0.8 that the
  // test looks for.
  const moveTo = (step: number) =>
    desk.mouse.move(x + width * (0.1 + (0.8 * step) / 250), y + height * (0.3 + 0.06 * Math.sin(step / 12)));
  await moveTo(0);
  await desk.mouse.down();
  for (let step = 1; step <= 250; step++) {
    await moveTo(step);
    // 250 pauses of 4 ms stretch the stroke to a second or more.
    await pause(4);
  }
  await desk.mouse.up();
}

test('what is written in one go stands as one line, live and when the page is opened again', async ({
  device,
  anotherDevice,
  school,
}) => {
  test.slow();
  const parent = await anotherDevice();
  const { page: desk } = await anotherDevice();
  await Promise.all([device.openAsTeacher(), parent.openAsParent(), desk.goto(`${school.address}/desk`)]);
  await handWith(school, penOf.陈晨).connected();
  await desk.getByRole('button', { name: /^陈晨/ }).click();
  const openHisPage = async () => {
    await openBoard(device);
    await chooseOnBoard(device, '07陈晨');
  };
  await openHisPage();
  await writeWave(desk);
  // One digit of precision allows less than 0.05 either way, and a stroke in two pieces fails by
  // the array's length.
  const oneLine = [expect.closeTo(0.8, 1)];
  await expect.poll(() => piecesOn(device)).toEqual(oneLine);

  await device.page.reload();
  await openHisPage();
  await expect.poll(() => piecesOn(device)).toEqual(oneLine);
});
