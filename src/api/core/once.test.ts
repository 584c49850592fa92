/*
 * Runs once against a school played by an array, newest paper first, whose list, requests and
 * replies can each fail or lag. A first ask that loses its answer leaves a try behind in once; the
 * next ask then shows whether the paper is found in the list and taken up, or made anew. Those
 * tries outlive a test, as they are kept in the module of once and not in the array, so the tests
 * ask about different things.
 */
import { openStorage } from '@/platform/storage/storage';
import { beginSession } from '@/store/loginChanges';
import { OutdatedAnswer } from '@/store/session';
import { once } from './once';

interface Paper {
  id: string;
  name: string;
}
let school: Paper[];
/** What the school's list has yet to show. */
let unlisted = 0;

const add = (name: string) => void school.unshift({ id: `${school.length + 1}`, name });

/** `lost`: the request, or only its reply. */
const ask = (of: string, name = '周测', lost?: 'request' | 'reply') =>
  once({
    asked: [{ of, sent: name }],
    newest: (count) => Promise.resolve(school.slice(unlisted, count + unlisted)),
    isIt: (paper: Paper, tried) => paper.name === tried,
    async make() {
      if (lost !== 'request') add(name);
      if (lost) throw new Error('No reply');
      return 'made';
    },
    async takeUp([paper], isChanged) {
      if (isChanged) school.find(({ id }) => id === paper!.id)!.name = name;
      if (lost) throw new Error('No reply');
      return `taken up: ${paper!.id}`;
    },
  });

/** By then every list knows what there is. */
const later = () => void jest.useFakeTimers({ now: Date.now() + 5000 });

beforeAll(openStorage);
beforeEach(() => {
  school = Array.from({ length: 12 }, (_, place) => ({ id: `${12 - place}`, name: '周测' }));
});
afterEach(() => jest.useRealTimers());

test.each([
  ['the same is asked for', () => undefined, 'these questions', 'taken up: 13'],
  [
    'the list follows only now',
    () => {
      unlisted = 1;
      setTimeout(() => (unlisted = 0), 100);
    },
    'these questions',
    'taken up: 13',
  ],
  [
    'an older one has moved up since the new one was deleted',
    () => {
      later();
      // The first ask looked at up to 20 rows and so noted all of 12 to 1. With 13, 12 and 11
      // gone, the ten rows seen now are 10 to 1, all known, and none passes for the lost paper.
      // Had only ten been noted, 12 to 3, the papers 2 and 1 would look new.
      school.splice(0, 3);
    },
    'these questions',
    'made',
  ],
  ['somebody else is signed in', () => beginSession('next'), 'these questions', 'made'],
  [
    'it is wanted once more later on',
    () => jest.useFakeTimers({ now: Date.now() + 3_600_000 }),
    'these questions',
    'made',
  ],
  ['something else is', () => undefined, 'others', 'made'],
])('after a lost reply, when %s', async (_, change, of, outcome) => {
  await expect(ask('these questions', '周测', 'reply')).rejects.toThrow('No reply');
  change();
  expect(await ask(of)).toBe(outcome);
  // The answer above has cleared the tries, so the same request counts as a fresh one.
  expect(await ask(of)).toBe('made');
});

test('after a refusal nobody waits for a list to follow', async () => {
  const newest = jest.fn().mockResolvedValue([]);
  const make = jest.fn().mockRejectedValueOnce({ status: 1, errMsg: '名称重复' }).mockResolvedValue('made');
  const tryIt = () => once({ asked: [{ of: 'refused', sent: '' }], newest, isIt: () => true, make, takeUp: jest.fn() });
  await expect(tryIt()).rejects.toMatchObject({ errMsg: '名称重复' });
  expect(await tryIt()).toBe('made');
  // One look for each ask: a refused try counts as made at 0, so the second ask has nothing to
  // wait for.
  expect(newest).toHaveBeenCalledTimes(2);
});

test('what is taken up gets what was changed since, though that reply is lost, too', async () => {
  await expect(ask('changed', '周测', 'reply')).rejects.toThrow('No reply');
  await expect(ask('changed', '单元测验', 'reply')).rejects.toThrow('No reply');
  // Paper 13 bears the second name by now. It is found through the second try, whose noted rows
  // leave out what was taken up.
  expect(await ask('changed', '期中考试')).toBe('taken up: 13');
  expect(school.map(({ name }) => name)).toEqual(['期中考试', ...Array<string>(12).fill('周测')]);
});

test('what another device has made meanwhile is left alone, whatever name is tried next', async () => {
  await expect(ask('never sent', '单元测验', 'request')).rejects.toThrow('No reply');
  add('单元测验（八年级）');
  add('期中考试');
  later();
  await expect(ask('never sent', '期中考试', 'request')).rejects.toThrow('No reply');
  later();
  // Paper 14 has the name that is tried, but the second ask noted it as there before its own
  // request.
  expect(await ask('never sent', '期中考试')).toBe('made');
});

test('while an answer hangs, what it is about is taken up; what was yet to be sent gives way to the next', async () => {
  const answers: (() => void)[] = [];
  const sent: string[] = [];
  const asks = (hangs: 'newest' | 'make' | undefined, name: string) => {
    const hang = (step: typeof hangs) => (step === hangs ? new Promise<void>((end) => answers.push(end)) : undefined);
    return once({
      asked: [{ of: 'hanging', sent: name }],
      newest: (count) => Promise.resolve(hang('newest')).then(() => school.slice(0, count)),
      isIt: (paper: Paper, tried) => paper.name === tried,
      make() {
        sent.push(name);
        add(name);
        return Promise.resolve(hang('make')).then(() => 'made');
      },
      takeUp: () => 'taken up',
    });
  };
  const waiting = asks('newest', '甲');
  const underWay = asks('make', '乙');
  await new Promise((resolve) => setTimeout(resolve));
  expect(await asks(undefined, '丙')).toBe('taken up');
  for (const answer of answers) answer();
  expect(await underWay).toBe('made');
  // 甲 had not been sent when 乙 was asked for, so it was dropped and fails once its list arrives.
  await expect(waiting).rejects.toBeInstanceOf(OutdatedAnswer);
  expect(await asks(undefined, '丁')).toBe('made');
  expect(sent).toEqual(['乙', '丁']);
});
