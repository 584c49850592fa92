/** The ids with this one chosen last, or without it when it was chosen. */
export const toggled = <T>(ids: T[], id: T) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]);

export const isAmong = (picked: { id: string }[], { id }: { id: string }) => picked.some((each) => each.id === id);

/** The same for whole records, which a new reply may have replaced by their likes. */
export const togglePicked = <Item extends { id: string }>(picked: Item[], item: Item) =>
  isAmong(picked, item) ? picked.filter(({ id }) => id !== item.id) : [...picked, item];
