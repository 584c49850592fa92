/*
 * Opens the chapter sheet for a record form and returns only a chapter that has an id. It reads
 * the login state at the moment of the call rather than through a hook, so press handlers can use
 * it.
 */
import type { Named } from '@/domain/account/user';
import { Toast } from '@/popup/Toast';
import { chooseChapter } from '@/service/chapters/chooseChapter';
import type { ChapterStart, ChosenChapter } from '@/service/chapters/useChapterChoice';
import { getLoginStatus } from '@/store/loginState';

interface ChapterQuestion extends Omit<ChapterStart, 'grades' | 'subjects'> {
  clear?: () => void;
  take: (chapter: ChosenChapter & Named) => void;
}

/** A chapter of what the user teaches. What the question leaves open begins at her main grade, subject and edition. */
export function chooseRecordChapter({ gradeId, subjectId, editionId, clear, take, ...start }: ChapterQuestion) {
  const { gradeDomains: grades = [], subjectDomains: subjects = [], editionDomains } = getLoginStatus().user ?? {};
  if (grades.length === 0 || subjects.length === 0) return Toast.error('未查询到当前讲课老师主教学科以及年级');
  chooseChapter({
    ...start,
    grades,
    subjects,
    gradeId: gradeId ?? grades.at(-1)?.id,
    subjectId: subjectId ?? subjects.at(-1)?.id,
    editionId: editionId ?? editionDomains?.at(-1)?.id,
    clear: clear && (() => chooseChapter.hideThen(clear)),
    // Without an id the sheet stays open with a message, so take can rely on id and name being
    // set.
    submit({ id, name = '', ...textbook }) {
      if (id) chooseChapter.hideThen(() => take({ id, name, ...textbook }));
      else Toast.error('请选择章节知识点');
    },
  });
}
