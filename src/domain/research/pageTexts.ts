/*
 * Puts a record's pages into words for its card and for the question asked before it is deleted.
 * The card merges the groups of one notebook, while the question names each group that has pages
 * on its own.
 */
import { RecordKind, type NamedPages, type OpenCourse, type PageGroup } from './openCourse';

export const pageNumbers = ({ maskPageDomains = [] }: Pick<NamedPages, 'maskPageDomains'>, between = '/') =>
  maskPageDomains.map(({ pageNumber = 1 }) => pageNumber).join(between);

/** The groups of each notebook as one, in the order of their first appearance. */
export const byNotebook = (groups: PageGroup[] = []): PageGroup[] =>
  [...new Set(groups.map(({ qbId }) => qbId))].map((id) => {
    const ofNotebook = groups.filter(({ qbId }) => qbId === id);
    // The last group gives the name and other fields, and the pages of all are joined in list
    // order: 1, 2 and a later 5, 6 read 1/2/5/6.
    return { ...ofNotebook.at(-1)!, maskPageDomains: ofNotebook.flatMap((group) => group.maskPageDomains ?? []) };
  });

const textOf = (group: PageGroup) => `${group.name} ${pageNumbers(group)}`;

export const pageTexts = (record: OpenCourse) => byNotebook(record.hwMps).map(textOf);

const plainDeleteQuestion = '确定删除此记录吗？';

export function deleteQuestion({ type, hwMps = [] }: OpenCourse, kindName: string) {
  const parts = hwMps.filter(({ maskPageDomains }) => maskPageDomains?.length).map(textOf);
  if (type === RecordKind.course || parts.length === 0) return plainDeleteQuestion;
  return `您确定要删除此记录吗？删除以后${parts.join('、')}页将不会自动生成${kindName}记录`;
}

export const mergeQuestion = '确定要合并多个页码吗?';
export const mergeWarning = `${mergeQuestion}\n会导致关联的章节、作业\n以及评价等信息清除。`;
