import { handlerQbrClassSet, minuteOf, timesRefusal, type ClassLinks, type PublishSettings } from './publishing';

/** What a teacher has set while she publishes a work. */
export interface PublishDraft {
  /** In the order of choosing. */
  chosen: string[];
  /** The class whose settings are on show. */
  shown?: string;
  defaults: PublishSettings;
  settings: Record<string, PublishSettings>;
  /** The settings on show are those of every chosen class. */
  isFolded: boolean;
}

const ownSettings = ({ settings, defaults }: PublishDraft, classId = '') => settings[classId] ?? defaults;

export const shownSettings = (draft: PublishDraft) => ownSettings(draft, draft.shown);

const settingsFor = (draft: PublishDraft, classId: string) =>
  draft.isFolded ? shownSettings(draft) : ownSettings(draft, classId);

export function withChosen(draft: PublishDraft, chosen: string[]): PublishDraft {
  const { shown = '' } = draft;
  // The list around the work may show a class that doesn't have it yet.
  const stays = chosen.length > 0 ? chosen.includes(shown) : !draft.chosen.includes(shown);
  return { ...draft, chosen, shown: stays ? draft.shown : chosen[0] };
}

export const withSettings = (draft: PublishDraft, change: Partial<PublishSettings>): PublishDraft =>
  draft.shown
    ? { ...draft, settings: { ...draft.settings, [draft.shown]: { ...shownSettings(draft), ...change } } }
    : draft;

/** What a teacher sees of them. */
const seen = ({ startTime, finishTime, answerTime, ...choices }: PublishSettings) =>
  JSON.stringify([choices, ...[startTime, finishTime, answerTime].map(minuteOf)]);

type StoredLinks = Pick<ClassLinks, 'publishClass' | 'userQbrClassSets'>;

/**
 * What has changed at the school since the `earlier` answer takes the place of what is set here, and nothing else does:
 * the rest may have been edited. Classes whose settings differ are shown one by one: those of the first would otherwise
 * go to all of them unseen.
 */
export function withLinks(
  draft: PublishDraft,
  { publishClass, userQbrClassSets }: StoredLinks,
  earlier: StoredLinks = { publishClass: [], userQbrClassSets: {} },
): PublishDraft {
  const stored = Object.entries(userQbrClassSets)
    .filter(([classId, set]) => JSON.stringify(set) !== JSON.stringify(earlier.userQbrClassSets[classId]))
    .map(([classId, set]) => [classId, { ...draft.defaults, ...set }] as const);
  const areAlike = new Set(stored.map(([, set]) => seen(set))).size <= 1;
  const settings = { ...draft.settings, ...Object.fromEntries(stored) };
  const added = publishClass.filter((id) => !earlier.publishClass.includes(id));
  const removed = earlier.publishClass.filter((id) => !publishClass.includes(id));
  const chosen = [...new Set([...added, ...draft.chosen])].filter((id) => !removed.includes(id));
  return withChosen({ ...draft, settings, isFolded: draft.isFolded && areAlike }, chosen);
}

/** The first chosen class whose times can't be, and why. */
export function draftRefusal(draft: PublishDraft) {
  for (const classId of draft.chosen) {
    const reason = timesRefusal(settingsFor(draft, classId));
    if (reason) return { classId: draft.isFolded ? draft.shown : classId, reason };
  }
}

export const changesOf = (draft: PublishDraft, { publishClass, publishIds }: ClassLinks, ownClassIds: string[]) => ({
  delIds: publishIds.filter((_, place) => !draft.chosen.includes(publishClass[place]!)).map(({ id }) => id),
  qbrClassSets: draft.chosen.map((id) => handlerQbrClassSet(settingsFor(draft, id), id, ownClassIds.includes(id))),
});
