import { hashKey } from '@tanstack/react-query';
import { postAPI } from '@/api/core/client';
import { listOf } from '@/api/core/listOf';
import { once } from '@/api/core/once';
import { queryOwnOneQbrClassDetailsPath, updateQbAndClassV2sPath } from '@/api/core/paths';
import { MakeType } from '@/domain/papers/paperOptions';
import { isGivenBy, type ClassLink, type QbrClassSet } from '@/domain/works/publishing';
import type { Work } from '@/domain/works/work';
import { newestWorks } from './makeWorkOnce';

/** What a reply names: a card by the first, a paper by the second. */
interface Made {
  teacherQbrId?: string;
  qbrId?: string;
}
type MadeReply = Made | null | (Made | null)[];

/** What works are known to be made of. A try of something else hasn't made them, though class and times are the same. */
const madeOf = new Map<string | undefined, string>();

interface ClassMaking<Reply> {
  of: unknown;
  /** One for each class that is to get it. */
  sets: QbrClassSet[];
  /** A card suits any class, but a paper only those whose questions it holds. */
  makeType: MakeType;
  make: (classIds: string[]) => Promise<Reply>;
  takeUp: (made: Work[]) => Reply;
}

/** As `once`, for what is given to classes: by that, and not by its name, an earlier try is known. No class loses it. */
export function makeForClassesOnce<Reply extends MadeReply>({ of, sets, makeType, make, takeUp }: ClassMaking<Reply>) {
  const what = hashKey([of]);
  const isCard = makeType === MakeType.card;
  const links = new Map<string, Promise<ClassLink[]>>();
  function linksOf({ id: qbId }: Work) {
    const read = async () => listOf<ClassLink>(await postAPI(queryOwnOneQbrClassDetailsPath, { qbId, isQbOrQbr: 2 }));
    const known = links.get(qbId) ?? read();
    links.set(qbId, known);
    return known;
  }

  async function makeFor(some: QbrClassSet[]) {
    const reply = await make(some.map(({ classId }) => classId!));
    for (const made of [reply].flat()) madeOf.set(made?.teacherQbrId ?? made?.qbrId, what);
    return reply;
  }

  return once<Work, QbrClassSet, Reply>({
    asked: sets.map((set) => ({ of: [of, set.classId], sent: set })),
    newest: (pageSize) => newestWorks(pageSize, isCard ? 0 : 1),
    isIt: async (work, tried) =>
      (madeOf.get(work.id) ?? what) === what &&
      (isCard || work.makeType === makeType) &&
      (await linksOf(work)).some((link) => isGivenBy(tried, link)),
    make: () => makeFor(sets),
    /** As it is chosen by now. Classes that were added get the first card, too, but papers of their own. */
    async takeUp(works, isChanged) {
      for (const { id } of works) madeOf.set(id, what);
      if (!isChanged) return takeUp(works);
      const holders = await Promise.all(works.map(async (work) => (await linksOf(work)).map(({ classId }) => classId)));
      const added = sets.filter(({ classId }) => !holders.flat().includes(classId!));
      for (const [place, { id }] of works.entries()) {
        const kept = sets.filter(({ classId }) => holders[place]!.includes(classId!));
        const qbrClassSets = isCard && place === 0 ? [...kept, ...added] : kept;
        await postAPI(updateQbAndClassV2sPath, { qbId: id, isQbOrQbr: 2, delIds: [], qbrClassSets });
      }
      if (!isCard && added.length > 0) await makeFor(added);
      return takeUp(works);
    },
  });
}
