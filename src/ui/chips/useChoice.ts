import { useEffect, useEffectEvent, useState } from 'react';

/** One of the entries, held by its id: the first while there is no such. `report` gets it at first and at every change. */
export function useChoice<Entry extends { id?: string }>(
  entries: Entry[],
  report: (entry: Entry) => void,
  firstId?: string,
) {
  const [picked, pick] = useState<{ id?: string }>();
  const id = picked ? picked.id : firstId;
  const chosen = entries.find((entry) => entry.id === id) ?? entries[0];
  const hasChoice = !!chosen;
  const tell = useEffectEvent(() => chosen && report(chosen));
  useEffect(() => void tell(), [hasChoice, chosen?.id]);
  return { chosen, choose: (entry?: Entry) => pick({ id: entry?.id }) };
}
