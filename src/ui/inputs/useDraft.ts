import { useState } from 'react';

/** The fields of a form as they are being filled in, and whether anything was. */
export function useDraft<T extends object>(start: T | (() => T)) {
  const [first] = useState(start);
  const [draft, setDraft] = useState(first);
  const change = (changed: Partial<T>) => setDraft((current) => ({ ...current, ...changed }));
  return { draft, change, isChanged: draft !== first };
}
