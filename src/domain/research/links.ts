import { endingOf, safeFileName } from '@/domain/text/text';
import type { OcSf, OpenCourse } from './openCourse';
import type { RecordView } from './tags';

/** Whether the viewer may add and delete the record's links and files where she stands. */
export const isEditable = (record: OpenCourse, { isFromHigh, isAll }: RecordView, viewerId?: string) =>
  !isFromHigh && !isAll && record.userId === viewerId;

export const isPhoto = ({ relaUrl = '' }: OcSf) => /^\.(jpe?g|png)$/.test(endingOf(relaUrl));

/** Each file has a folder of its own: two of one name must not open as each other. */
export function localCopyOf({ id, name = '', relaUrl = '' }: OcSf) {
  const ending = endingOf(relaUrl);
  return `${safeFileName(id)}/${safeFileName(name.toLowerCase().endsWith(ending) ? name : name + ending)}`;
}

export const linkedIds = (links: OcSf[]) => links.flatMap(({ otherId }) => otherId ?? []);

/** What makes the links equal the ticks. The ticks begin as `linkedIds`, so a link to what isn't listed stays. */
export const linkChanges = (links: OcSf[], ticked: string[]) => ({
  add: ticked.filter((id) => !linkedIds(links).includes(id)),
  remove: links.filter(({ otherId }) => otherId && !ticked.includes(otherId)).map(({ id }) => ({ id })),
});
