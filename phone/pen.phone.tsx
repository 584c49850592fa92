/*
 * Writes with one seeded pen while the phone has no network, and compares what the school holds
 * before and after the network is back. A write first waits for the connection and then for a pen
 * with nothing left waiting, so the app can be restarted or signed out without points still in the
 * pen.
 */
import { penOf } from '../e2e/shared/seeded';
import type { PaperPoint } from '../school/drawings/paperPoint';
import { device } from './shared/device';
import { school } from './shared/school';
import { setOnline } from './system/network';

const mac = penOf.陈晨;
const pi = 1203;

const pen = async () => (await school.pens()).find((each) => each.mac === mac);
const connected = () => device.until(async () => (await pen())?.isConnected, 'the pen');

/** The pen writes forty points, and hands them over to the phone. */
async function write(y: number) {
  await connected();
  const points = Array.from({ length: 40 }, (_, x): PaperPoint => [20 + x, y]);
  await school.control('pen', { mac, do: 'write', writing: { pi, pt: 5, points } });
  await device.until(async () => (await pen())?.waiting === 0, 'an empty pen');
}
const arrived = async () => (await school.strokes()).filter(({ page }) => page === `${pi}-5`);

test('what a pen writes while the school is away arrives, whatever becomes of the app and the login', async () => {
  await device.openAsParent();
  await connected();
  setOnline(false);
  await write(50);
  await device.start('student');
  await device.sees('陈晨');
  await write(60);
  await device.tap('返回');
  await device.signOut();
  expect(await arrived()).toEqual([]);

  setOnline(true);
  await device.openAsParent();
  // Two writes of 40 points make 80: the one from before the restart and the one after it must
  // both be there.
  await device.until(async () => (await arrived())[0]?.points === 80, 'all points');
});
