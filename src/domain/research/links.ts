import type { OcSf } from './openCourse';

export const linkedIds = (links: OcSf[]) => links.flatMap(({ otherId }) => otherId ?? []);

/** What makes the links equal the ticks. The ticks begin as `linkedIds`, so a link to what isn't listed stays. */
export const linkChanges = (links: OcSf[], ticked: string[]) => ({
  add: ticked.filter((id) => !linkedIds(links).includes(id)),
  remove: links.filter(({ otherId }) => otherId && !ticked.includes(otherId)).map(({ id }) => ({ id })),
});
