import type { Query, QueryClient, QueryKey } from '@tanstack/react-query';
import { edition } from '@/config/edition';
import { asyncStore } from '@/platform/storage/asyncStore';

/*
 * Replies outlive the run, each as a text of its own. A start only lists their names; a text is read when its entry is
 * first wanted, so that neither a start nor a save grows slower with all that is saved.
 */

const prefix = 'reply ';
const longestSaved = 7 * 24 * 3600 * 1000;
const saveDelay = 1000;

/** What a text's name says about it. */
interface Label {
  version: string;
  hash: string;
  updatedAt: number;
  isInvalidated: boolean;
}

const ownerOf = (key: QueryKey) => (key.at(-1) as { userId?: string } | undefined)?.userId;
const keyOf = ({ hash }: Label) => JSON.parse(hash) as QueryKey;
const ignore = () => undefined;

interface Rules {
  isSaved(query: Query): boolean;
  /** Answers that somebody else got stay in memory at most: the next user of the device has no business with them. */
  userId(): string | undefined;
}

export function savedRepliesOf(client: QueryClient, { isSaved, userId }: Rules) {
  const saved = new Map<string, Label & { name: string }>();
  const restoring = new WeakMap<object, Promise<void>>();
  const unsaved = new Set<Query>();
  let listed: Promise<unknown> = Promise.resolve();
  let isListed = true;

  const isOwn = (key: QueryKey) => [undefined, userId()].includes(ownerOf(key));
  /** A full phone refuses also to delete. */
  const unremoved = new Set<string>();
  function remove(name: string) {
    unremoved.delete(name);
    asyncStore.remove(name).catch(() => unremoved.add(name));
  }

  function forget(hash: string) {
    const name = saved.get(hash)?.name;
    saved.delete(hash);
    if (name) remove(name);
  }

  function forgetOthers() {
    unremoved.forEach(remove);
    for (const label of saved.values()) if (!isOwn(keyOf(label))) forget(label.hash);
  }

  async function list() {
    for (const name of await asyncStore.keys()) {
      if (!name.startsWith(prefix)) continue;
      const label = JSON.parse(name.slice(prefix.length)) as Label;
      const oldest = saved.get(label.hash)?.updatedAt ?? Date.now() - longestSaved;
      if (label.version !== edition.version || label.updatedAt < oldest) remove(name);
      else {
        forget(label.hash);
        saved.set(label.hash, { ...label, name });
      }
    }
    forgetOthers();
  }

  async function restore(query: Query) {
    await listed;
    const label = saved.get(query.queryHash);
    const text = label && (await asyncStore.get(label.name));
    if (!text || query.state.data !== undefined) return;
    // Of a time to come, as the clock was set back since: it would be fresh until then.
    const isAhead = label.updatedAt > Date.now();
    const isInvalidated = isAhead || label.isInvalidated || query.state.isInvalidated;
    query.setData(JSON.parse(text), { updatedAt: label.updatedAt, manual: true });
    if (isInvalidated) query.invalidate();
    unsaved.delete(query);
  }

  async function save({ queryKey, queryHash: hash, state }: Query) {
    if (state.data === undefined || !isOwn(queryKey)) return;
    const label = {
      version: edition.version,
      hash,
      updatedAt: state.dataUpdatedAt,
      isInvalidated: state.isInvalidated,
    };
    const name = prefix + JSON.stringify(label);
    const former = saved.get(hash)?.name;
    saved.set(hash, { ...label, name });
    await asyncStore.set(name, JSON.stringify(state.data));
    if (former && former !== name) remove(former);
  }

  let isSaving = false;
  function saveSoon(query: Query) {
    unsaved.add(query);
    if (isSaving) return;
    isSaving = true;
    setTimeout(async () => {
      await listed;
      for (const next of unsaved) {
        unsaved.delete(next);
        await save(next).catch(ignore);
      }
      isSaving = false;
    }, saveDelay);
  }

  return {
    /** From now on entries come back from the last run and are saved for the next; ends when their names are known. */
    connect() {
      isListed = false;
      listed = list()
        .catch(ignore)
        .then(() => (isListed = true));
      client.getQueryCache().subscribe((event) => {
        const query = event.query as Query;
        if (event.type === 'added' && isSaved(query) && (!isListed || saved.has(query.queryHash))) {
          const end = () => void restoring.delete(query);
          restoring.set(query, restore(query).then(end, end));
        }
        if (event.type === 'updated' && ['success', 'invalidate'].includes(event.action.type) && isSaved(query))
          saveSoon(query);
      });
      return listed;
    },
    /** While the entry's saved reply is on its way. */
    restoring: (query: object) => restoring.get(query),
    /** Those that aren't in memory yet must not come back as fresh. */
    invalidate(matches: (key: QueryKey) => boolean) {
      for (const label of saved.values()) label.isInvalidated ||= matches(keyOf(label));
    },
    forget,
    forgetOthers,
  };
}
