/*
 * Holds the action behind each function at the foot of a card. Tying a chapter, a preparation or
 * an observed course follows one path: a picker opens, and the choice is sent through
 * `updateOpenCourseV3` with the record's id. Appraising needs a course, so without one it first
 * goes through `tieToCourse` and opens the appraisal after the tie. `recordFunctions` is the table
 * by which the buttons find these actions.
 */
import { updateOpenCourseV3, useOpenCourseDetailsV3Mutation } from '@/api/research/records';
import type { FunctionKey } from '@/domain/research/functions';
import { goesInto, isFound, RecordKind, Scope, type CourseChoice, type OpenCourse } from '@/domain/research/openCourse';
import { Toast } from '@/popup/Toast';
import { appraiseTeacher } from '../appraisal/appraiseTeacher';
import { chooseRecordChapter } from '../forms/chooseRecordChapter';
import { updateOpenCourse } from '../forms/openers';
import { openRecordPages } from '../pages/openRecordPages';
import { chooseCourse } from '../pickers/ChooseCourse';
import { pickFromList } from '../pickers/PopList';
import { relateCourses } from '../pickers/RelatedCourses';

function relateChapter({ id, type, chapterDomain, chapterKnowledgeId }: OpenCourse) {
  // The fallback object covers a record without a chapter. The default for `semester` matters
  // because `String(undefined)` would give the text "undefined".
  const { gradeId, subjectId, editionId, semester = '' } = chapterDomain ?? {};
  chooseRecordChapter({
    type,
    gradeId,
    subjectId,
    editionId,
    semesterId: String(semester),
    chapterKnowledge: chapterKnowledgeId,
    // Grade and subject are sent with the chapter, so that the three stay in step.
    take: (chosen) =>
      updateOpenCourseV3.start({
        id,
        chapterKnowledgeId: chosen.id,
        gradeId: chosen.gradeId,
        subjectId: chosen.subjectId,
      }),
  });
}

function relatePreparation({ id, userId, openCourseRelaDomain }: OpenCourse) {
  // Both null and an empty list end in the message. With no linked preparation, or one that is not
  // in the list, `findIndex` gives -1 and the picker starts without a match.
  function offer(data: OpenCourse[] | null) {
    if (!data?.length) return Toast.error('暂无可关联的备课记录');
    pickFromList({
      title: '选择备课',
      data,
      index: data.findIndex((each) => each.id === openCourseRelaDomain?.id),
      onIndexChanged: (index) => updateOpenCourseV3.start({ id, openCourseId: data[index]?.id }),
    });
  }
  // Asks for the preparations of the record's own `userId`; `offer` takes the answer.
  useOpenCourseDetailsV3Mutation.start({ type: RecordKind.preparation, userId }, { opens: offer });
}

/** Has the user choose the observed course; `next` follows once the observation is tied to one. */
function tieToCourse(item: OpenCourse, next?: (courseId: string) => void) {
  const { id, openCourseRelaDomain: originCourse } = item;
  function submit(course: CourseChoice, isListenOutOc: number) {
    // When no course was found, only the district scope is saved. `next` is not called, so no
    // appraisal follows.
    if (!isFound(course)) return updateOpenCourseV3.start({ id, isListenOutOc: Scope.district });
    updateOpenCourseV3.start(
      { id, openCourseId: course.id, isListenOutOc },
      { opens: next && (() => next(course.id)) },
    );
  }
  // It has appraised the course that it leaves.
  const mayGoInto = (earlier: OpenCourse) => item.isOcScore !== 0 && goesInto(item, earlier);
  // The presence of `next` is what tells the picker that it was opened for an appraisal.
  chooseCourse({ listenId: id, mayGoInto, originCourse, isFromAppraise: !!next, submit });
}

function appraise(item: OpenCourse) {
  // `item` is the record as it was before any tie, so a course chosen just now has to come in
  // through `courseId`.
  const open = (courseId?: string) => appraiseTeacher({ item, pageList: item.maskPageDomains ?? [], courseId });
  // Three cases: a linked course opens the appraisal at once, a district record without one gets a
  // message, and any other record chooses a course first.
  if (item.openCourseRelaDomain) open();
  else if (item.isListenOutOc === Scope.district) Toast.error('您还没有关联公开课');
  else tieToCourse(item, open);
}

export const recordFunctions: Record<FunctionKey, (item: OpenCourse) => void> = {
  Notes: (item) => openRecordPages(item),
  UpdateCourse: (item) => updateOpenCourse({ item }),
  RelatedChapter: relateChapter,
  RelatedPrepare: relatePreparation,
  RelatedCourse: (item) => relateCourses({ item }),
  // A level or score already given locks the choice of course.
  ChooseCourse: (item) => (item.ocScore || item.ocLevel ? Toast.error('您已评价,不可切换公开课') : tieToCourse(item)),
  Appraise: appraise,
};
