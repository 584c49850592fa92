import { testServer } from '@/api/core/testServer';
import type { QbrClassSet } from '@/domain/works/publishing';
import { makeForClassesOnce } from './makeForClassesOnce';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

interface Press {
  classes: string[];
  isLost?: boolean;
}
const lost = (...classes: string[]): Press => ({ classes, isLost: true });
const answered = (...classes: string[]): Press => ({ classes });

test.each([
  ['for two classes, and then for one after the other', [lost('34', '35'), answered('34'), answered('35')], ['34 35']],
  ['for one after the other, and then for both', [lost('34'), lost('35'), answered('34', '35')], ['34', '35']],
  ['for another class first', [lost('35'), answered('34'), answered('35')], ['35', '34']],
  ['for one more class, and then on purpose', [lost('35'), answered('34', '35'), answered('35')], ['34 35', '35']],
])('after a lost reply, a card is known again when it was published %s', async (what, presses, given) => {
  /** Each card's classes, the newest card first. */
  const cards: { id: string; sets: Map<string, QbrClassSet> }[] = [];
  const add = (sets: QbrClassSet[]) =>
    cards.unshift({ id: String(cards.length), sets: new Map(sets.map((set) => [set.classId!, set])) });
  testServer({
    queryOwnQuestionRegroupsV2: () => cards.map(({ id }) => ({ id })),
    queryOwnOneQbrClassDetails: ({ qbId }) =>
      [...cards.find(({ id }) => id === qbId)!.sets].map(([classId, qbrClassSet]) => ({ classId, qbrClassSet })),
    updateQbAndClassV2s({ qbId, qbrClassSets }) {
      const { sets } = cards.find(({ id }) => id === qbId)!;
      for (const set of qbrClassSets as QbrClassSet[]) sets.set(set.classId!, set);
    },
  });

  for (const [minute, { classes, isLost }] of presses.entries()) {
    const startTime = minute * 60_000;
    const sets = classes.map((classId) => ({ classId, startTime, finishTime: startTime + 3_600_000 }));
    const published = makeForClassesOnce<unknown>({
      of: what,
      sets,
      isCard: 0,
      make: () => (add(sets), isLost ? Promise.reject(new Error('No reply')) : Promise.resolve()),
      takeUp: () => undefined,
    });
    await published.catch(() => undefined);
  }
  expect(cards.map(({ sets }) => [...sets.keys()].sort().join(' ')).reverse()).toEqual(given);
});
