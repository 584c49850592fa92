import { testServer } from '@/api/core/testServer';
import type { QbrClassSet } from '@/domain/works/publishing';
import { makeForClassesOnce } from './makeForClassesOnce';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

/** Each card's classes, the newest card first. */
let cards: { id: string; sets: Map<string, QbrClassSet> }[];
let count = 0;
/** What the next list of cards waits for. */
let listing: Promise<void> | undefined;

beforeEach(() => {
  cards = [];
  testServer({
    async queryOwnQuestionRegroupsV2() {
      const awaited = listing;
      listing = undefined;
      await awaited;
      return cards.map(({ id }) => ({ id }));
    },
    queryOwnOneQbrClassDetails: ({ qbId }) =>
      [...cards.find(({ id }) => id === qbId)!.sets].map(([classId, qbrClassSet]) => ({ classId, qbrClassSet })),
    updateQbAndClassV2s({ qbId, qbrClassSets }) {
      const { sets } = cards.find(({ id }) => id === qbId)!;
      for (const set of qbrClassSets as QbrClassSet[]) sets.set(set.classId!, set);
    },
  });
});

interface Press {
  classes: string[];
  lost?: 'request' | 'reply';
}

function publish(of: unknown, { classes, lost }: Press, startTime = 0) {
  const sets = classes.map((classId) => ({ classId, startTime, finishTime: startTime + 3_600_000 }));
  return makeForClassesOnce({
    of,
    sets,
    isCard: 0,
    async make() {
      const teacherQbrId = String(++count);
      if (lost !== 'request') cards.unshift({ id: teacherQbrId, sets: new Map(sets.map((set) => [set.classId, set])) });
      if (lost) throw new Error('No reply');
      return { teacherQbrId };
    },
    takeUp: ([card]) => ({ teacherQbrId: card!.id }),
  }).catch(() => undefined);
}
const given = () => cards.map(({ sets }) => [...sets.keys()].sort().join(' ')).reverse();

const lost = (...classes: string[]): Press => ({ classes, lost: 'reply' });
const answered = (...classes: string[]): Press => ({ classes });

test.each([
  ['for two classes, and then for one after the other', [lost('34', '35'), answered('34'), answered('35')], ['34 35']],
  ['for one after the other, and then for both', [lost('34'), lost('35'), answered('34', '35')], ['34', '35']],
  ['for another class first', [lost('35'), answered('34'), answered('35')], ['35', '34']],
  ['for one more class, and then on purpose', [lost('35'), answered('34', '35'), answered('35')], ['34 35', '35']],
])('after a lost reply, a card is known again when it was published %s', async (what, presses, expected) => {
  for (const [minute, press] of presses.entries()) await publish(what, press, minute * 60_000);
  expect(given()).toEqual(expected);
});

test('a card that was yet to be sent to two classes gives way when it is published to one of them', async () => {
  let list = () => {};
  listing = new Promise((resolve) => (list = resolve));
  const left = publish('left', answered('34', '35'));
  await publish('left', answered('35'));
  list();
  await left;
  expect(given()).toEqual(['35']);
});

test.each(['request', 'reply'] as const)(
  'after a lost %s, a card is told from another that the class has got for the same time',
  async (what) => {
    await publish([what, 'A'], { classes: ['35'], lost: what });
    await publish([what, 'B'], answered('35'));
    const own = await publish([what, 'A'], answered('35'));
    expect(own?.teacherQbrId).toBe(cards.at(what === 'request' ? 0 : -1)!.id);
    expect(given()).toEqual(['35', '35']);
  },
);
