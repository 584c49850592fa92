import type { Named } from '@/domain/account/user';
import { isAmong } from '@/domain/toggled';
import type { UserOcFavorite, UserOcSum } from './management';
import { ownerName } from './openCourse';

type Entry = { id?: string; name: string };

/** Having no id, it narrows nothing. */
export const allEntry: Entry = { name: '全部' };

/** A set's limit takes the place of the whole list. Its grades decide for both lists whether "全部" is offered. */
export function filterLists(
  limit: { gradeDomains: Named[]; subjectDomains: Named[] },
  grades: Named[],
  subjects: Named[],
) {
  const head = limit.gradeDomains.length > 0 ? [] : [allEntry];
  const listOf = (limited: Entry[], whole: Entry[]) => [...head, ...(limited.length > 0 ? limited : whole)];
  return {
    totalGrades: listOf(limit.gradeDomains, grades),
    totalSubjects: listOf(limit.subjectDomains, subjects),
    hideClear: head.length === 0,
  };
}

/** A kept position beyond its list counts as the first. */
export const positionIn = (list: unknown[], kept: number) => (kept < list.length ? kept : 0);

export const pillText = (grade?: Entry, subject?: Entry) =>
  `${grade?.name ?? ''}${subject?.name ?? ''}`.replace('全部全部', '年级/学科').replace('全部', '');

export const TileLevel = { all: 0, unviewed: 1, spotCheck: 2 } as const;

export const unviewedCount = (tile: UserOcSum) => tile.userCheckOcDomain?.checkCount ?? 0;

const favoriteOf = (favorites: UserOcFavorite[], { userId }: UserOcSum) =>
  favorites.find((each) => each.favoriteUserDomain?.id === userId);

/** By `TileLevel`. */
export const tileLists = (tiles: UserOcSum[], favorites: UserOcFavorite[]) =>
  [
    tiles,
    tiles.filter((tile) => unviewedCount(tile) > 0),
    tiles.filter((tile) => favoriteOf(favorites, tile)),
  ] as const;

export const withName = <Row extends Parameters<typeof ownerName>[0]>(rows: Row[], text: string) =>
  rows.filter((row) => ownerName(row).includes(text));

/** The tiles that become favourites, and those of the present `favorites` that go. */
export const favoriteChanges = (before: UserOcSum[], ticked: UserOcSum[], favorites: UserOcFavorite[]) => ({
  add: ticked.filter((tile) => !isAmong(before, tile) && !favoriteOf(favorites, tile)),
  remove: before
    .filter((tile) => !isAmong(ticked, tile))
    .flatMap((tile) => favoriteOf(favorites, tile) ?? [])
    .map(({ id }) => ({ id })),
});
