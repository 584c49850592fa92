import { useEffect, useState } from 'react';
import type { ChildsWork } from '@/api/works/submitWork';
import { emptyDraft, type Draft, type Page } from '@/domain/student/handInDraft';
import { fact, type Fact } from '@/platform/fact';
import { draftFile } from '@/platform/files/draftFile';
import { files } from '@/platform/files/files';
import { getLoginStatus } from '@/store/loginState';
import { onLogout } from '@/store/session';

export interface KeptDraft extends Fact<Draft> {
  name: string;
  /** Ends with the hand-in that is under way. */
  sending?: Promise<unknown>;
  /** Hands it in by these steps. After that nothing is left of it, but its form, which is closing, goes on showing it. */
  send(steps: () => Promise<unknown>): Promise<unknown>;
}

/** A hand-in goes on without its form; one that is opened meanwhile has the same draft. */
const underWay = new Map<string, KeptDraft>();
onLogout(() => underWay.clear());

const removePhotos = (photos: Page[]) => photos.forEach(({ path }) => void files.delete(path).catch(() => undefined));

async function openDraft(name: string): Promise<KeptDraft> {
  const file = draftFile<Draft>(name);
  const kept = { ...emptyDraft, ...(await file.read()) };
  // A phone that runs out of room empties the cache file by file.
  const isThere = await Promise.all(kept.photos.map((photo) => files.exists(photo.path)));
  const { get, set, subscribe } = fact({ ...kept, photos: kept.photos.filter((_, place) => isThere[place]) });

  function forget() {
    removePhotos(get().photos);
    file.remove();
  }
  const draft: KeptDraft = {
    name,
    get,
    subscribe,
    set(next) {
      const gone = get().photos.filter((photo) => !next.photos.some((other) => other.path === photo.path));
      set(next);
      removePhotos(gone);
      file.write(next);
    },
    send(steps) {
      underWay.set(name, draft);
      draft.sending = steps()
        .then(forget)
        .finally(() => {
          draft.sending = undefined;
          underWay.delete(name);
        });
      return draft.sending;
    },
  };
  return draft;
}

/** The present child's. */
export function useKeptDraft({ questionRegroupId, periodId = '' }: ChildsWork): KeptDraft | undefined {
  const [name] = useState(() => `hand-in/${getLoginStatus().student?.id} ${questionRegroupId} ${periodId}`);
  const [draft, setDraft] = useState(() => underWay.get(name));
  useEffect(() => {
    if (!draft) void openDraft(name).then(setDraft);
  }, [name, draft]);
  return draft;
}
