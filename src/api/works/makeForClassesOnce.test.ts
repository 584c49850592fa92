/*
 * Checks that publishing to classes again after a lost reply finds the earlier card instead of
 * making a second one. A fake server keeps the cards in `cards`; `publish` plays one press of the
 * button, whose request or reply may get lost, and `given` tells which classes each card has ended
 * up with. What works are made of is remembered from one test to the next, so each test needs
 * contents of its own.
 */
import { testServer } from '@/api/core/testServer';
import { MakeType } from '@/domain/papers/paperOptions';
import type { QbrClassSet } from '@/domain/works/publishing';
import { makeForClassesOnce } from './makeForClassesOnce';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

/** Each card's classes, the newest card first. */
let cards: { id: string; makeType: MakeType; sets: Map<string, QbrClassSet> }[];
/**
 * Not reset between tests: an id used twice would meet what `makeForClassesOnce` still remembers
 * of the first card.
 */
let count = 0;
/** What the next list of cards waits for. */
let listing: Promise<void> | undefined;
/** It takes no changes. */
let isBusy = false;

beforeEach(() => {
  cards = [];
  testServer({
    async queryOwnQuestionRegroupsV2() {
      // Taken and cleared before the wait, so only one list is held back. A later press would
      // otherwise wait for the same promise.
      const awaited = listing;
      listing = undefined;
      await awaited;
      return cards.map(({ id, makeType }) => ({ id, makeType }));
    },
    queryOwnOneQbrClassDetails: ({ qbId }) =>
      [...cards.find(({ id }) => id === qbId)!.sets].map(([classId, qbrClassSet]) => ({ classId, qbrClassSet })),
    updateQbAndClassV2s({ qbId, qbrClassSets }) {
      if (isBusy) throw new Error('服务繁忙');
      const { sets } = cards.find(({ id }) => id === qbId)!;
      // Sets are merged by class, so classes that the update doesn't name keep theirs.
      for (const set of qbrClassSets as QbrClassSet[]) sets.set(set.classId!, set);
    },
  });
});

interface Press {
  classes: string[];
  lost?: 'request' | 'reply';
}

function publish(of: unknown, { classes, lost }: Press, startTime = 0, makeType = MakeType.card) {
  const sets = classes.map((classId) => ({ classId, startTime, finishTime: startTime + 3_600_000 }));
  return makeForClassesOnce({
    of,
    sets,
    makeType,
    async make(classIds) {
      const teacherQbrId = String(++count);
      const given = sets.filter(({ classId }) => classIds.includes(classId));
      // A lost request leaves no card behind, while a lost reply leaves one that the caller never
      // hears of.
      if (lost !== 'request')
        cards.unshift({ id: teacherQbrId, makeType, sets: new Map(given.map((set) => [set.classId, set])) });
      // Thrown only after the card is stored. The `catch` below turns it into undefined, so the
      // test can go on to the next press.
      if (lost) throw new Error('No reply');
      return { teacherQbrId };
    },
    takeUp: ([card]) => ({ teacherQbrId: card!.id }),
  }).catch(() => undefined);
}
/**
 * Reversed to show the oldest card first: with class 35 published after class 34 this gives
 * `['34', '35']`.
 */
const given = () => cards.map(({ sets }) => [...sets.keys()].sort().join(' ')).reverse();

const lost = (...classes: string[]): Press => ({ classes, lost: 'reply' });
const answered = (...classes: string[]): Press => ({ classes });

test.each([
  ['for two classes, and then for one after the other', [lost('34', '35'), answered('34'), answered('35')], ['34 35']],
  ['for one after the other, and then for both', [lost('34'), lost('35'), answered('34', '35')], ['34', '35']],
  ['for another class first', [lost('35'), answered('34'), answered('35')], ['35', '34']],
  ['for one more class, and then on purpose', [lost('35'), answered('34', '35'), answered('35')], ['34 35', '35']],
])('after a lost reply, a card is known again when it was published %s', async (what, presses, expected) => {
  // Presses start at 0, 60000 and 120000, so a card must be known again although its times have
  // moved on.
  for (const [minute, press] of presses.entries()) await publish(what, press, minute * 60_000);
  expect(given()).toEqual(expected);
});

test('a class that was added gets the card also when that was lost at first', async () => {
  await publish('added', lost('35'));
  isBusy = true;
  // The lost card is found, but adding class 34 to it fails. The next press has to add it still,
  // not make a second card.
  await publish('added', answered('34', '35'));
  isBusy = false;
  await publish('added', answered('34', '35'));
  expect(given()).toEqual(['34 35']);
});

test('after a lost reply, papers are made only for the class that has none', async () => {
  const presses = [lost('35'), lost('34', '35'), answered('34', '35')];
  // The first press leaves a paper for 35, the second one for 34 alone, and the third finds both.
  for (const [minute, press] of presses.entries()) await publish('papers', press, minute * 60_000, MakeType.individual);
  expect(given()).toEqual(['35', '34']);
});

test('papers are told from those of another kind that the class has got for the same time', async () => {
  // This request never arrived, so the only paper that the last press could find is the layered
  // one, which it mustn't take.
  await publish('screened', { classes: ['35'], lost: 'request' }, 0, MakeType.individual);
  await publish('in layers', lost('35'), 0, MakeType.layered);
  await publish('screened', answered('35'), 0, MakeType.individual);
  expect(cards.map(({ makeType }) => makeType)).toEqual([MakeType.individual, MakeType.layered]);
});

test('a card that was yet to be sent to two classes gives way when it is published to one of them', async () => {
  let list = () => {};
  listing = new Promise((resolve) => (list = resolve));
  // Not awaited: its list is held back until the press for class 35 alone is done.
  const left = publish('left', answered('34', '35'));
  await publish('left', answered('35'));
  list();
  await left;
  expect(given()).toEqual(['35']);
});

test.each([
  ['request', 'at once', [answered('35')]],
  ['request', 'at the second try', [lost('35'), answered('35')]],
  ['reply', 'at once', [answered('35')]],
  ['reply', 'at the second try', [lost('35'), answered('35')]],
] as const)(
  'after a lost %s, a card is told from another that the class has got %s for the same time',
  async (what, when, others) => {
    await publish([what, when, 'A'], { classes: ['35'], lost: what });
    for (const press of others) await publish([what, when, 'B'], press);
    const own = await publish([what, when, 'A'], answered('35'));
    // `cards` has the newest first. After a lost request, A's card is made by the last press and
    // stands at 0; after a lost reply it was the first one made and stands at the end.
    expect(own?.teacherQbrId).toBe(cards.at(what === 'request' ? 0 : -1)!.id);
    expect(given()).toEqual(['35', '35']);
  },
);
