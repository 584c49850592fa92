/*
 * Joins a lesson from a list to the popups, pickers, player and mutations that act on it. The
 * functions take the lesson, ask the user where a choice is needed, and send the outcome as a
 * mutation for that one id. The `buttons` table wraps some of them as functions from a lesson to
 * button props, so a list picks its buttons by key and the action itself waits for `onPress`.
 */
import {
  updateMicroLessonsMutation,
  useDeleteMediaMutation,
  useQuerySubjectGradeByIdMutation,
} from '@/api/lessons/microLessons';
import { canPlay, lessonTitle, type KnowledgePoint, type MicroLesson } from '@/domain/lessons/microLesson';
import { PermissionHelper } from '@/nav/PermissionHelper';
import { modifyBook } from '@/popup/choosers/ModifyBook';
import { confirm } from '@/popup/confirm';
import { chooseKnowledge, choosePublish, publishSelect } from '@/service/recording/openers';
import type { ButtonProps } from '@/ui/buttons/Button';
import { downloadVideo } from '@/view/mediarecord/player/DownloadVideo';
import { playLesson } from '@/view/mediarecord/player/playLesson';
import { showChooseShare } from '@/view/mediarecord/player/shareVideo';

/** What the lists do with a lesson. */

export const share = (lesson: MicroLesson) => showChooseShare(lessonTitle(lesson), lesson.url);

/**
 * The `name` that `submit` receives hides the lesson's own, so the mutation sends what the popup
 * hands back and not the old name.
 */
export const rename = ({ id, name }: MicroLesson) =>
  modifyBook({ name, submit: (name) => updateMicroLessonsMutation.send({ ids: [id], name }) });

/** The same numbers name other audiences for a comment video, which its student's family sees in any case. */
export const changeScope = ({ id, isStudent, isPublish: initValue }: MicroLesson) =>
  (isStudent === 0 ? publishSelect : choosePublish)({
    initValue,
    submit: (isPublish) => updateMicroLessonsMutation.start({ ids: [id], isPublish }),
  });

/** Opens the picker at a point that was chosen before. */
export function changePoint(
  point: KnowledgePoint | undefined,
  submit: Parameters<typeof chooseKnowledge>[0]['submit'],
) {
  // Without a point all four values are undefined, so the picker gets no starting place. The
  // point's `semester` has to be renamed, as the picker takes it as `semesterId`.
  const { subjectId, gradeId, editionId, semester: semesterId } = point ?? {};
  chooseKnowledge({ subjectId, gradeId, editionId, semesterId, knowledgeId: point, hideButton: true, submit });
}

/**
 * Subject and grade are sent from the same pick as the point, so that the three stay in step.
 */
const link = ({ id, chapterKnowledgeDomain }: MicroLesson) =>
  changePoint(chapterKnowledgeDomain, ({ id: chapterKnowledgeId, subjectId, gradeId }) =>
    updateMicroLessonsMutation.start({ ids: [id], chapterKnowledgeId, subjectId, gradeId }),
  );

async function download(item: MicroLesson) {
  // A refused permission ends this quietly: no popup opens and nothing is fetched.
  if (await PermissionHelper.requestPhotoPermission()) downloadVideo({ item });
}

/** Families get no copy of a lesson that belongs to a subject and a grade: it is played instead. */
const downloadOrPlay = (lesson: MicroLesson) =>
  useQuerySubjectGradeByIdMutation.start(
    { id: lesson.id },
    { opens: (course) => (course?.subjectId && course.gradeId ? playLesson(lesson) : void download(lesson)) },
  );

export async function remove({ id }: MicroLesson, title: string) {
  if (await confirm({ title })) useDeleteMediaMutation.start({ ids: [id] });
}

type LessonButton = (lesson: MicroLesson) => ButtonProps & { title: string };

/**
 * `satisfies` checks each entry but keeps the exact keys, so a misspelt key fails to compile.
 */
export const buttons = {
  play: (lesson) => ({ title: '播放', enabled: canPlay(lesson), onPress: () => playLesson(lesson) }),
  // This one asks for the subject and grade first and may play the lesson instead; `downloadOwn`
  // skips that question.
  download: (lesson) => ({ title: '下载', look: 'outlined', onPress: () => downloadOrPlay(lesson) }),
  delete: (lesson) => ({
    title: '删除',
    look: 'danger',
    onPress: () => void remove(lesson, '确定要删除微课吗？'),
  }),
  link: (lesson) => ({
    title: lesson.chapterKnowledgeDomain ? '修改知识点' : '关联知识点',
    look: 'outlined',
    onPress: () => link(lesson),
  }),
  downloadOwn: (lesson) => ({ title: '下载微课', look: 'outlined', onPress: () => void download(lesson) }),
  playOwn: (lesson) => ({ title: '播放微课', onPress: () => playLesson(lesson) }),
} satisfies Record<string, LessonButton>;
