import { useState } from 'react';
import { useGSES, useQueryChapterKnowledgeTree, useSemesterRows } from '@/api/works/textbooks';
import type { Named } from '@/domain/account/user';
import { placeInTree, type Textbook } from '@/domain/works/chapters';
import { useLoginUserGradeEditionSubject } from '@/store/loginState';

export interface ChapterStart extends Textbook {
  grades: Named[];
  subjects: Named[];
  semesterId?: string;
  /** The id of a chapter or section. */
  chapterKnowledge?: string;
  /** The kind of research record that the chapter is for. */
  type?: number;
}

/** Open courses and lesson preparations are held in the teacher's own editions. */
const inOwnEditions = [1, 3];

/** One of `items`. Each `source` that arrives sets it to `start`, if there is one; beyond the items it is the first. */
function useChoice<Item>(items: Item[], start: number | undefined, source: unknown[] = items) {
  const [chosen, choose] = useState(0);
  const [taken, setTaken] = useState<unknown[]>();
  if (source.length > 0 && source !== taken) {
    setTaken(source);
    choose(start ?? (chosen < items.length ? chosen : 0));
  }
  const index = chosen < items.length ? chosen : 0;
  return { items, index, item: items.at(index), choose };
}

export const useNamedChoice = (items: Named[], startId?: string) =>
  useChoice(
    items,
    startId
      ? Math.max(
          0,
          items.findIndex(({ id }) => String(id) === String(startId)),
        )
      : undefined,
  );

export type NamedChoice = ReturnType<typeof useNamedChoice>;

/** The way from grade and subject down to a section: each choice decides what the next has to offer. */
export function useChapterChoice(start: ChapterStart) {
  const grade = useNamedChoice(start.grades, start.gradeId);
  const subject = useNamedChoice(start.subjects, start.subjectId);
  const gradeId = grade.item?.id;
  const subjectId = subject.item?.id;

  const isOwn = inOwnEditions.includes(start.type ?? 0);
  const { editions } = useLoginUserGradeEditionSubject();
  const { editionDatas, query: editionsRead } = useGSES(gradeId, subjectId, isOwn);
  const edition = useNamedChoice(isOwn ? editions : editionDatas, start.editionId);
  const editionId = edition.item?.id;

  const semesters = useSemesterRows(gradeId, subjectId, editionId);
  const semester = useNamedChoice(semesters.list, start.semesterId);
  const semesterId = semester.item?.id;

  const treeRead = useQueryChapterKnowledgeTree({ subjectId, gradeId, editionId, semester: semesterId ?? '' });
  // Until the semesters have come the tree is the whole year's, and would be replaced under the finger.
  const tree = (!semesters.isLoading && treeRead.data) || [];
  const place = placeInTree(tree, start.chapterKnowledge);
  const chapter = useChoice(tree, place?.chapter);
  // The first entry stands for the whole chapter.
  const section = useChoice(chapter.item ? [chapter.item, ...(chapter.item.children ?? [])] : [], place?.section, tree);

  const chosen = { id: section.item?.id, name: section.item?.name, gradeId, subjectId, semesterId, editionId };
  return { grade, subject, edition, semester, chapter, section, chosen, reads: [editionsRead, semesters, treeRead] };
}

/** Whatever had nothing to choose from is absent. */
export type ChosenChapter = ReturnType<typeof useChapterChoice>['chosen'];
