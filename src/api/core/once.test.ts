import { openStorage } from '@/platform/storage/storage';
import { beginSession } from '@/store/loginChanges';
import { once } from './once';

interface Paper {
  id: string;
  name: string;
}
let school: Paper[];

const newest = (count: number) => Promise.resolve(school.slice(0, count));

const ask = (asked: object, isLost = false) =>
  once<Paper, string>({
    asked,
    newest,
    isIt: ({ name }) => name === '周测',
    async make() {
      school.unshift({ id: `${school.length + 1}`, name: '周测' });
      if (isLost) throw new Error('The reply is lost');
      return 'made';
    },
    takeUp: ([paper]) => `taken up: ${paper!.id}`,
  });

beforeAll(openStorage);
beforeEach(() => {
  school = Array.from({ length: 12 }, (_, place) => ({ id: `${12 - place}`, name: '周测' }));
});
afterEach(() => jest.useRealTimers());

test.each([
  ['the same is asked for', () => undefined, {}, 'taken up: 13'],
  ['something else is', () => undefined, { questions: 2 }, 'made'],
  ['the lost request has made nothing, and an older one has moved up', () => void school.splice(0, 3), {}, 'made'],
  ['somebody else is signed in', () => beginSession('next'), {}, 'made'],
  ['it is wanted once more later on', () => jest.useFakeTimers({ now: Date.now() + 3_600_000 }), {}, 'made'],
])('after a lost reply, when %s', async (_, change, other, outcome) => {
  const asked = { questions: 1 };
  await expect(ask(asked, true)).rejects.toThrow('lost');
  change();
  expect(await ask({ ...asked, ...other })).toBe(outcome);
  expect(await ask({ ...asked, ...other })).toBe('made');
});
