/*
 * Checks that every point written with three pens is stored once, under the right owner, while
 * upload replies are dropped, pages reload and users change. Orders go to the pens turn by turn as
 * the pages are disturbed. At the end the pens' own account of what they wrote becomes the
 * expected content of the school's store, which is polled until it matches.
 */
import { expect, test, type Page } from '@playwright/test';
import type { NumberSet } from '@/domain/numberSet';
import { startSchool } from '../school/startSchool';
import type { PaperPoint, PenOrder } from '../school/pens/order';
import { buildPage } from './pens/buildPage';
import type { Person } from './pens/page';
import { signIn } from './pens/people';

interface PenReport {
  mac: string;
  waiting: number;
  written: { page: string; points: number; numbers: NumberSet }[];
}
interface StoredPage {
  ownerId: string;
  page: string;
  points: number;
  numbers: Record<string, NumberSet>;
}

const pointsPerStroke = 50;
const strokesPerTurn = 8;
const turns = 17;
/** Once, the pen was filled far from any phone. */
const remembered = 200;

const line = (place: number): PaperPoint[] =>
  Array.from({ length: pointsPerStroke }, (_, point) => [20 + point * 3, 20 + (place % 250)]);

test('no point is lost or doubled by lost replies, reloads and a change of users', async ({ browser }) => {
  test.setTimeout(120_000);
  const school = await startSchool({ bundle: await buildPage() });
  const control = async <T>(call: string, body?: object) => {
    const reply = await fetch(`${school.address}/control/${call}`, { method: body ? 'POST' : 'GET', body: JSON.stringify(body) });
    return (await reply.json()) as T;
  };
  // Set before anybody signs in, so that replies are already being lost when the first strokes are
  // sent.
  await control('next', { path: '/qbms/strokeRest/addTeacherStrokes', drop: true, every: 3, times: 10_000 });

  const [fang, yang, jianhua] = await Promise.all([
    signIn(school.address, 'teacher', '13800000001'),
    signIn(school.address, 'teacher', '13800000002'),
    signIn(school.address, 'parent', '13800000002'),
  ]);
  // The parent's pen writes for the child, so its strokes must be stored under the child's id.
  const people: (Person & { mac: string })[] = [
    { ...fang, owner: fang.account, mac: 'AA:BB:CC:00:12:01' },
    { ...yang, owner: yang.account, mac: 'AA:BB:CC:00:12:02' },
    { ...jianhua, owner: jianhua.child!, mac: 'AA:BB:CC:00:12:07' },
  ];
  const pages: Page[] = [];
  for (const person of people) {
    // A context of its own gives each person separate storage, as on separate devices.
    const page = await (await browser.newContext()).newPage();
    await page.goto(`${school.address}/teacher/`);
    await page.evaluate((given) => pens.signIn(given), person);
    pages.push(page);
  }
  await control('pen', people.map(({ mac }): PenOrder => ({ mac, do: 'remember', pi: 1202, pt: 5, points: remembered })));

  for (let turn = 0; turn < turns; turn++) {
    const orders = people.flatMap(({ mac }) =>
      Array.from({ length: strokesPerTurn }, (_, place): PenOrder => {
        // Each stroke of a pen gets its own height: the last is 16 * 8 + 7 = 135, still below the
        // 250 at which lines would repeat.
        const writing = { pi: 1201 + (turn % 3), pt: 5, points: line(turn * strokesPerTurn + place) };
        return { mac, do: 'write', writing };
      }),
    );
    await control('pen', orders);
    // Reloads at turns 1, 5, 9 and 13, which hits pages 1, 2, 0 and 1.
    if (turn % 4 === 1) await pages[turn % 3]!.reload();
    if (turn === 5) await pages[1]!.evaluate(() => pens.signOut());
    // Somebody else uses the device, with the pen of the one who left.
    if (turn === 7) await pages[1]!.evaluate((given) => pens.signIn(given), { ...people[0]!, mac: '' });
    // Since turn 5 this person's pen has gone on writing without its owner signed in. Those
    // strokes must still arrive.
    if (turn === 10) await pages[1]!.evaluate((given) => pens.signIn(given), people[1]!);
    await pages[0]!.waitForTimeout(200);
  }

  const written = (await control<PenReport[]>('pen')).filter((pen) => pen.written.length > 0);
  const expected = written.flatMap(({ mac, written: onPages }) => {
    const { owner } = people.find((person) => person.mac === mac)!;
    return onPages.map(({ page, points, numbers }) => ({ ownerId: owner, page, points, numbers: { [mac]: numbers } }));
  });
  // Three pens with 17 * 8 * 50 points make 20,400 before the remembered ones, so a run that wrote
  // too little can't pass.
  expect(expected.reduce((sum, { points }) => sum + points, 0)).toBeGreaterThanOrEqual(20_000);
  const sorted = (stored: StoredPage[]) => stored.toSorted((a, b) => (a.ownerId + a.page).localeCompare(b.ownerId + b.page));
  // Retried because lost replies delay the uploads. Both sides are sorted, so the order of storing
  // doesn't matter.
  await expect(async () => expect(sorted(await control('strokes'))).toEqual(sorted(expected))).toPass({ timeout: 60_000 });
  expect((await control<PenReport[]>('pen')).every(({ waiting }) => waiting === 0)).toBe(true);
  await school.close();
});
